import { savedApp } from '@/core/appState/appReducer';
import type { Shape } from '@/core/records/shapes';
import type { RootState, SliceKey } from '@/core/store';
import { savedEpisodePlayer } from '@/player/episodePlayerReducer';
import { type CacheState, cacheSlices } from '@/server/caches/cacheSlices';
import { finishedDownloads } from '@/server/downloads/entries';
import { savedLeaderboard } from '@/state/charts/leaderboardReducer';
import { savedLibrary } from '@/state/library/libraryReducer';
import { savedNotifications } from '@/state/notifications/notificationReducer';
import { savedPlaylists } from '@/state/playlists/playlistReducer';

/** These slices start from their defaults at every launch. */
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

/**
 * The fields to restore of each slice that isn't a cache. List a new slice here or in `neverSaved`.
 */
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

/** Loading flags aren't restored: their requests ended with the app run that sent them. */
const isLoadingFlag = (name: string) => /loading|refreshing/i.test(name);

/** The slice with the tokens, which is saved in the device's secure storage. */
export const secretSlice = 'loginData' satisfies SliceKey;

/**
 * The slices restored while nobody is signed in: app settings, and the deep link that was opened.
 */
export const signedOutKeys: SavedKey[] = ['app', 'branchIODataCache'];

/** The keys of all persisted slices. The tokens come first: they decide whose data the rest is. */
export const savedKeys = (state: Partial<RootState>): SavedKey[] => [
  secretSlice,
  ...(Object.keys(state) as SliceKey[]).filter(isSaved).filter((key) => key !== secretSlice),
];

/** These slices belong to the device or to the user who is signing in, not to the previous user. */
const notPersonal: SavedKey[] = [...signedOutKeys, secretSlice, 'notificationToken'];

/** The persisted slices that may still contain a previous user's data. */
export const personalKeys = (state: Partial<RootState>): SavedKey[] =>
  savedKeys(state).filter((key) => !notPersonal.includes(key));

/**
 * Whether the saved copy of a slice is up to date. Of the downloads only finished ones are
 * compared: running ones change with every percent and don't survive a restart.
 */
export function isUpToDate(key: SliceKey, slice: unknown, saved: unknown): boolean {
  if (slice === saved) return true;
  if (key !== 'downloadedEpisodesDataCache' || !slice) return false;
  const before = finishedDownloads(saved as RootState[typeof key]);
  const now = finishedDownloads(slice as RootState[typeof key]);
  return now.length === before.length && now.every((entry, index) => entry === before[index]);
}

/** Validates a saved slice and merges it into its defaults. Invalid fields keep their default. */
export function restoreSlice(key: SavedKey, saved: unknown, defaults: RootState): unknown {
  if (!isNamed(key)) return cacheSlices[key].saved(saved) ?? defaults[key];
  const fields = Object.entries(savedFields[key](saved) ?? {});
  return {
    ...defaults[key],
    ...Object.fromEntries(fields.filter(([name]) => !isLoadingFlag(name))),
  };
}
