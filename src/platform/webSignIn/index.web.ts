import type { WebSignIn } from './types';

/** Milliseconds between checks of the popup's URL. */
const pollInterval = 100;

/** Empty while the popup shows another origin, whose URL can't be read. */
function urlOf(popup: Window): string {
  try {
    return popup.location.href;
  } catch {
    return '';
  }
}

async function endOf(popup: Window, returnAddress: string): Promise<string | null> {
  while (!popup.closed) {
    const address = urlOf(popup);
    if (address.startsWith(returnAddress)) return address;
    await new Promise((resolve) => setTimeout(resolve, pollInterval));
  }
  return null;
}

export const webSignIn: WebSignIn = {
  // Redirects to a static page: any other URL would start a second instance of the app.
  returnAddress: () => `${window.location.origin}/authorize.html`,
  open: async (address, returnAddress) => {
    const popup = window.open('', '_blank', 'popup,width=420,height=560');
    try {
      const known = await address;
      if (!popup) throw new Error('The browser opens no window');
      if (!popup.closed) popup.location.replace(known);
      return await endOf(popup, returnAddress);
    } finally {
      popup?.close();
    }
  },
  nonce: () => crypto.getRandomValues(new Uint32Array(4)).join(''),
};
