import { combineReducers } from 'redux';
import { appReducer as app } from '@/core/app_state/appReducer';
import { type Action, dispatch, type RootState, store } from '@/core/store';
import { appReducer } from '../caches/cacheReducers';
import { DataCacheActions, PURGE_REDUX_DATA } from '../caches/DataCacheActions';

/** The slices that the server client deals with. */
const reducer = combineReducers({ ...appReducer, app }) as unknown as (
  state: RootState | undefined,
  action: Action,
) => RootState;

const day = 24 * 60 * 60 * 1000;

/** An empty store, as at the first start. */
export function resetStore(): void {
  store.replaceReducer((state, action) =>
    reducer(action.type === PURGE_REDUX_DATA ? undefined : state, action),
  );
  dispatch(DataCacheActions.reduxDataPurged());
}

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
