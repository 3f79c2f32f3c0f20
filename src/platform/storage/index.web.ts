import { readValue, removeValue, writeValue } from './database';
import type { Storage } from './types';

export const storage: Storage = {
  read: async (folder, name) => (await readValue<string>('texts', `${folder}/${name}`)) ?? null,
  write: (folder, name, text) => writeValue('texts', `${folder}/${name}`, text),
  remove: (folder, name) => removeValue('texts', `${folder}/${name}`),
};
