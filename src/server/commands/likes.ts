import { changeRecord } from '../caches/entityCaches';

type LikedCache = 'feedItemDataCache' | 'commentsDataCache' | 'discussionsDataCache';

/** Shows a like, or that it is taken back, before the server knows; returns the way back. */
export const toggleLike = (cache: LikedCache, id: number): (() => void) =>
  changeRecord(cache, id, ({ like_data }) => {
    const liked = !like_data?.liked;
    const count = (like_data?.like_count ?? 0) + (liked ? 1 : -1);
    return { like_data: { liked, like_count: Math.max(0, count) } };
  });
