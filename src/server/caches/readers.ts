import { notNull } from '@/core/records/emptiness';
import { getField } from '@/core/records/getField';
import type { RecordMap } from '@/core/records/RecordMap';
import { getState, type RootState } from '@/core/store';
import type { Outcome } from '../commands/command';
import { getPlaylistForIDS } from '../commands/playlists';
import { updateRecords } from './arrivals';
import { type EntityCacheKey, type EntityOf, entityCaches } from './entityCaches';
import {
  getCommentsForIDs,
  getFeedItemsForIDs,
  getNotificationsForIDs,
  getPodcastDiscussionsForIDs,
  getPodcastEpisodesForIDs,
  getPodcastsForIDs,
  getRecommendationsForIDs,
  getUserProfilesForIDs,
} from './fetchers';

interface Embedded {
  at: string;
  cache: EntityCacheKey;
}

interface Reader {
  fetch: (ids: number[]) => Promise<Outcome>;
  /** Embedded records. Each is replaced by the version in its own cache, if there is one. */
  embedded?: Embedded[];
  /** Whether the given `complete_data` value marks a complete record. */
  isComplete?: (completeData: unknown) => boolean;
  /** Whether a partial record is left out of the result when a complete one is needed. */
  isHidden?: (partialRecord: object) => boolean;
  /** Fetches all ids at first, whatever the limit, so that the next rows are cached in time. */
  fillsEmptyCache?: boolean;
}

const person = (at: string): Embedded => ({ at, cache: 'userProfileDataCache' });
const show = (at: string): Embedded => ({ at, cache: 'podcastsDataCache' });
const episode = (at: string): Embedded => ({ at, cache: 'episodesDataCache' });

const readers: Record<EntityCacheKey, Reader> = {
  podcastsDataCache: { fetch: getPodcastsForIDs, isComplete: notNull, fillsEmptyCache: true },
  episodesDataCache: {
    fetch: getPodcastEpisodesForIDs,
    isComplete: notNull,
    fillsEmptyCache: true,
  },
  userProfileDataCache: {
    fetch: getUserProfilesForIDs,
    isComplete: Boolean,
    // Waiting won't help if the profile was fetched by itself and lacks `complete_data` even so.
    isHidden: (profile) =>
      notNull(getField(profile, 'complete_data')) ||
      !notNull(getField(profile, 'apiConnectionCount')),
  },
  feedItemDataCache: {
    fetch: getFeedItemsForIDs,
    embedded: [person('user_data'), show('podcast_data'), episode('episode_data')],
  },
  commentsDataCache: { fetch: getCommentsForIDs, embedded: [person('user_data')] },
  discussionsDataCache: { fetch: getPodcastDiscussionsForIDs, embedded: [person('user_data')] },
  playlistsDataCache: { fetch: getPlaylistForIDS, embedded: [person('user_data')] },
  notificationsDataCache: {
    fetch: getNotificationsForIDs,
    embedded: [
      person('sender_data'),
      show('extra_data.podcast_data'),
      episode('extra_data.episode_data'),
    ],
  },
  recommendationsDataCache: {
    fetch: getRecommendationsForIDs,
    embedded: [person('sender_data'), episode('episode_data')],
  },
};

interface Joined {
  newer: unknown[];
  record: object;
}

const joinedRecords = new WeakMap<object, Joined>();

/** Replaces the embedded records by their cached versions. Memoized until one of them changes. */
function withNewest<Entity extends object>(
  state: RootState,
  record: Entity,
  embedded: Embedded[] = [],
): Entity {
  const newer = embedded.map(({ at, cache }) => state[cache]?.get(getField(record, `${at}.id`)));
  if (!newer.some(notNull)) return record;

  const known = joinedRecords.get(record);
  if (known?.newer.every((one, index) => one === newer[index])) return known.record as Entity;

  const joined = embedded.reduce<object>(
    (whole, { at }, index) =>
      newer[index] ? withField(whole, at.split('.'), newer[index]) : whole,
    record,
  );
  joinedRecords.set(record, { newer, record: joined });
  return joined as Entity;
}

/** Returns a copy of `record` with `value` set at the given path. */
function withField(record: object, [name = '', ...path]: string[], value: unknown): object {
  const inner = path.length > 0 ? withField(getField(record, name), path, value) : value;
  return { ...record, [name]: inner };
}

export type IDs = readonly (number | null)[] | null | undefined;

