import { RecordMap } from '@/core/records/RecordMap';
import { getState } from '@/core/store';
import type { CacheState } from './cacheSlices';
import { putSlice } from './slices';

interface EntityCache {
  /** What happens to a cached record when the complete record arrives again. */
  onArrival: 'merge' | 'replace';
  /**
   * Whether records get the current `apiConnectionCount`, so they are refetched after a reconnect.
   */
  isStamped: boolean;
  /** The cache is trimmed to this size on each reconnect, by evicting records at random. */
  maxSize?: number;
}

/** The caches of the server's records, in the order in which they are trimmed. */
export const entityCaches = {
  feedItemDataCache: { onArrival: 'merge', isStamped: true, maxSize: 200 },
  podcastsDataCache: { onArrival: 'replace', isStamped: false, maxSize: 200 },
  episodesDataCache: { onArrival: 'merge', isStamped: true, maxSize: 200 },
  userProfileDataCache: { onArrival: 'merge', isStamped: true, maxSize: 500 },
  commentsDataCache: { onArrival: 'replace', isStamped: true, maxSize: 200 },
  notificationsDataCache: { onArrival: 'replace', isStamped: false, maxSize: 200 },
  discussionsDataCache: { onArrival: 'replace', isStamped: true },
  playlistsDataCache: { onArrival: 'merge', isStamped: true },
  recommendationsDataCache: { onArrival: 'replace', isStamped: false },
} as const satisfies { [Key in keyof CacheState]?: EntityCache };

export type EntityCacheKey = keyof typeof entityCaches;

/** The cache of each type in an `IdTypePair`. */
export const itemCaches = {
  episode: 'episodesDataCache',
  podcast: 'podcastsDataCache',
  playlist: 'playlistsDataCache',
} as const;

/** The record type of a cache: `EntityOf<'podcastsDataCache'>` is `PodcastRecord`. */
export type EntityOf<Key extends EntityCacheKey> =
  NonNullable<CacheState[Key]> extends RecordMap<infer Entity> ? Entity : never;

type Cache<Key extends EntityCacheKey> = RecordMap<EntityOf<Key>>;

const cacheOf = <Key extends EntityCacheKey>(key: Key) => getState()[key] as Cache<Key> | null;

export const cachedRecord = <Key extends EntityCacheKey>(
  key: Key,
  id: number | null | undefined,
): EntityOf<Key> | undefined => cacheOf(key)?.get(id);

/** Adds records to a cache, replacing those with the same id. */
export function putRecords<Key extends EntityCacheKey>(key: Key, records: EntityOf<Key>[]): void {
  const cache = cacheOf(key) ?? RecordMap.of<EntityOf<Key>>();
  putSlice(key, cache.with(records) as CacheState[Key]);
}

/**
 * Removes records that were deleted on the server. Unlike an update, this scans the whole cache.
 */
export function dropRecords<Key extends EntityCacheKey>(
  key: Key,
  isGone: (record: EntityOf<Key>) => boolean,
): void {
  const cache = cacheOf(key);
  const gone = [...(cache ?? [])].filter(isGone).map(({ id }) => id);
  if (cache && gone.length > 0) putSlice(key, cache.without(gone) as CacheState[Key]);
}

/**
 * Changes fields of a cached record and returns an undo that restores those fields. Does nothing if
 * the record isn't cached.
 */
export function changeRecord<Key extends EntityCacheKey>(
  key: Key,
  id: number | null | undefined,
  changed: Partial<EntityOf<Key>> | ((record: EntityOf<Key>) => Partial<EntityOf<Key>>),
): () => void {
  const record = cachedRecord(key, id);
  if (!record) return () => {};

  const fields = typeof changed === 'function' ? changed(record) : changed;
  putRecords(key, [{ ...record, ...fields }]);
  const before = Object.fromEntries(
    Object.keys(fields).map((name) => [name, record[name as keyof typeof record]]),
  ) as Partial<EntityOf<Key>>;
  return () => {
    changeRecord(key, id, before);
  };
}
