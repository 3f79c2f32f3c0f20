import { Contact, ContactField, requestPermissionsAsync } from 'expo-contacts';
import type { Contacts } from './types';

export const contacts: Contacts = {
  permissions: ['android.permission.READ_CONTACTS'],
  all: async () => {
    const { granted } = await requestPermissionsAsync();
    if (!granted) throw new Error('denied');
    const people = await Contact.getAllDetails([ContactField.EMAILS, ContactField.PHONES]);
    return people.map(({ emails, phones }) => ({
      emailAddresses: (emails ?? []).flatMap(({ address }) => address ?? []),
      phoneNumbers: (phones ?? []).flatMap(({ number }) => number ?? []),
    }));
  },
};
