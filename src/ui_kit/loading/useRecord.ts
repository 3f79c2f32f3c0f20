import type { RequestResult } from '@/core/requests/RequestResult';
import { cachedRecord, type EntityCacheKey } from '@/server/caches/entityCaches';
import { awaitRecords } from '@/server/caches/readers';
import { useCached } from '@/server/caches/useCached';
import { useRequest } from './useRequest';

/** One record of a cache, with the course of its coming while it isn't there. */
export function useRecord<Key extends EntityCacheKey>(cache: Key, id: number) {
  const [record] = useCached(cache, [id]);
  // One that leaves its cache is asked for anew.
  const loadStatus = useRequest([id, Boolean(record)], async (): Promise<RequestResult> => {
    if (!(await awaitRecords(cache, [id]))) return { ok: false };
    return cachedRecord(cache, id)
      ? { ok: true }
      : { ok: false, message: 'It may have been removed.' };
  });
  return { ...loadStatus, record };
}
