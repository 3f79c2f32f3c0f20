import { uuid } from 'expo';
import { openAuthSessionAsync } from 'expo-web-browser';
import type { WebSignIn } from './types';

export const webSignIn: WebSignIn = {
  returnAddress: (scheme = 'sonavera') => `${scheme}://authorize`,
  open: async (address, returnAddress) => {
    const result = await openAuthSessionAsync(await address, returnAddress);
    return result.type === 'success' ? result.url : null;
  },
  nonce: () => uuid.v4().replaceAll('-', ''),
};
