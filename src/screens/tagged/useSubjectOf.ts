import type { FeedItemRecord } from '@/server/caches/entityRecords';
import { useCached } from '@/server/caches/useCached';

/** What the caches know of a post's episode, show or list: it is newer than the post's own copy. */
export function useSubjectOf(post: FeedItemRecord) {
  const [episode] = useCached('episodesDataCache', [post.episode_data?.id ?? null]);
  const [show] = useCached('podcastsDataCache', [post.podcast_data?.id ?? null]);
  const [list] = useCached('playlistsDataCache', [post.playlist_data?.id ?? null]);

  const cached = (post.is_show ? show : episode)?.friend_listen_data;
  const isWhole = cached?.listen_count !== undefined && cached.listened_users !== undefined;
  const listens = isWhole ? cached : post.listen_data;

  const subject =
    post.content_type && { podcast: show, episode, playlist: list }[post.content_type];

  return {
    // Of the one item that the card's switch changes.
    bookmarked: subject?.bookmarked ?? post.bookmark_data?.bookmarked ?? false,
    friendListenCount: listens?.listen_count ?? 0,
    friendsListenedUserIds: listens?.listened_users ?? [],
    friendsListenedIsFriends: listens?.is_friends ?? false,
  };
}
