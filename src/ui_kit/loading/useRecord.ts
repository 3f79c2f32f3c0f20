import type { RequestResult } from '@/core/requests/RequestResult';
import { cachedRecord, type EntityCacheKey } from '@/server/caches/entityCaches';
import { awaitRecords } from '@/server/caches/readers';
import { useCached } from '@/server/caches/useCached';
import { useRequest } from './useRequest';

/** One cached record, fetched if it is missing, with its `LoadStatus`. */
export function useRecord<Key extends EntityCacheKey>(cache: Key, id: number) {
  const [record] = useCached(cache, [id]);
  // A record that leaves the cache is requested again.
  const loadStatus = useRequest([id, Boolean(record)], async (): Promise<RequestResult> => {
    if (!(await awaitRecords(cache, [id]))) return { ok: false };
    return cachedRecord(cache, id)
      ? { ok: true }
      : { ok: false, message: 'It may have been removed.' };
  });
  return { ...loadStatus, record };
}
