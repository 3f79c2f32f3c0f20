import { cachedRecord, type EntityCacheKey } from '@/server/caches/entityCaches';
import { awaitRecords } from '@/server/caches/readers';
import { useCached } from '@/server/caches/useCached';
import { type Loaded, useCourse } from './useCourse';

/** One record of a cache, with the course of its coming while it isn't there. */
export function useRecord<Key extends EntityCacheKey>(cache: Key, id: number) {
  const { state, reason, loadPage } = useCourse(id, async (): Promise<Loaded<null>> => {
    if (!(await awaitRecords(cache, [id]))) return { ok: false };
    return cachedRecord(cache, id)
      ? { ok: true, value: null }
      : { ok: false, message: 'It may have been removed.' };
  });
  return { record: useCached(cache, [id]).at(0), state, reason, tryAgain: () => loadPage(1) };
}
