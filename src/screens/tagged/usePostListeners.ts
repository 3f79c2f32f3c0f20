import type { FeedItemRecord } from '@/server/caches/entityRecords';
import { useCached } from '@/server/caches/useCached';

/**
 * The listeners of a post's episode or show. Prefers the cached record, which is newer than the
 * copy embedded in the post.
 */
export function usePostListeners(post: FeedItemRecord) {
  const [episode] = useCached('episodesDataCache', [post.episode_data?.id ?? null]);
  const [show] = useCached('podcastsDataCache', [post.podcast_data?.id ?? null]);

  const cached = (post.is_show ? show : episode)?.friend_listen_data;
  const isWhole = cached?.listen_count !== undefined && cached.listened_users !== undefined;
  const listens = isWhole ? cached : post.listen_data;

  return {
    friendListenCount: listens?.listen_count ?? 0,
    friendsListenedUserIds: listens?.listened_users ?? [],
    friendsListenedIsFriends: listens?.is_friends ?? false,
  };
}
