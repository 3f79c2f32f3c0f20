import type { EntityCacheKey } from '@/server/caches/entityCaches';
import { awaitRecords, type Reading } from '@/server/caches/readers';
import { useCached } from '@/server/caches/useCached';
import { type GrowingList, useGrowingList } from './useGrowingList';

interface GrowingIDs<Answer> extends Omit<GrowingList<number, Answer>, 'rowsOf'> {
  idsOf: GrowingList<number, Answer>['rowsOf'];
  reading?: Reading;
}

/**
 * A `useGrowingList` of ids, whose rows are their records from one cache. A page counts as loaded
 * only when its records are, so the list never looks empty in between.
 *
 *     const shows = useGrowingRecords('podcastsDataCache', {
 *       of: 'subscribed',
 *       step: 10,
 *       ask: getSubscibedPodcastIDs.ask,
 *       idsOf: (answer) => answer.podcast_ids,
 *     });
 */
export function useGrowingRecords<Key extends EntityCacheKey, Answer extends object>(
  cache: Key,
  { ask, idsOf, reading, ...list }: GrowingIDs<Answer>,
) {
  const { rows: ids, ...loadStatus } = useGrowingList({
    ...list,
    rowsOf: idsOf,
    ask: async (count) => {
      const reply = await ask(count);
      const isWhole = !reply.ok || (await awaitRecords(cache, idsOf(reply.body), reading));
      return isWhole ? reply : { ok: false };
    },
  });
  return { ...loadStatus, ids, rows: useCached(cache, ids, reading) };
}
