import { userInternetConnectionStatus } from '@/core/appState/actions';
import { dispatch, getState } from '@/core/store';
import { network } from '@/platform/network';

/** Stores whether the device is online, and when it last went offline. */
export const startNetworkStatusWatcher = (): (() => void) =>
  network.watch(({ isConnected }) => {
    const { userInternetStatus, userOfflineDateStamp } = getState().app;
    if (isConnected === null || isConnected === userInternetStatus) return;
    const lostAt = isConnected ? userOfflineDateStamp : new Date().toLocaleString();
    dispatch(userInternetConnectionStatus(isConnected, lostAt));
  });
