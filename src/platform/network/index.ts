import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';
import type { Network, NetworkState } from './types';

// Rely on the OS's connection state only, without NetInfo's test request to an outside server.
NetInfo.configure({ reachabilityShouldRun: () => false });

function toState({ type, isConnected }: NetInfoState): NetworkState {
  return { type, isConnected };
}

export const network: Network = {
  current: async () => toState(await NetInfo.fetch()),
  watch: (listener) => NetInfo.addEventListener((state) => listener(toState(state))),
};
