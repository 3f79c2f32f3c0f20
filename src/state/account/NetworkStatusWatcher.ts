import { userInternetConnectionStatus } from '@/core/app_state/actions';
import { dispatch, getState } from '@/core/store';
import { network } from '@/platform/network';

/** Notes the moment at which the device was first seen without a connection. */
export const startNetworkStatusWatcher = (): (() => void) =>
  network.watch(({ isConnected }) => {
    if (isConnected !== false || !getState().app.userInternetStatus) return;
    dispatch(userInternetConnectionStatus(false, new Date().toLocaleString()));
  });
