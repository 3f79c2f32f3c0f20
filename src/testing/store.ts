import { rootReducer } from '@/app/store/rootReducer';
import { dispatch, store } from '@/core/store';
import { DataCacheActions } from '@/server/caches/DataCacheActions';

const day = 24 * 60 * 60 * 1000;

/** An empty store, as at the first start. */
export function resetStore(): void {
  store.replaceReducer(rootReducer);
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
