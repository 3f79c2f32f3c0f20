import type { Contacts } from './types';

const sampleBookURL = `${process.env.EXPO_PUBLIC_API_LINK ?? '/'}address-book`;

/** A browser can't read the address book, so the demo service provides a sample one. */
export const contacts: Contacts = {
  permissions: [],
  all: async () => {
    const response = await fetch(sampleBookURL);
    if (!response.ok) throw new Error('There is no address book');
    return response.json();
  },
};
