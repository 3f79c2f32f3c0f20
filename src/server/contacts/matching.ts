import { getState } from '@/core/store';
import { putSlice } from '../caches/slices';
import { getUserIDsForEmailAndPhone } from '../commands/friendFinding';
import { getPhoneAndEmailArrayFromContacts } from './addressBook';

/**
 * Finds the people of the address book who are here. Unless forced, what was found at this connection
 * is good enough. Only their ids are kept, never an address or a number.
 */
export async function getFollowersInContacts(
  isForced: boolean,
  callback: (userIDs: number[]) => void,
): Promise<void> {
  const { userContactsData: found, apiConnectionCount } = getState();
  if (!isForced && found.apiConnectionCount === apiConnectionCount) {
    callback(found.userIDArray ?? []);
    return;
  }

  const addresses = await getPhoneAndEmailArrayFromContacts();
  if (!addresses) {
    callback([]);
    return;
  }
  getUserIDsForEmailAndPhone(addresses.emailArray, addresses.phoneArray, (outcome) => {
    const userIDArray = outcome.ok ? outcome.body.user_ids : [];
    if (outcome.ok) putSlice('userContactsData', { userIDArray, apiConnectionCount });
    callback(userIDArray);
  });
}
