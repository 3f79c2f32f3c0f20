import { writeError } from '@/platform/console';
import { links } from '@/platform/links';
import { printLog } from '../logging';

/** Opens a URL in the system's browser, adding "http://" if the scheme is missing. */
export async function openWebURL(url: string): Promise<void> {
  const target = /^https?:\/\//i.test(url) ? url : `http://${url}`;
  try {
    if (await links.canOpen(target)) await links.open(target);
    else printLog(`Can't handle url: ${target}`);
  } catch (failure) {
    writeError('An error occurred', failure);
  }
}

/** Links in user-written text may open only web pages, e-mails and phone calls. */
export const isSafeURL = (target: string): boolean => /^(?:https?|mailto|tel):/i.test(target);

/** Opens a link found in user-written text. Does nothing if it is unsafe or no app handles it. */
export async function openSafeURL(text: string): Promise<void> {
  const target = text.replace(/["“”‘’]/g, '');
  if (isSafeURL(target)) await links.open(target).catch(() => {});
}
