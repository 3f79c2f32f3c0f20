import type { RecordMap } from '@/core/records/RecordMap';
import { getState } from '@/core/store';
import { type EntityCacheKey, entityCaches } from './entityCaches';
import { putSlice } from './slices';

/** As many of the items as asked for, drawn at random. */
function drawn<Item>(items: Item[], count: number): Item[] {
  const left = [...items];
  return Array.from({ length: count }, () => {
    const index = Math.floor(Math.random() * left.length);
    const item = left[index] as Item;
    left[index] = left.at(-1) as Item;
    left.pop();
    return item;
  });
}

/** The cache with at most so many records. Any may go; it is fetched again when next read. */
function trimCurrentCache<Entity extends { id: number }>(
  cache: RecordMap<Entity> | null,
  max: number,
): RecordMap<Entity> | null {
  if (!cache || cache.size <= max) return cache;
  return cache.only(drawn([...cache.ids()], max));
}

/** Keeps the caches that are saved from growing for ever. */
export function trimDataCaches(): void {
  for (const [name, cache] of Object.entries(entityCaches)) {
    const key = name as EntityCacheKey;
    if ('most' in cache) putSlice(key, trimCurrentCache(getState()[key] as never, cache.most));
  }
}
