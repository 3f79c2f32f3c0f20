import { writeError } from '@/platform/console';
import { links } from '@/platform/links';
import { printLog } from '../logging';

/** Opens a web address with the system. */
export async function openWebURL(url: string): Promise<void> {
  const address = /^https?:\/\//i.test(url) ? url : `http://${url}`;
  try {
    if (await links.canOpen(address)) await links.open(address);
    else printLog(`Can't handle url: ${address}`);
  } catch (failure) {
    writeError('An error occurred', failure);
  }
}

/** Out of somebody's text open web pages, letters and calls, and nothing else. */
export const isSafeAddress = (address: string): boolean => /^(?:https?|mailto|tel):/i.test(address);

/** Opens an address out of somebody's text. One that nothing can open is passed over. */
export async function openSafeAddress(text: string): Promise<void> {
  const address = text.replace(/["“”‘’]/g, '');
  if (isSafeAddress(address)) await links.open(address).catch(() => {});
}
