import { useEffect, useRef } from 'react';
import { getState, useSelector } from '@/core/store';
import type { EntityCacheKey, EntityOf } from './entityCaches';
import { fetchRecords, findRecords, type IDs, type Reading } from './readers';

const batchedIDs = new Map<EntityCacheKey, number[]>();

/** Batches the ids that the rows of a list need in the same tick into one request. */
function fetchTogether(key: EntityCacheKey, ids: number[]): void {
  if (ids.length === 0) return;
  if (!batchedIDs.has(key)) {
    queueMicrotask(() => {
      const wanted = batchedIDs.get(key) ?? [];
      batchedIDs.delete(key);
      fetchRecords(key, wanted);
    });
  }
  batchedIDs.set(key, [...(batchedIDs.get(key) ?? []), ...ids]);
}

const haveSameItems = (a: unknown[], b: unknown[]) =>
  a.length === b.length && a.every((item, index) => item === b[index]);

/**
 * Returns the cached records for these ids, in their order. Missing or stale records are requested
 * once per connection, and missing ones are left out until they arrive. The component re-renders
 * only when one of the records changes.
 *
 *     const episodes = useCached('episodesDataCache', episodeIDs, { limit: 10 });
 *     const [author] = useCached('userProfileDataCache', [userID]);
 */
export function useCached<Key extends EntityCacheKey>(
  key: Key,
  ids: IDs,
  reading?: Reading,
): EntityOf<Key>[] {
  const connection = useSelector(({ apiConnectionCount }) => apiConnectionCount);
  const requestKey = JSON.stringify([connection, key, ids, reading]);
  const lastRequestKey = useRef('');
  useEffect(() => {
    if (lastRequestKey.current === requestKey) return;
    lastRequestKey.current = requestKey;
    fetchTogether(key, findRecords(getState(), key, ids, reading).wanted);
  });
  return useSelector((state) => findRecords(state, key, ids, reading).records, haveSameItems);
}
