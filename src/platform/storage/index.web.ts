import { readValue, removeValue, writeValue } from './database.web';
import type { Storage } from './types';

/**
 * Strings of this length or more are stored as blobs: IndexedDB reads strings serially, blobs in
 * parallel.
 */
const keptAsFileFrom = 1_000_000;

export const storage: Storage = {
  read: async (folder, name) => {
    const kept = await readValue<string | Blob>('texts', `${folder}/${name}`);
    return kept instanceof Blob ? kept.text() : (kept ?? null);
  },
  write: (folder, name, text) =>
    writeValue(
      'texts',
      `${folder}/${name}`,
      text.length < keptAsFileFrom ? text : new Blob([text]),
    ),
  remove: (folder, name) => removeValue('texts', `${folder}/${name}`),
};
