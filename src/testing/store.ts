import { rootReducer, savedStateRestored } from '@/app/store/rootReducer';
import { type Action, dispatch, type RootState, store } from '@/core/store';
import { DataCacheActions } from '@/server/caches/DataCacheActions';

const day = 24 * 60 * 60 * 1000;

/** An empty store, as at the first start. */
export function resetStore(): void {
  store.replaceReducer(rootReducer);
  dispatch(DataCacheActions.reduxDataPurged());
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

/** Puts slices into the store as they are. */
export const putSlices = (slices: Partial<RootState>) => dispatch(savedStateRestored(slices));

/** Dana, with a token of 30 days that she has had for some of them. */
export function signIn(daysAgo = 0): void {
  dispatch(
    DataCacheActions.loginDataUpdated({
      accessToken: 'her-token',
      refreshToken: 'her-refresh',
      // As the saved store gives it back.
      tokenRecievedDate: new Date(Date.now() - daysAgo * day).toISOString(),
      tokenExpireTime: (30 * day) / 1000,
    }),
  );
  dispatch(DataCacheActions.userProfileDataUpdated({ id: 7 }));
}
