import * as SecureStore from 'expo-secure-store';
import type { Secrets } from './types';

// Readable while the phone is locked, as playback goes on then; never copied to another device.
const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

export const secrets: Secrets = {
  read: (name) => SecureStore.getItemAsync(name, options),
  write: (name, text) => SecureStore.setItemAsync(name, text, options),
  remove: (name) => SecureStore.deleteItemAsync(name, options),
};
