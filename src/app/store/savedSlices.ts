import { RecordMap } from '@/core/records/RecordMap';
import type { RootState } from '@/core/store';
import { entityCaches } from '@/server/caches/entityCaches';
import { finishedDownloads } from '@/server/downloads/entries';

type SliceKey = keyof RootState;

/** These start from their defaults at every start. */
const neverSaved = new Set<SliceKey>([
  'user',
  'newFeed',
  'groups',
  'episodes',
  'podcasts',
  'search',
  'social',
  'userDeactivatedState',
  'apiSupportedState',
  'userProfileDataCache',
  'feed',
  'onBoarding',
]);

/**
 * Slices say of requests under way that they are loading. Such a request ends with the run that sent
 * it, so the next run starts with the default.
 */
const isBusyFlag = (name: string, value: unknown) =>
  typeof value === 'boolean' && /loading|refreshing/i.test(name);

/** Holds the tokens; the device's protected storage keeps it. */
export const secretSlice = 'loginData' satisfies SliceKey;

/** What is kept while nobody is signed in: how the app is set, and the link that led here. */
export const signedOutKeys: SliceKey[] = ['app', 'branchIODataCache'];

/** The sign-in comes first: it decides whose the rest is. */
export const savedKeys = (state: RootState): SliceKey[] => [
  secretSlice,
  ...(Object.keys(state) as SliceKey[]).filter(
    (key) => key !== secretSlice && !neverSaved.has(key),
  ),
];

/**
 * Whether the storage holds what is worth keeping of a slice. Downloads under way end with the app and
 * change with each percent, so of these only the finished ones count.
 */
export function isKept(key: SliceKey, slice: unknown, saved: unknown): boolean {
  if (key !== 'downloadedEpisodesDataCache' || !slice) return slice === saved;
  const before = finishedDownloads(saved as RootState[typeof key]);
  const now = finishedDownloads(slice as RootState[typeof key]);
  return now.length === before.length && now.every((entry, index) => entry === before[index]);
}

/** A saved slice as this run takes it over: over the defaults, where its keys are fixed. */
export function takeOver(key: SliceKey, saved: unknown, defaults: unknown): unknown {
  if (Object.hasOwn(entityCaches, key)) return Array.isArray(saved) ? RecordMap.of(saved) : null;
  if (!isRecord(saved) || !isRecord(defaults)) return saved;
  const kept = Object.entries(saved).filter(([name, value]) => !isBusyFlag(name, value));
  return { ...defaults, ...Object.fromEntries(kept) };
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
