import { appName } from '@/core/constants/theApp';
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

async function readContacts(): Promise<Contact[]> {
  try {
    return await contacts.all();
  } catch (failure) {
    if (failure instanceof Error && failure.message === 'denied') showAlert(notPermitted);
    else showDefaultError();
    return [];
  }
}

/**
 * The addresses and numbers of everybody in the address book; none when it can't be read, and null
 * when Android's permission is refused. The user is told of both.
 */
export async function getPhoneAndEmailArrayFromContacts(): Promise<Addresses | null> {
  if (!(await isPermitted())) return null;
  const people = await readContacts();
  return {
    emailArray: people.flatMap(({ emailAddresses }) => emailAddresses.filter(Boolean)),
    phoneArray: people
      .flatMap(({ phoneNumbers }) => phoneNumbers.filter(Boolean))
      .map((phone) => phone.replace(/[()*+,\-./\s]/g, '')),
  };
}
