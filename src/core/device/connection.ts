import { AppState } from 'react-native';
import { network } from '@/platform/network';
import type { NetworkState } from '@/platform/network/types';
import { showNoInternetError } from '../dialogs/alerts';
import { startTimeout } from '../timing/startTimeout';

/**
 * How long after a return to the app the system may take to report a connection that it has found
 * meanwhile, in milliseconds.
 */
const reportDelay = 2000;

let returnedAt = Number.NEGATIVE_INFINITY;

AppState.addEventListener('change', (state) => {
  if (state === 'active') returnedAt = performance.now();
});

/** Every connection type but "none" counts as online, including an unknown one. */
const hasConnection = (state: NetworkState | null) => state?.type !== 'none';

export async function isOnline(): Promise<boolean> {
  const state = await network.current().catch(() => null);
  const timeLeft = returnedAt + reportDelay - performance.now();
  if (hasConnection(state) || timeLeft <= 0) return hasConnection(state);

  const { promise, resolve } = Promise.withResolvers<boolean>();
  const cancelTimeout = startTimeout(timeLeft, () => resolve(false));
  const stopWatching = network.watch((report) => hasConnection(report) && resolve(true));
  return promise.finally(() => {
    cancelTimeout();
    stopWatching();
  });
}

/** Resolves to whether the device is online, and passes that to the optional callback too. */
export async function checkInternetIsConected(
  alertWhenOffline: boolean,
  callback?: (online: boolean) => void,
): Promise<boolean> {
  const online = await isOnline();
  if (!online && alertWhenOffline) showNoInternetError();
  callback?.(online);
  return online;
}
