import * as SecureStore from 'expo-secure-store';
import { storage } from '../storage';
import type { Secrets } from './types';

// Readable while the phone is locked, because playback continues then. Never copied to another
// device.
const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

/**
 * For Android phones that have damaged the key that encrypts the secrets, and refuse it for good: this
 * gives them another key.
 */
const withOtherKey = { ...options, keychainService: 'other' };

/**
 * The iOS keychain survives an uninstall, but files don't. This marker file distinguishes this
 * installation's secrets from those of an earlier one. It says "other" if the latest secret was
 * written with the other key, so that an older one is never read in its place.
 */
const note = ['device', 'hasSecrets'] as const;

export const secrets: Secrets = {
  read: async (name) => {
    const key = await storage.read(...note);
    if (key === null) return null;
    return SecureStore.getItemAsync(name, key === 'other' ? withOtherKey : options);
  },
  write: async (name, text) => {
    let key = 'yes';
    try {
      await SecureStore.setItemAsync(name, text, options);
    } catch {
      await SecureStore.setItemAsync(name, text, withOtherKey);
      key = 'other';
    }
    await storage.write(...note, key);
  },
  remove: async (name) => {
    const removals = [options, withOtherKey].map((each) => SecureStore.deleteItemAsync(name, each));
    await Promise.all(removals);
  },
};
