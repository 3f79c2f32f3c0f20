import { network } from '@/platform/network';
import { showNoInternetError } from '../dialogs/alerts';

/** Every connection type but "none" counts as online, including an unknown one. */
export async function isOnline(): Promise<boolean> {
  const state = await network.current().catch(() => null);
  return state?.type !== 'none';
}

/** Resolves to whether the device is online, and passes that to the optional callback too. */
export async function checkInternetIsConected(
  alertWhenOffline: boolean,
  callback?: (online: boolean) => void,
): Promise<boolean> {
  const online = await isOnline();
  if (!online && alertWhenOffline) showNoInternetError();
  callback?.(online);
  return online;
}
