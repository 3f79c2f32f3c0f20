import { appName } from '@/core/constants/appInfo';
import { checkForAndroidPermissions } from '@/core/device/permissions';
import { showAlert, showDefaultError } from '@/core/dialogs/alerts';
import { contacts } from '@/platform/contacts';
import type { Contact } from '@/platform/contacts/types';

interface Addresses {
  emailArray: string[];
  /** Without formatting characters such as spaces and brackets. */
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
 * The email addresses and phone numbers of all contacts. Resolves to null, after showing an error,
 * if the permission is denied or reading fails.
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
