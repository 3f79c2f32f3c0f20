import { rootReducer, savedStateRestored } from '@/app/store/rootReducer';
import { expectData } from '@/core/requests/changes';
import { type Action, dispatch, type RootState, store } from '@/core/store';
import { DataCacheActions } from '@/server/caches/DataCacheActions';
import { putSlice } from '@/server/caches/slices';

const day = 24 * 60 * 60 * 1000;

/** Resets the store to its state at first launch. */
export function resetStore(): void {
  store.replaceReducer(rootReducer);
  dispatch(DataCacheActions.reduxDataPurged());
  // Tests sign in with the same token, so the changes would take them for one session.
  expectData()();
}

/** The actions that reach the reducers from now on, until the next `resetStore`. */
export function watchActions(): Action[] {
  const seen: Action[] = [];
  store.replaceReducer((state, action) => {
    seen.push(action);
    return rootReducer(state, action);
  });
  return seen;
}

/** Replaces slices directly, bypassing their reducers. */
export const putSlices = (slices: Partial<RootState>) => dispatch(savedStateRestored(slices));

/** Signs Dana in with a 30-day token that she received `daysAgo`. */
export function signIn(daysAgo = 0): void {
  putSlice('loginData', {
    accessToken: 'her-token',
    refreshToken: 'her-refresh',
    // A string, as in a restored store.
    tokenRecievedDate: new Date(Date.now() - daysAgo * day).toISOString(),
    tokenExpireTime: (30 * day) / 1000,
  });
  putSlice('userProfileData', { id: 7 });
}
