import type { Secrets } from './types';

const prefix = 'secret:';

/** A browser has no protected storage for pages: these texts lie in the page's local storage. */
export const secrets: Secrets = {
  read: async (name) => localStorage.getItem(prefix + name),
  write: async (name, text) => localStorage.setItem(prefix + name, text),
  remove: async (name) => localStorage.removeItem(prefix + name),
};
