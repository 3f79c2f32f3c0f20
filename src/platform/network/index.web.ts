import type { Network, NetworkState } from './types';

const stateOf = (isConnected: boolean): NetworkState => ({
  type: isConnected ? 'unknown' : 'none',
  isConnected,
});

/**
 * `navigator.onLine` is false on a machine without a network, even when a local server is
 * reachable.
 */
const isServerReachable = () =>
  fetch('/favicon.ico', { method: 'HEAD', cache: 'no-store' }).then(
    () => true,
    () => false,
  );

export const network: Network = {
  current: async () => stateOf(navigator.onLine || (await isServerReachable())),
  watch: (listener) => {
    const report = () => listener(stateOf(navigator.onLine));
    window.addEventListener('online', report);
    window.addEventListener('offline', report);
    return () => {
      window.removeEventListener('online', report);
      window.removeEventListener('offline', report);
    };
  },
};
