import type { RecordMap } from '@/core/records/RecordMap';
import { getState } from '@/core/store';
import { type EntityCacheKey, entityCaches, itemCaches } from './entityCaches';
import { libraryItems } from './libraryItems';
import { putSlice } from './slices';

/** Picks `count` of the items at random. */
function randomSample<Item>(items: Item[], count: number): Item[] {
  const left = [...items];
  return Array.from({ length: count }, () => {
    const index = Math.floor(Math.random() * left.length);
    const item = left[index] as Item;
    left[index] = left.at(-1) as Item;
    left.pop();
    return item;
  });
}

/**
 * Trims a cache to `max` records, keeping the `spared` ids first. Evicted records are refetched on
 * the next read.
 */
function trimCurrentCache<Entity extends { id: number }>(
  cache: RecordMap<Entity> | null,
  max: number,
  spared: number[],
): RecordMap<Entity> | null {
  if (!cache || cache.size <= max) return cache;
  const others = new Set(cache.ids());
  const kept = spared.filter((id) => others.delete(id)).slice(0, max);
  return cache.only([...kept, ...randomSample([...others], max - kept.length)]);
}

/**
 * The library's records are spared, so that the library is complete if the app next starts offline.
 */
const inLibrary = (key: EntityCacheKey): number[] =>
  Object.values(libraryItems)
    .flatMap((itemsIn) => itemsIn(getState()))
    .filter(({ type }) => itemCaches[type] === key)
    .map(({ id }) => id);

/** Keeps the persisted caches from growing without limit. */
export function trimDataCaches(): void {
  for (const [name, cache] of Object.entries(entityCaches)) {
    const key = name as EntityCacheKey;
    if ('maxSize' in cache)
      putSlice(key, trimCurrentCache(getState()[key] as never, cache.maxSize, inLibrary(key)));
  }
}
