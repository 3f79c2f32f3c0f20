import { partial } from '@/core/records/shapes';
import { updateRecords } from '../caches/arrivals';
import { cachedRecord, changeRecord } from '../caches/entityCaches';
import { likeFields } from '../caches/entityRecords';
import { changeByToggling } from './changeByToggling';
import { command } from './command';

type LikedCache = 'feedItemDataCache' | 'commentsDataCache' | 'discussionsDataCache';

/** Stores the server's like status and count. An undefined value keeps the cached one. */
export function updateLikeData(
  cache: LikedCache,
  id: number,
  liked: boolean | undefined,
  likeCount: number | undefined,
): void {
  const like_data = { liked, like_count: likeCount && Math.max(0, likeCount) };
  updateRecords(cache, [{ id, like_data }]);
}

const showLike = (cache: LikedCache, id: number, liked: boolean) =>
  changeRecord(cache, id, ({ like_data }) => {
    const step = Number(liked) - Number(like_data?.liked ?? false);
    return { like_data: { liked, like_count: Math.max(0, (like_data?.like_count ?? 0) + step) } };
  });

/**
 * Creates a function that likes a cached record, or takes the like back. While the service can't be
 * reached, the like is shown and sent after the next connection. While the device is offline, it
 * disappears again and the user gets the offline alert.
 */
export function likeCommand(name: string, cache: LikedCache) {
  const sendToggle = command(name, {
    offlineAlert: true,
    fields: (id: number) => ({ item_id: id }),
    answer: partial(likeFields),
    onAnswer: ({ liked, like_count }, id) => updateLikeData(cache, id, liked, like_count),
  });
  return (id: number) => {
    const isLiked = cachedRecord(cache, id)?.like_data?.liked ?? false;
    return changeByToggling({
      thing: `${cache} ${id}`,
      part: 'like',
      before: isLiked,
      value: !isLiked,
      show: (liked) => showLike(cache, id, liked),
      toggle: () => sendToggle.whenConnected(id),
      valueIn: ({ liked }) => liked,
    });
  };
}
