import { getState } from '@/core/store';
import { failureReporter } from '@/core/toast/failureReporter';
import { putSlice } from '../caches/slices';
import { getUserIDsForEmailAndPhone } from '../commands/friendFinding';
import { getPhoneAndEmailArrayFromContacts } from './addressBook';

/**
 * Finds the device's contacts who use the app. Unless `isForced`, a result from the current
 * connection is reused. Only user ids are stored, never an email address or a phone number.
 *
 * The result is also passed to the callback. It is undefined if the contacts can't be read or the
 * request fails; an error has been shown by then.
 */
export async function getFollowersInContacts(
  isForced: boolean,
  callback?: (userIDs: number[] | undefined) => void,
): Promise<number[] | undefined> {
  const { userContactsData: found, apiConnectionCount } = getState();
  const isKnown = !isForced && found.apiConnectionCount === apiConnectionCount;
  const matches = isKnown ? (found.userIDArray ?? []) : await matchContacts();
  const userIDs = Array.isArray(matches) ? matches : undefined;
  callback?.(userIDs);
  return userIDs;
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
  const userIDArray = outcome.body.user_ids;
  putSlice('userContactsData', { userIDArray, apiConnectionCount });
  return userIDArray;
}
