import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';
import type { Network, NetworkState } from './types';

// Only the device's own view is asked for; the test request to an outside server stays off.
NetInfo.configure({ reachabilityShouldRun: () => false });

function toState({ type, isConnected }: NetInfoState): NetworkState {
  return { type, isConnected };
}

export const network: Network = {
  current: async () => toState(await NetInfo.fetch()),
  watch: (listener) => NetInfo.addEventListener((state) => listener(toState(state))),
};
