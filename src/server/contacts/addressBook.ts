import { appName } from '@/core/constants/appInfo';
import { checkForAndroidPermissions } from '@/core/device/permissions';
import { showAlert, showDefaultError } from '@/core/dialogs/alerts';
import { contacts } from '@/platform/contacts';
import type { Contact } from '@/platform/contacts/types';

interface Addresses {
  emailArray: string[];
  /** Without the characters that only make a number easier to read. */
  phoneArray: string[];
}

const notPermitted = `Please go to settings to enable ${appName} to access your contacts`;

const isPermitted = () =>
  new Promise<boolean>((resolve) => {
    checkForAndroidPermissions(
      () => resolve(false),
      contacts.permissions,
      notPermitted,
      () => resolve(true),
    ).catch(() => {
      showDefaultError();
      resolve(false);
    });
  });

async function readContacts(): Promise<Contact[] | null> {
  try {
    return await contacts.all();
  } catch (failure) {
    if (failure instanceof Error && failure.message === 'denied') showAlert(notPermitted);
    else showDefaultError();
    return null;
  }
}

/**
 * The addresses and numbers of everybody in the address book. Null when it may not or
 * can't be read, which the user is told.
 */
export async function getPhoneAndEmailArrayFromContacts(): Promise<Addresses | null> {
  if (!(await isPermitted())) return null;
  const people = await readContacts();
  if (!people) return null;
  return {
    emailArray: people.flatMap(({ emailAddresses }) => emailAddresses.filter(Boolean)),
    phoneArray: people
      .flatMap(({ phoneNumbers }) => phoneNumbers.filter(Boolean))
      .map((phone) => phone.replace(/[()*+,\-./\s]/g, '')),
  };
}
