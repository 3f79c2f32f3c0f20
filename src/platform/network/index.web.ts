import type { Network, NetworkState } from './types';

function state(): NetworkState {
  return navigator.onLine
    ? { type: 'unknown', isConnected: true }
    : { type: 'none', isConnected: false };
}

export const network: Network = {
  current: async () => state(),
  watch: (listener) => {
    const report = () => listener(state());
    window.addEventListener('online', report);
    window.addEventListener('offline', report);
    return () => {
      window.removeEventListener('online', report);
      window.removeEventListener('offline', report);
    };
  },
};
