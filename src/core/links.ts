import { writeError } from '@/platform/console';
import { links } from '@/platform/links';
import { printLog } from './logging';

/** Opens a web address with the system. */
export async function openWebURL(url: string): Promise<void> {
  const address = /^https?:\/\//.test(url) ? url : `http://${url}`;
  try {
    if (await links.canOpen(address)) await links.open(address);
    else printLog(`Can't handle url: ${address}`);
  } catch (failure) {
    writeError('An error occurred', failure);
  }
}
