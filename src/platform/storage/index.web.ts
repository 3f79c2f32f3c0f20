import { readValue, removeValue, writeValue } from './database.web';
import type { Storage } from './types';

/**
 * Strings of this length or more are stored as blobs: IndexedDB reads strings serially, blobs in
 * parallel.
 */
const blobThreshold = 1_000_000;

export const storage: Storage = {
  read: async (folder, name) => {
    const stored = await readValue<string | Blob>('texts', `${folder}/${name}`);
    return stored instanceof Blob ? stored.text() : (stored ?? null);
  },
  write: (folder, name, text) =>
    writeValue('texts', `${folder}/${name}`, text.length < blobThreshold ? text : new Blob([text])),
  remove: (folder, name) => removeValue('texts', `${folder}/${name}`),
};
