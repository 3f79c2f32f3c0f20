import { savedApp } from '@/core/appState/appReducer';
import type { Shape } from '@/core/records/shapes';
import type { RootState, SliceKey } from '@/core/store';
import { savedEpisodePlayer } from '@/player/episodePlayerReducer';
import { cacheSlices } from '@/server/caches/cacheSlices';
import type { CacheState } from '@/server/caches/DataCacheActions';
import { finishedDownloads } from '@/server/downloads/entries';
import { savedLeaderboard } from '@/state/charts/leaderboardReducer';
import { savedLibrary } from '@/state/library/libraryReducer';
import { savedNotifications } from '@/state/notifications/notificationReducer';
import { savedPlaylists } from '@/state/playlists/playlistReducer';

/** These start from their defaults at every start. */
const neverSaved = [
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
  'unsent',
  'slots',
] as const;

export type SavedKey = Exclude<SliceKey, (typeof neverSaved)[number]>;

type NamedKey = Exclude<SavedKey, keyof CacheState>;

/** What is read back of the slices beside the server's caches; a new slice is here or never saved. */
const savedFields: { [Key in NamedKey]: Shape<Partial<RootState[Key]>> } = {
  app: savedApp,
  episodePlayer: savedEpisodePlayer,
  leaderboard: savedLeaderboard,
  library: savedLibrary,
  notifications: savedNotifications,
  playlists: savedPlaylists,
};

const isNamed = (key: SavedKey): key is NamedKey => key in savedFields;

const isSaved = (key: SliceKey): key is SavedKey => !neverSaved.some((other) => other === key);

/**
 * Slices say of requests under way that they are loading. Such a request ends with the run that sent
 * it, so the next run starts with the default.
 */
const isBusyFlag = (name: string) => /loading|refreshing/i.test(name);

/** Holds the tokens; the device's protected storage keeps it. */
export const secretSlice = 'loginData' satisfies SliceKey;

/** What is kept while nobody is signed in: how the app is set, and the link that led here. */
export const signedOutKeys: SavedKey[] = ['app', 'branchIODataCache'];

/** The sign-in comes first: it decides whose the rest is. */
export const savedKeys = (state: Partial<RootState>): SavedKey[] => [
  secretSlice,
  ...(Object.keys(state) as SliceKey[]).filter(isSaved).filter((key) => key !== secretSlice),
];

/** These are the device's, or those of whoever is signing in. */
const notInherited: SavedKey[] = [...signedOutKeys, secretSlice, 'notificationToken'];

/** What an earlier run may have saved of another person. */
export const personalKeys = (state: Partial<RootState>): SavedKey[] =>
  savedKeys(state).filter((key) => !notInherited.includes(key));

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

/** A saved slice as this run takes it over: what doesn't fit its shape keeps the default. */
export function takeOver(key: SavedKey, saved: unknown, defaults: RootState): unknown {
  if (!isNamed(key)) return cacheSlices[key].saved(saved) ?? defaults[key];
  const fields = Object.entries(savedFields[key](saved) ?? {});
  return { ...defaults[key], ...Object.fromEntries(fields.filter(([name]) => !isBusyFlag(name))) };
}
