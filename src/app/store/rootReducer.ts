import { appReducer } from '@/core/appState/appReducer';
import type { Action, RootState, SliceKey } from '@/core/store';
import { reduceWithSlots, slotsReducer } from '@/core/store/reduceSlots';
import { episodePlayerReducer } from '@/player/episodePlayerReducer';
import { appReducer as cacheReducers } from '@/server/caches/cacheSlices';
import { LAST_USER_FORGOTTEN, PURGE_REDUX_DATA } from '@/server/caches/DataCacheActions';
import { onBoardingReducer } from '@/state/account/onBoardingReducer';
import { episodeReducer } from '@/state/catalogue/episodeReducer';
import { podcastReducer } from '@/state/catalogue/podcastReducer';
import { leaderboardReducer } from '@/state/charts/leaderboardReducer';
import { withCopiesChanged } from '@/state/copies';
import { SearchReducer } from '@/state/discovery/SearchReducer';
import { feedReducer } from '@/state/feed/feedReducer';
import { newFeedReducer } from '@/state/feed/newFeedReducer';
import { groupsReducer } from '@/state/groups/groupsReducer';
import { libraryReducer } from '@/state/library/libraryReducer';
import { notificationReducer } from '@/state/notifications/notificationReducer';
import { playlistReducer } from '@/state/playlists/playlistReducer';
import { socialReducer } from '@/state/social/socialReducer';
import { unsentReducer } from '@/state/unsent/unsentReducer';
import { userReducer } from '@/state/user/userReducer';
import { personalKeys } from './savedSlices';

type Reducers = {
  [Key in SliceKey]: (slice: RootState[Key] | undefined, action: Action) => RootState[Key];
};

const reducers: Reducers = {
  app: appReducer,
  onBoarding: onBoardingReducer,
  episodePlayer: episodePlayerReducer,
  podcasts: podcastReducer,
  episodes: episodeReducer,
  leaderboard: leaderboardReducer,
  library: libraryReducer,
  playlists: playlistReducer,
  search: SearchReducer,
  groups: groupsReducer,
  user: userReducer,
  social: socialReducer,
  notifications: notificationReducer,
  feed: feedReducer,
  newFeed: newFeedReducer,
  unsent: unsentReducer,
  slots: slotsReducer,
  ...cacheReducers,
};

const SAVED_STATE_RESTORED = 'SAVED_STATE_RESTORED';

/** Replaces the defaults with the saved slices. */
export const savedStateRestored = (saved: Partial<RootState>) => ({
  type: SAVED_STATE_RESTORED,
  payload: saved,
});

const keys = Object.keys(reducers) as SliceKey[];

/**
 * Removes the slices that a purge or a change of user resets; their reducers then return defaults.
 */
function withoutResetSlices({ type }: Action, state: Partial<RootState>): Partial<RootState> {
  if (type === PURGE_REDUX_DATA) return {};
  if (type !== LAST_USER_FORGOTTEN) return state;
  // The last user's list may have been restored into its slot.
  const kept: Partial<RootState> = { ...state, slots: {} };
  for (const key of personalKeys(state)) delete kept[key];
  return kept;
}

/** Runs these slices' reducers; when no slice changed, the state stays the same object. */
function reduceSlices(
  state: Partial<RootState>,
  action: Action,
  sliceKeys: SliceKey[] = keys,
): RootState {
  if (action.type === SAVED_STATE_RESTORED) {
    return { ...state, ...(action.payload as Partial<RootState>) } as RootState;
  }
  // This runs for every action, so it allocates nothing for unchanged slices.
  const changed: Partial<Record<SliceKey, unknown>> = {};
  for (const key of sliceKeys) {
    const slice = reducers[key](state[key] as never, action);
    if (slice !== state[key]) changed[key] = slice;
  }
  return (Object.keys(changed).length > 0 ? { ...state, ...changed } : state) as RootState;
}

export function rootReducer(state: Partial<RootState> = {}, action: Action): RootState {
  const before = withoutResetSlices(action, state);
  const after = reduceWithSlots(before, action, reduceSlices);
  return withCopiesChanged(state as RootState, after, action);
}
