import type { Contacts } from './types';

const madeUpBook = `${process.env.EXPO_PUBLIC_API_LINK ?? '/'}address-book`;

/** A page can't read the address book, so the demo service lends it one. */
export const contacts: Contacts = {
  permissions: [],
  all: async () => {
    const response = await fetch(madeUpBook);
    if (!response.ok) throw new Error('There is no address book');
    return response.json();
  },
};
