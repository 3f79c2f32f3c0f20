import { network } from '@/platform/network';
import { showNoInternetError } from '../dialogs/alerts';

/** Every connection but "none" counts as online, also one that the device can't tell. */
export async function isOnline(): Promise<boolean> {
  const state = await network.current().catch(() => null);
  return state?.type !== 'none';
}

/** Answers whether the device is online, to the callback too when there is one. */
export async function checkInternetIsConected(
  alertWhenOffline: boolean,
  callback?: (online: boolean) => void,
): Promise<boolean> {
  const online = await isOnline();
  if (!online && alertWhenOffline) showNoInternetError();
  callback?.(online);
  return online;
}
