import { Linking } from 'react-native';
import { readLink } from './readLink';
import type { Links } from './types';

/**
 * `canOpenURL` can wrongly return false for these schemes, because the OS hides other apps. So
 * assume that they open; `open` rejects if they don't.
 */
const commonScheme = /^(https?|mailto|tel|sms):/i;

let isOpeningLinkDelivered = false;

export const links: Links = {
  watch: (listener) => {
    let isWatching = true;
    const deliver = (address: string) => {
      const params = readLink(address);
      if (params) listener({ error: null, params });
    };
    Linking.getInitialURL().then(
      (address) => {
        if (!address || !isWatching || isOpeningLinkDelivered) return;
        isOpeningLinkDelivered = true;
        deliver(address);
      },
      (failure) => {
        if (isWatching) listener({ error: String(failure), params: {} });
      },
    );
    const subscription = Linking.addEventListener('url', ({ url }) => deliver(url));
    return () => {
      isWatching = false;
      subscription.remove();
    };
  },
  canOpen: async (address) => commonScheme.test(address) || Linking.canOpenURL(address),
  open: async (address) => {
    await Linking.openURL(address);
  },
  openSettings: () => Linking.openSettings(),
};
