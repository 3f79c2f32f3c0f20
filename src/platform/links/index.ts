import { Linking } from 'react-native';
import { readLink } from './readLink';
import type { Links } from './types';
import { watchURLs } from './watchURLs';

/**
 * `canOpenURL` can wrongly return false for these schemes, because the OS hides other apps. So
 * assume that they open; `open` rejects if they don't.
 */
const commonScheme = /^(https?|mailto|tel|sms):/i;

export const links: Links = {
  watch: (listener) =>
    watchURLs((url) => {
      const params = readLink(url);
      if (params) listener({ error: null, params });
    }),
  canOpen: async (address) => commonScheme.test(address) || Linking.canOpenURL(address),
  open: async (address) => {
    await Linking.openURL(address);
  },
  openSettings: () => Linking.openSettings(),
};