export interface Reading {
  /** Reads only this many ids from the start; 0 means all. */
  limit?: number | null;
  /** Whether complete records are needed, rather than the partial ones embedded in others. */
  needsComplete?: boolean;

  // Not used by the app yet.

  /** Whether to refetch an episode from an earlier connection even if a list row needs no more. */
  refreshes?: boolean;
}

interface Found<Entity> {
  records: Entity[];
  /** The ids to fetch: those of missing, stale and incomplete records. */
  wanted: number[];
  /** Whether `records` lacks any of the ids. */
  isAnyMissing: boolean;
}

/**
 * Whether a record dates from an earlier connection. An episode with a compressed image has all that
 * a list row needs, so it counts only if the caller `refreshes`.
 */
const isStale = (state: RootState, key: EntityCacheKey, record: object, refreshes: boolean) =>
  entityCaches[key].isStamped &&
  getField(record, 'apiConnectionCount') !== state.apiConnectionCount &&
  (refreshes || !getField(record, 'compressed_image'));

/** Looks up the cached records for these ids, in their order. Sends no request. */
export function findRecords<Key extends EntityCacheKey>(
  state: RootState,
  key: Key,
  ids: IDs,
  { limit, needsComplete = false, refreshes = false }: Reading = {},
): Found<EntityOf<Key>> {
  const { embedded, isComplete, isHidden, fillsEmptyCache } = readers[key];
  const cache = state[key] as RecordMap<EntityOf<Key>> | null;
  const isLimited = limit && limit > 0 && (cache || !fillsEmptyCache);

  const found: Found<EntityOf<Key>> = { records: [], wanted: [], isAnyMissing: false };
  for (const id of (isLimited ? ids?.slice(0, limit) : ids) ?? []) {
    if (!id) continue;
    const record = cache?.get(id);
    const isPartial = needsComplete && isComplete?.(getField(record, 'complete_data')) === false;
    if (!record || isPartial || isStale(state, key, record, refreshes)) found.wanted.push(id);
    if (record && !(isPartial && isHidden?.(record)))
      found.records.push(withNewest(state, record, embedded));
    else found.isAnyMissing = true;
  }
  return found;
}

export const fetchRecords = (key: EntityCacheKey, ids: number[]) => readers[key].fetch(ids);

/**
 * Fetches the records that aren't cached and resolves to false if that fails. Stale records count
 * as cached.
 */
export async function awaitRecords(
  key: EntityCacheKey,
  ids: IDs,
  reading?: Reading,
): Promise<boolean> {
  const { wanted, isAnyMissing } = findRecords(getState(), key, ids, reading);
  return !isAnyMissing || (await fetchRecords(key, wanted)).ok;
}

/** Returns the cached records for these ids, and requests those that are missing or stale. */
export function readRecords<Key extends EntityCacheKey>(
  key: Key,
  ids: IDs,
  reading?: Reading,
): EntityOf<Key>[] {
  const { records, wanted } = findRecords(getState(), key, ids, reading);
  if (wanted.length > 0) fetchRecords(key, wanted);
  return records;
}

type Limit = number | null;

export const getEpisodeListFromCache = (
  ids: IDs,
  needsComplete?: boolean,
  limit?: Limit,
  refreshes?: boolean,
) => readRecords('episodesDataCache', ids, { needsComplete, limit, refreshes });

const reader =
  <Key extends EntityCacheKey>(key: Key) =>
  (ids: IDs, limit?: Limit) =>
    readRecords(key, ids, { limit });

export const getPlaylistFromCache = reader('playlistsDataCache');

// Not used by the app yet.

export const getPodcastListFromCache = (ids: IDs, needsComplete?: boolean, limit?: Limit) =>
  readRecords('podcastsDataCache', ids, { needsComplete, limit });

export const getUserProfilesListFromCache = (ids: IDs, limit?: Limit, needsComplete?: boolean) =>
  readRecords('userProfileDataCache', ids, { needsComplete, limit });

export const getFeedItemsListFromCache = reader('feedItemDataCache');
export const getFeedCommentsFromCache = reader('commentsDataCache');
export const getNotificationsFromCache = reader('notificationsDataCache');
export const getRecommendationsFromCache = reader('recommendationsDataCache');
export const getPodcastDiscussionsFromCache = reader('discussionsDataCache');

/** Refetches these shows even if they are cached. */
export function forceUpdatePodcastsWithIDArray(ids: number[]): void {
  updateRecords(
    'podcastsDataCache',
    ids.map((id) => ({ id, complete_data: null })),
  );
  getPodcastListFromCache(ids, true, ids.length);
}
