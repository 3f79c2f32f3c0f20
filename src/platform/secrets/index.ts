import * as SecureStore from 'expo-secure-store';
import { storage } from '../storage';
import type { Secrets } from './types';

// Readable while the phone is locked, as playback goes on then; never copied to another device.
const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

/**
 * iOS keeps an app's secrets when the app is removed. A note among its files, which do go, tells
 * the secrets of this installation from those of an earlier one.
 */
const note = ['device', 'hasSecrets'] as const;

export const secrets: Secrets = {
  read: async (name) =>
    (await storage.read(...note)) === null ? null : SecureStore.getItemAsync(name, options),
  write: async (name, text) => {
    await SecureStore.setItemAsync(name, text, options);
    await storage.write(...note, 'yes');
  },
  remove: (name) => SecureStore.deleteItemAsync(name, options),
};
