import type { Secrets } from './types';

const prefix = 'secret:';

/** Browsers have no secure storage, so secrets go into `localStorage`. */
export const secrets: Secrets = {
  read: async (name) => localStorage.getItem(prefix + name),
  write: async (name, text) => localStorage.setItem(prefix + name, text),
  remove: async (name) => localStorage.removeItem(prefix + name),
};
