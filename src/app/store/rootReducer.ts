import { appReducer } from '@/core/app_state/appReducer';
import type { Action, RootState } from '@/core/store';
import { episodePlayerReducer } from '@/player/episodePlayerReducer';
import { appReducer as cacheReducers } from '@/server/caches/cacheReducers';
import { PURGE_REDUX_DATA } from '@/server/caches/DataCacheActions';
import { onBoardingReducer } from '@/state/account/onBoardingReducer';
import { leaderboardReducer } from '@/state/charts/leaderboardReducer';
import { standInReducers } from '@/state/standIns';

type SliceKey = keyof RootState;

type Reducers = {
  [Key in SliceKey]: (slice: RootState[Key] | undefined, action: Action) => RootState[Key];
};

const reducers: Reducers = {
  app: appReducer,
  onBoarding: onBoardingReducer,
  episodePlayer: episodePlayerReducer,
  leaderboard: leaderboardReducer,
  ...standInReducers,
  ...cacheReducers,
};

const SAVED_STATE_RESTORED = 'SAVED_STATE_RESTORED';

/** Puts what was saved in the place of the defaults. */
export const savedStateRestored = (saved: Partial<RootState>) => ({
  type: SAVED_STATE_RESTORED,
  payload: saved,
});

/** Runs every slice's reducer; when no slice changed, the state stays the same object. */
export function rootReducer(state: Partial<RootState> = {}, action: Action): RootState {
  if (action.type === SAVED_STATE_RESTORED) {
    return { ...state, ...(action.payload as Partial<RootState>) } as RootState;
  }
  const before = action.type === PURGE_REDUX_DATA ? {} : state;
  const after = Object.fromEntries(
    Object.entries(reducers).map(([key, reduce]) => [
      key,
      (reduce as (slice: unknown, action: Action) => unknown)(before[key as SliceKey], action),
    ]),
  ) as unknown as RootState;

  const hasChanged = Object.keys(reducers).some(
    (key) => after[key as SliceKey] !== state[key as SliceKey],
  );
  return hasChanged ? after : (state as RootState);
}
