import { network } from '@/platform/network';
import { dispatch, getState } from '../store';
import { userInternetConnectionStatus } from './actions';

/** Stores whether the device is online, and when it last went offline. */
export const startNetworkStatusWatcher = (): (() => void) =>
  network.watch(({ isConnected }) => {
    const { userInternetStatus, userOfflineDateStamp } = getState().app;
    if (isConnected === null || isConnected === userInternetStatus) return;
    const lostAt = isConnected ? userOfflineDateStamp : new Date().toLocaleString();
    dispatch(userInternetConnectionStatus(isConnected, lostAt));
  });
