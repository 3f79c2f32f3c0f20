import { type CacheState, cacheSlices } from './cacheSlices';

export const PURGE_REDUX_DATA = 'PURGE_REDUX_DATA';
export const LAST_USER_FORGOTTEN = 'LAST_USER_FORGOTTEN';
/** The server has deleted a playlist. The payload is its id. */
export const PLAYLIST_DELETED = 'PLAYLIST_DELETED';

/** The two action creators that aren't named after their slices. */
const otherNames = {
  feedItemAllGroupsIDsCache: 'feedItemEveryGroupIDsCacheUpdated',
  allGroupsFeedMetaData: 'everyGroupsFeedMetaDataUpdated',
} as const;

type CreatorName<Key extends keyof CacheState> = Key extends keyof typeof otherNames
  ? (typeof otherNames)[Key]
  : `${Key}Updated`;

type Creators = {
  [Key in keyof CacheState as CreatorName<Key>]: (value: CacheState[Key]) => {
    type: string;
    payload: CacheState[Key];
  };
};

const creators = Object.fromEntries(
  Object.entries(cacheSlices).map(([key, { type }]) => [
    otherNames[key as keyof typeof otherNames] ?? `${key}Updated`,
    (payload: unknown) => ({ type, payload }),
  ]),
) as Creators;

export const DataCacheActions = {
  /** Signs out: every slice of the store returns to its default. */
  reduxDataPurged: () => ({ type: PURGE_REDUX_DATA }),
  /** Resets the previous user's persisted data, but keeps the sign-in that is in progress. */
  lastUserForgotten: () => ({ type: LAST_USER_FORGOTTEN }),
  /** Only records a push registration in the action log; no reducer handles it. */
  pushNotificationStatusUpdated: (status: string) => ({
    type: 'PUSH_NOTIFICATION_STATUS_UPDATED',
    payload: status,
  }),

  // Not used by the app yet.

  /** One per slice, such as `loginDataUpdated`. The app uses `putSlice`. */
  ...creators,
};
