import { getState } from '@/core/store';
import { failureReporter } from '@/core/toast/failureReporter';
import { putSlice } from '../caches/slices';
import { getUserIDsForEmailAndPhone } from '../commands/friendFinding';
import { getPhoneAndEmailArrayFromContacts } from './addressBook';

/**
 * Finds the people of the address book who are here. Unless forced, what was found at this connection
 * is good enough. Only their ids are kept, never an address or a number.
 *
 * It gives them to the callback too. Nothing comes when the address book can't be read or the server
 * doesn't say; the user has been told by then.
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

/** The same, always anew, for who must know why nothing has come. */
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
