import type { Contacts } from './types';

/** A page can't read the address book. */
export const contacts: Contacts = { permissions: [], all: async () => [] };
