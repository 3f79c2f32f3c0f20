import { userInternetConnectionStatus } from '@/core/appState/actions';
import { dispatch, getState } from '@/core/store';
import { network } from '@/platform/network';

/** Keeps whether the device is connected, and when it was last seen to lose its connection. */
export const startNetworkStatusWatcher = (): (() => void) =>
  network.watch(({ isConnected }) => {
    const { userInternetStatus, userOfflineDateStamp } = getState().app;
    if (isConnected === null || isConnected === userInternetStatus) return;
    const lostAt = isConnected ? userOfflineDateStamp : new Date().toLocaleString();
    dispatch(userInternetConnectionStatus(isConnected, lostAt));
  });
