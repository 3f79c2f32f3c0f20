import { keysAsValues } from '@/core/constants/keysAsValues';
import { injected } from '@/core/injected';
import { showWarning } from '@/core/logging';
import { dispatch } from '@/core/store';
import { storage } from '@/platform/storage';
import { DataCacheActions } from './caches/DataCacheActions';
import { deleteAllDownloadedEpisodes } from './downloads/deletion';
import { disconnectWebsocket, failQueuedCommands } from './socket/connection';

/** Values stored on the device outside the persisted store. They survive a sign-out. */
export const KEYS = keysAsValues('NOTIFICATION_PROMPT');

type Key = keyof typeof KEYS;

const folder = 'settings';

/**
 * The local part of a sign-out. Downloads are deleted in the background, and only after the store
 * is purged: with the queue still there, cancelling one download would start the next.
 */
export function deleteUserLoginInfo(): void {
  dispatch(DataCacheActions.reduxDataPurged());
  deleteAllDownloadedEpisodes();
  disconnectWebsocket();
  failQueuedCommands();
}

/** Clears the data of a previous user who never signed out, when a different user signs in. */
export function forgetLastUser(): void {
  injected.closePlayer();
  dispatch(DataCacheActions.lastUserForgotten());
  deleteAllDownloadedEpisodes();
}

function checkKey(key: string): void {
  if (!Object.hasOwn(KEYS, key)) throw new Error('Invalid Key');
}

/** Resolves to whether the string was stored. */
export async function setItem(key: Key, text: string): Promise<boolean> {
  checkKey(key);
  try {
    await storage.write(folder, key, text);
    return true;
  } catch (failure) {
    showWarning(`Storing ${key} failed: ${failure}`);
    return false;
  }
}

export async function getItem(key: Key): Promise<string | null> {
  checkKey(key);
  try {
    return (await storage.read(folder, key)) || null;
  } catch (failure) {
    showWarning(`Reading ${key} failed: ${failure}`);
    return null;
  }
}
