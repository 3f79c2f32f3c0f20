import { readLink } from './readLink';
import type { Links } from './types';

const webPage = /^https?:/i;
const otherApp = /^(mailto|tel|sms):/i;

export const links: Links = {
  /** On the web the only deep link is the page's own URL. */
  watch: (listener) => {
    setTimeout(() => {
      const params = readLink(window.location.href);
      if (!params) return;
      // Removes the link from the URL: a reload would follow the user or join the group again.
      window.history.replaceState(null, '', window.location.pathname);
      listener({ error: null, params });
    });
  },
  canOpen: async (address) => webPage.test(address) || otherApp.test(address),
  open: async (address) => {
    if (webPage.test(address)) window.open(address, '_blank', 'noopener');
    else if (otherApp.test(address)) window.location.assign(address);
    else throw new Error('The browser opens no such address');
  },
  /** A web page can't open the browser's settings. */
  openSettings: async () => {},
};
