export type Contact = { emailAddresses: string[]; phoneNumbers: string[] };

export type Contacts = {
  /** The Android runtime permissions to request before reading. */
  permissions: string[];
  /** Everyone in the address book, without pictures. Rejects with the message "denied" when the user refuses. */
  all(): Promise<Contact[]>;
};
