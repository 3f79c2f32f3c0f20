import { getState } from '@/core/store';
import { getLoggedInUserId } from '@/core/store/session';
import { failureReporter } from '@/core/toast/failureReporter';
import { putSlice } from '../caches/slices';
import { getUserIDsForEmailAndPhone } from '../commands/friendFinding';
import { getPhoneAndEmailArrayFromContacts } from './addressBook';

/**
 * Finds the device's contacts who use the app. Unless `isForced`, a result from the current
 * connection is reused. Only user ids are stored, never an email address or a phone number.
 * Resolves to undefined if the contacts can't be read or the request fails, after showing an error.
 */
export async function getFollowersInContacts(isForced: boolean): Promise<number[] | undefined> {
  const { userContactsData: found, apiConnectionCount } = getState();
  if (!isForced && found.apiConnectionCount === apiConnectionCount) return found.userIDArray ?? [];
  const matches = await matchContacts();
  return Array.isArray(matches) ? matches : undefined;
}

/** Like `getFollowersInContacts`, but never cached, and returns the reason for a failure. */
export async function matchContacts(): Promise<number[] | 'no address book' | 'no answer'> {
  const { apiConnectionCount } = getState();
  const addresses = await getPhoneAndEmailArrayFromContacts();
  if (!addresses) return 'no address book';

  const reportFailure = failureReporter();
  const outcome = await getUserIDsForEmailAndPhone.ask(addresses.emailArray, addresses.phoneArray);
  if (!outcome.ok) {
    reportFailure();
    return 'no answer';
  }
  // Many people have their own address among their contacts.
  const userIDArray = outcome.body.user_ids.filter((id) => id !== getLoggedInUserId());
  putSlice('userContactsData', { userIDArray, apiConnectionCount });
  return userIDArray;
}
