import { keysAsValues } from '@/core/constants/keysAsValues';
import { injected } from '@/core/injected';
import { showWarning } from '@/core/logging';
import { dispatch } from '@/core/store';
import { storage } from '@/platform/storage';
import { DataCacheActions } from './caches/DataCacheActions';
import { deleteAllDownloadedEpisodes } from './downloads/deletion';
import { disconnectWebsocket, forgetWaitingCommands } from './socket/connection';

/** What is kept on the device beside the saved store, and outlives a sign-out. */
export const KEYS = keysAsValues('NOTIFICATION_PROMPT');

type Key = keyof typeof KEYS;

const folder = 'settings';

/**
 * The local half of a sign-out. The files go in the background, and after the store: with a queue still
 * there, the end of one download would start the next.
 */
export function deleteUserLoginInfo(): void {
  dispatch(DataCacheActions.reduxDataPurged());
  deleteAllDownloadedEpisodes();
  disconnectWebsocket();
  forgetWaitingCommands();
}

/** For a sign-in that finds what somebody else has left without signing out. */
export function forgetLastUser(): void {
  injected.closePlayer();
  dispatch(DataCacheActions.lastUserForgotten());
  deleteAllDownloadedEpisodes();
}

function checkKey(key: string): void {
  if (!Object.hasOwn(KEYS, key)) throw new Error('Invalid Key');
}

/** Whether the text has been stored. */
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
