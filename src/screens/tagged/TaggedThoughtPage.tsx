/*
 * Loads a post by the ID in the route and connects the post card to navigation, menus, the player
 * and sharing. The outer component deals with loading only; the inner one is mounted once there is
 * a post and holds the state and the lookups that need it. The listener figures are chosen between
 * the cache and the post before they reach the card.
 */
import { useState } from 'react';
import { navigablePages } from '@/core/constants/places';
import { FRIEND_FEED_ITEMS } from '@/core/constants/server';
import { showMenu } from '@/core/dialogs/showMenu';
import type { NavigationHandle } from '@/core/navigation';
import { dispatch } from '@/core/store';
import { launchPlayer } from '@/player/launch';
import type { FeedItemRecord } from '@/server/caches/entityRecords';
import { useCached } from '@/server/caches/useCached';
import * as AppManager from '@/services/AppManager';
import { ShareMenu } from '@/sharing/ShareMenu';
import { useOwnID } from '@/state/user/useOwnID';
import { useRecord } from '@/ui_kit/loading/useRecord';
import { openProfile } from '@/ui_kit/people/person';
import type { PageProps } from '../page';
import { ThoughtItemCard } from '../reviews/thought/ThoughtItemCard';
import { TaggedFrame } from './TaggedFrame';
import { postMenu, visibilityMenu } from './thoughtMenus';

/** A single post from the websocket cache, with all its actions. */
export function TaggedThoughtPage({
  navigation,
  route: { params },
}: PageProps<'TaggedThoughtPage'>) {
  const { record: post, ...loadStatus } = useRecord('feedItemDataCache', params.feedItemID);
  return (
    <TaggedFrame
      loadStatus={loadStatus}
      failure="This post could not be loaded."
      heading="Tagged thought"
      navigation={navigation}
    >
      {post && <Thought navigation={navigation} post={post} />}
    </TaggedFrame>
  );
}

/**
 * A component of its own, so that its hooks can rely on a post being present. Called in the page,
 * they would also run while the post is loading.
 */
function Thought({ post, navigation }: { post: FeedItemRecord; navigation: NavigationHandle }) {
  const { user_data: author, podcast_data: show, episode_data: episode } = post;
  const ownItem = useOwnID() === author?.id;
  const subject = usePostListeners(post);
  // The episode being shared, or null when nothing is. "Recommend" sets it and closing the menu
  // clears it, so the menu can stay mounted. A post without an episode leaves it null.
  const [shareEpisodeID, setShareEpisodeID] = useState<number | null>(null);

  // Does nothing unless the post embeds both its show and its episode, although only the episode's
  // ID is passed on.
  const openEpisode = () =>
    show &&
    episode &&
    AppManager.gotoPage(
      navigablePages.episodeDetails,
      { episodeID: episode.id },
      false,
      navigation,
    );

  return (
    <>
      <ThoughtItemCard
        {...subject}
        commentsButtonPressed={() =>
          AppManager.gotoPage(navigablePages.userComments, { feedItem: post }, false, navigation)
        }
        feedEpisodeData={episode}
        feedItemData={post}
        feedItemMenuPressed={() => showMenu(postMenu(post, navigation))}
        feedItemPressed={openEpisode}
        feedItemVisibilityPressed={() => showMenu(visibilityMenu(post))}
        feedPodcastData={show}
        feedType={FRIEND_FEED_ITEMS}
        feedUserData={author}
        navigation={navigation}
        ownItem={ownItem}
        playButtonPressed={() => post.episode && dispatch(launchPlayer(post.episode))}
        profileButtonPressed={(userID) => openProfile(userID, navigation)}
        recommendButtonPressed={() => setShareEpisodeID(post.episode ?? null)}
      />
      <ShareMenu
        episodeID={shareEpisodeID}
        navigation={navigation}
        sharePopUpClosed={() => setShareEpisodeID(null)}
      />
    </>
  );
}

/**
 * The listeners of a post's episode or show. Prefers the cached record, which is newer than the
 * copy embedded in the post.
 */
function usePostListeners(post: FeedItemRecord) {
  // Both lookups run whatever the post is about, because hooks can't be called conditionally. A
  // missing ID becomes `null`.
  const [episode] = useCached('episodesDataCache', [post.episode_data?.id ?? null]);
  const [show] = useCached('podcastsDataCache', [post.podcast_data?.id ?? null]);

  // A post about a show uses the show's listeners, and any other post uses those of its episode.
  const cached = (post.is_show ? show : episode)?.friend_listen_data;
  // The cached data is used only if it has both the count and the user IDs, so that the two never
  // come from different sources. A cached count of 3 without IDs is passed over for the post's own
  // data, while a count of 0 with an empty list is accepted, because the test is for undefined.
  const isWhole = cached?.listen_count !== undefined && cached.listened_users !== undefined;
  const listens = isWhole ? cached : post.listen_data;

  // Without data from either source the card gets zero listeners and an empty list, not undefined
  // values.
  return {
    friendListenCount: listens?.listen_count ?? 0,
    friendsListenedUserIds: listens?.listened_users ?? [],
    friendsListenedIsFriends: listens?.is_friends ?? false,
  };
}
