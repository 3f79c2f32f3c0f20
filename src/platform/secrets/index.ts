import * as SecureStore from 'expo-secure-store';
import { storage } from '../storage';
import type { Secrets } from './types';

// Readable while the phone is locked, because playback continues then. Never copied to another
// device.
const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

/**
 * The iOS keychain survives an uninstall, but files don't. This marker file distinguishes this
 * installation's secrets from those of an earlier one.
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
