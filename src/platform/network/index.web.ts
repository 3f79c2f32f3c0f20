import type { Network, NetworkState } from './types';

const stateOf = (isConnected: boolean): NetworkState => ({
  type: isConnected ? 'unknown' : 'none',
  isConnected,
});

/** A machine without any network says "offline", also to a page of a service of its own. */
const isServiceThere = () =>
  fetch('/favicon.ico', { method: 'HEAD', cache: 'no-store' }).then(
    () => true,
    () => false,
  );

export const network: Network = {
  current: async () => stateOf(navigator.onLine || (await isServiceThere())),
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
