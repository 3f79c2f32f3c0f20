import * as SecureStore from 'expo-secure-store';
import { storage } from '../storage';
import type { Secrets } from './types';

// Readable while the phone is locked, because playback continues then. Never copied to another
// device.
const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

/**
 * Some Android phones damage the key that encrypts the secrets, and then refuse it for good. What can't be
 * saved with that key gets another one.
 */
const withOtherKey = { ...options, keychainService: 'other' };

/**
 * The iOS keychain survives an uninstall, but files don't. This marker file distinguishes this
 * installation's secrets from those of an earlier one.
 */
const note = ['device', 'hasSecrets'] as const;

export const secrets: Secrets = {
  read: async (name) => {
    if ((await storage.read(...note)) === null) return null;
    const reading = SecureStore.getItemAsync(name, options);
    const text = await reading.catch(() => null);
    // Rejects if the secret is unreadable, because then it isn't missing.
    return text ?? (await SecureStore.getItemAsync(name, withOtherKey)) ?? reading;
  },
  write: async (name, text) => {
    try {
      await SecureStore.setItemAsync(name, text, options);
    } catch {
      await SecureStore.setItemAsync(name, text, withOtherKey);
      await SecureStore.deleteItemAsync(name, options);
    }
    await storage.write(...note, 'yes');
  },
  remove: async (name) => {
    await SecureStore.deleteItemAsync(name, options);
    await SecureStore.deleteItemAsync(name, withOtherKey);
  },
};
