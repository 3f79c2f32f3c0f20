import { FOLLOW_FEED_ITEMS, feedItemTypes, OWN_FEED_ITEMS } from '@/core/constants/server';
import { showDefaultError } from '@/core/dialogs/alerts';
import { notNull } from '@/core/records/emptiness';
import { flag, number, partial, record } from '@/core/records/shapes';
import { sendOnce } from '@/core/requests/sendOnce';
import { getState } from '@/core/store';
import { getLoggedInUserId } from '@/core/store/session';
import { cachedRecord, changeRecord } from '../caches/entityCaches';
import { removeFromList } from '../caches/slices';
import { postFinder } from '../ownPosts/findPost';
import { subjectOf } from '../ownPosts/knownPosts';
import { addOwnPost } from '../ownPosts/postRequests';
import { confirmation, idPage, success } from './answers';
import { command, type Outcome } from './command';
import { getFeedItemIDs } from './feed';
import { getEpisodesToReviewIDs, getLatestEpisodeIDs, getReviewedEpisodeIDs } from './idLists';
import { likeCommand } from './likes';
import { getNotificationIDsList } from './notifications';
import { updateTopOfFeedStats } from './topOfFeed';

/** Commands for creating, hiding, deleting and liking posts. */

type Given<Value> = Value | null | undefined;

/** A listen or a review of an episode, a show or a playlist. Null is treated like undefined. */
export interface NewPost {
  kind: keyof typeof feedItemTypes;
  podcastID?: Given<number>;
  episodeID?: Given<number>;
  playlistID?: Given<number>;
  /**
   * Only the user sees the post. If their earlier post on the subject is hidden, this one is too.
   */
  isHidden?: Given<boolean>;
  /** The review, in the format that `getTaggedUserData` returns. */
  text?: Given<string>;
  stars?: Given<number>;
  tags?: Given<string[]>;
  mentions?: Given<Record<string, number>>;
}

const withoutNulls = (fields: Record<string, unknown>) =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => notNull(value)));

const reviewFields = ({ text, stars, tags, mentions }: NewPost) => ({
  review_text: text,
  review_stars: stars,
  feed_tags: tags && JSON.stringify(tags),
  tagged_people: mentions && JSON.stringify(mentions),
});

const sendPost = command('create_feed_item', {
  fields: (post: NewPost) => ({
    data: withoutNulls({
      podcast_id: post.podcastID,
      episode_id: post.episodeID,
      playlist_id: post.playlistID,
      item_type: post.kind,
      auto_hide: post.isHidden,
      ...(post.kind === feedItemTypes.review && reviewFields(post)),
    }),
  }),
  answer: partial({ item_id: number }),
  onAnswer: (_, { kind }) => {
    getEpisodesToReviewIDs();
    getFeedItemIDs(FOLLOW_FEED_ITEMS);
    getFeedItemIDs(OWN_FEED_ITEMS);
    if (kind !== feedItemTypes.review) return;
    getReviewedEpisodeIDs();
    updateTopOfFeedStats();
  },
});

export function createFeedItem(post: NewPost) {
  const { episodeID, playlistID, podcastID, text, mentions, stars, isHidden } = post;
  const subject =
    subjectOf('episode', episodeID) ??
    subjectOf('playlist', playlistID) ??
    subjectOf('podcast', podcastID);
  const ask = (mustHide: boolean) => sendPost.ask({ ...post, isHidden: mustHide || isHidden });
  const findPost = postFinder({ subject, text, mentionedIDs: Object.values(mentions ?? {}) });
  const find = async (since: number) => {
    const found = await findPost(since);
    return found && { item_id: found.feed_item_id };
  };
  return addOwnPost(
    {
      subject,
      text: text ?? undefined,
      stars: stars ?? undefined,
      isHidden: isHidden || undefined,
    },
    // Without a text, the server merges the post into an earlier one, however often it comes.
    (mustHide) => (text ? sendOnce(post, () => ask(mustHide), find) : ask(mustHide)),
    ({ body }) => body.item_id,
  );
}

/** Posts that the user has listened to an episode, or to a playlist if one is given. */
export async function addListenToFeed(
  episodeID: number | null,
  playlistID: number | null,
  isHidden: boolean,
) {
  const subject = playlistID ? { playlistID } : { episodeID };
  const outcome = await createFeedItem({ kind: feedItemTypes.listen, ...subject, isHidden });
  if (subject.episodeID && outcome.ok) removeFromList('latestEpisodesIDCache', subject.episodeID);
  return outcome;
}

// Not used by the app yet.

export const userHasSharedToFeed = (): boolean => getState().feedItemOwnIDsCache.length > 0;

function removeFromFeeds(feedItemID: number): () => void {
  const undoFollowFeed = removeFromList('feedItemFollowIDsCache', feedItemID);
  const undoOwnFeed = removeFromList('feedItemOwnIDsCache', feedItemID);
  const isReview = cachedRecord('feedItemDataCache', feedItemID)?.item_type === 'review';
  const undoCount =
    undoOwnFeed && isReview
      ? changeRecord('userProfileDataCache', getLoggedInUserId(), ({ review_count = 0 }) => ({
          review_count: Math.max(0, review_count - 1),
        }))
      : undefined;
  return () => {
    undoFollowFeed?.();
    undoOwnFeed?.();
    undoCount?.();
  };
}

/** Shows the default error if the command fails. */
async function reportingFailure(sent: Promise<Outcome>): Promise<Outcome> {
  const outcome = await sent;
  if (!outcome.ok) showDefaultError();
  return outcome;
}

const sendDeletion = command('delete_feed_item_with_id', {
  offlineAlert: true,
  fields: (feedItemID: number) => ({ feed_item_id: feedItemID }),
  answer: confirmation,
  optimisticUpdate: removeFromFeeds,
  onAnswer: () => getNotificationIDsList(),
});

export function deleteFeedItemWithID(feedItemID: number): Promise<Outcome> {
  const sent = sendDeletion.whenConnected(feedItemID);
  getLatestEpisodeIDs();
  return reportingFailure(sent);
}

const showHidden = (feedItemID: number, is_hidden: boolean) =>
  changeRecord('feedItemDataCache', feedItemID, { is_hidden });

const sendHiding = command('hide_feed_item_with_id', {
  offlineAlert: true,
  fields: (feedItemID: number, isHidden: boolean) => ({
    feed_item_id: feedItemID,
    hide_item: isHidden,
  }),
  answer: record({ success }, { is_hidden: flag }),
  optimisticUpdate: showHidden,
  onAnswer: ({ is_hidden }, feedItemID, isHidden) => showHidden(feedItemID, is_hidden ?? isHidden),
});

/** Hides a post from other users, or unhides it. */
export const hideFeedItemWithID = (feedItemID: number, isHidden: boolean) =>
  reportingFailure(sendHiding.whenConnected(feedItemID, isHidden));

export const addLikeForFeedItem = likeCommand('add_like_for_feed_item', 'feedItemDataCache');

export const getLikedUserIDsForFeedItem = command('get_liked_user_ids_for_feed_item', {
  fields: (feedItemID: number | null | undefined, count?: number | null) =>
    notNull(feedItemID) ? { result_count: count, item_id: feedItemID } : null,
  answer: idPage('user_ids'),
});
