import '@/testing/phone';
import { dispatch, getState } from '@/core/store';
import { serve } from '@/testing/service';
import { openPageOn } from '@/testing/slots';
import { resetStore, signIn } from '@/testing/store';
import { getGroupDetails, getGroupMembers } from './groups/GroupsActionCreators';
import { addGroupAdmin } from './groups/groupRequests';
import { groupSlot } from './slots';
import { USER_BLOCKED } from './user/UserActions';

const shownBy = (groupID: number) => groupSlot.seenBy(groupID).groups;
const onTop = () => groupSlot.seenOnTop().groups.groupDetails.group_id;

beforeEach(() => {
  resetStore();
  signIn();
  const groupIDs = [5, 6];
  serve({
    'v2/groups/details': () => ({ body: { group_id: groupIDs.shift() } }),
    'v2/groups/get-group-members': { body: { group_members: [{ user_id: 2 }, { user_id: 3 }] } },
    'v2/groups/add-group-admin': {},
    'v2/groups/get-group-admins': { body: [] },
  });
});

test('a response goes to its subject’s copy, which lasts until that subject’s last page closes', async () => {
  const defaults = getState().groups;
  const closeFirst = openPageOn(groupSlot, 5);
  const late = dispatch(getGroupDetails(5));
  const closeOther = openPageOn(groupSlot, '6');
  expect(shownBy(6).groupDetailsLoading).toBe(false);
  await late;
  expect(shownBy(6).groupDetails).toEqual({});
  expect(shownBy(5)).toMatchObject({ groupDetails: { group_id: 5 }, groupDetailsLoading: false });
  await dispatch(getGroupDetails(6));
  expect(onTop()).toBe(6);

  const closeSecond = openPageOn(groupSlot, 5);
  expect(onTop()).toBe(5);
  closeSecond();
  closeOther();
  expect(shownBy(5).groupDetails).toMatchObject({ group_id: 5 });
  expect(groupSlot.has(6)).toBe(false);
  closeFirst();
  expect(shownBy(5).groupDetails).toEqual({});
  expect(getState().groups).toEqual(defaults);
});

test('a copy follows what concerns everybody, and not what concerns another subject', async () => {
  for (const groupID of [5, 6]) {
    openPageOn(groupSlot, groupID);
    await dispatch(getGroupMembers(groupID));
  }
  await dispatch(addGroupAdmin({ group_id: 6, user_id: 2 }));
  dispatch({ type: USER_BLOCKED, payload: 3 });
  expect(shownBy(5).otherMembers).toEqual([{ user_id: 2 }]);
  expect(shownBy(6).otherMembers).toEqual([{ user_id: 2, is_admin: true }]);
});
