import { getField } from '@/core/records';
import { getState } from '@/core/store';
import { putSlice } from '../caches/slices';
import { getUserIDsForEmailAndPhone } from '../commands/friendFinding';
import { isRefused } from '../socket/messages';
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
  getUserIDsForEmailAndPhone(addresses.emailArray, addresses.phoneArray, (answer) => {
    const userIDArray = getField<number[]>(answer, 'user_ids', []);
    if (!isRefused(answer)) putSlice('userContactsData', { userIDArray, apiConnectionCount });
    callback(userIDArray);
  });
}
