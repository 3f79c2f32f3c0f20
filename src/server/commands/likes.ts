import { partial } from '@/core/records/shapes';
import { change } from '@/core/requests/changes';
import { failureReporter } from '@/core/toast/failureReporter';
import { refreshRecords } from '../caches/arrivals';
import { cachedRecord, changeRecord } from '../caches/entityCaches';
import { likeFields } from '../caches/entityRecords';
import { runCallback } from '../socket/callbacks';
import { command } from './command';
import { operation, outcomeOf } from './operation';
import { toggleTo } from './toggleTo';

type LikedCache = 'feedItemDataCache' | 'commentsDataCache' | 'discussionsDataCache';

/** Stores the server's like status and count. An undefined value keeps the cached one. */
export function updateLikeData(
  cache: LikedCache,
  id: number,
  liked: boolean | undefined,
  likeCount: number | undefined,
): void {
  const like_data = { liked, like_count: likeCount && Math.max(0, likeCount) };
  refreshRecords(cache, [{ id, like_data }]);
}

const showLike = (cache: LikedCache, id: number, liked: boolean) =>
  changeRecord(cache, id, ({ like_data }) => {
    const step = Number(liked) - Number(like_data?.liked ?? false);
    return { like_data: { liked, like_count: Math.max(0, (like_data?.like_count ?? 0) + step) } };
  });

/**
 * Creates an operation that toggles the like of a cached record optimistically and reports failure.
 */
export function likeCommand(name: string, cache: LikedCache) {
  const toggle = command(name, {
    offlineAlert: true,
    fields: (id: number) => ({ item_id: id }),
    answer: partial(likeFields),
    onAnswer: ({ liked, like_count }, id) => updateLikeData(cache, id, liked, like_count),
  });
  return operation<[id: number]>(async ([id], callback) => {
    const before = cachedRecord(cache, id)?.like_data?.liked ?? false;
    const value = !before;
    const reportFailure = failureReporter();
    const result = await change({
      thing: `${cache} ${id}`,
      part: 'like',
      before,
      value,
      show: (liked) => showLike(cache, id, liked),
      send: (serverValue) =>
        toggleTo(
          value,
          serverValue,
          () => toggle.whenConnected(id),
          ({ liked }) => liked,
        ),
    });
    if (!result.ok) reportFailure();
    runCallback(callback, outcomeOf(result));
  });
}
