import '@/testing/phone';
import { getField } from '@/core/records/getField';
import { dispatch, getState } from '@/core/store';
import { joinNetwork } from '@/testing/joined';
import { resetPhone } from '@/testing/phone';
import { delayResponses, refusal, serve } from '@/testing/service';
import { openPageOn } from '@/testing/slots';
import { putSlices, resetStore, signIn } from '@/testing/store';
import { groupSlot } from '../slots';
import * as groups from './GroupsActionCreators';
import type { GroupsSlice } from './groupsReducer';

let closePage: () => void;
const slice = () => groupSlot.seenBy(5).groups;
/** Stores a deep copy, so that the test's expected values can't change with the slice. */
const hold = (held: Partial<GroupsSlice>) =>
  putSlices({ groups: { ...slice(), ...JSON.parse(JSON.stringify(held)) } });

const flags = ['loading', 'isJoiningOrUnjoining'];
const isBusy = () =>
  Object.entries(slice()).some(
    ([key, value]) => value === true && (key.endsWith('Loading') || flags.includes(key)),
  );

/** Waits until the follow-up requests of a response have ended. */
async function settled(): Promise<void> {
  do await new Promise((resolve) => setTimeout(resolve));
  while (isBusy());
}

const inGroup = { group_id: 5 };
const omar = { ...inGroup, user_id: 2 };

beforeEach(() => {
  resetPhone();
  resetStore();
  signIn();
  closePage = openPageOn(groupSlot, 5);
});

const texts = { ...inGroup, name: 'Night Owls', description: 'Late shows', long_description: null };
const answered = { ...omar, accept_request: true };
const details = 'groups/details?groupId=5';
const admins = 'groups/get-group-admins?groupId=5';
const members = 'groups/get-group-members?groupId=5';
const ownGroups = 'groups/get-user-group-membership?user_id=7';

test.each([
  ['groups/join-a-group', inGroup, groups.joinAGroup(inGroup), [details, ownGroups], []],
  ['groups/join-a-group', inGroup, groups.joinAGroup(inGroup, true), [], []],
  ['groups/leave-group', inGroup, groups.leaveGroup(inGroup), [details, ownGroups], [admins]],
  ['groups/delete-group', inGroup, groups.deleteGroup(inGroup), [], []],
  ['notifications/invite-to-join', omar, groups.inviteToJoin(omar), [], []],
  ['groups/add-group-admin', omar, groups.addGroupAdmin(omar), [admins], [members, admins]],
  ['groups/demote-user', omar, groups.demoteAdmin(omar, false), [], [members, admins]],
  [
    'groups/accept-or-reject-join-request',
    answered,
    groups.acceptOrRejectJoinRequest(answered),
    [members, ownGroups],
    [members],
  ],
])('%s, and what is loaded after it or a refusal', async (path, body, act, after, instead) => {
  const received = serve({ [`v2/${path}`]: {} });
  expect(await dispatch(act)).toMatchObject({ ok: true });
  await settled();
  expect(JSON.parse(String(received[0]?.body))).toEqual(body);
  expect(received.map((request) => request.path.slice(3))).toEqual([path, ...after]);

  const refused = serve({ [`v2/${path}`]: refusal });
  expect(await dispatch(act)).toMatchObject({ ok: false, message: 'Not today.' });
  await settled();
  expect(refused.map((request) => request.path.slice(3))).toEqual([path, details, ...instead]);
});

test.each([
  ['joining', groups.joinAGroup(inGroup), { is_user_member: true }],
  ['asking to join', groups.joinAGroup(inGroup, true), { is_user_pending: true }],
  [
    'leaving',
    groups.leaveGroup(inGroup),
    { is_user_member: false, is_user_admin: false, is_user_pending: false },
  ],
  [
    'new texts',
    groups.updateGroupDetails(texts),
    { name: 'Night Owls', description: 'Late shows', long_description: null },
  ],
  [
    'another privacy',
    groups.changeGroupVisibility({ ...inGroup, is_private: true }),
    { is_group_private: true },
  ],
])('%s changes the group that is open, and no other', async (_, act, change) => {
  const answer = { body: {} };
  serve({
    'v2/groups/details': () => ({ body: slice().groupDetails }),
    'v2/groups/join-a-group': answer,
    'v2/groups/leave-group': answer,
    'v2/groups/update-group-details': answer,
    'v2/groups/change-group-visibility': answer,
  });
  for (const group_id of [6, 5]) {
    const held = { group_id, name: 'Night Listeners' };
    hold({ groupDetails: held });
    await dispatch(act);
    expect(slice().groupDetails).toEqual(group_id === 5 ? { ...held, ...change } : held);
    await settled();
  }
});

test('new texts show at once, and go out with those that somebody else has changed', async () => {
  const update = 'v2/groups/update-group-details';
  const server = {
    group_id: 5,
    name: 'Night Listeners',
    description: 'New',
    long_description: 'B',
  };
  hold({ groupDetails: { ...server, description: 'Old' } });
  const received = serve({ 'v2/groups/details': { body: server }, [update]: {} });
  const end = dispatch(groups.updateGroupDetails({ ...inGroup, name: 'Night Owls' }));
  expect(slice()).toMatchObject({
    groupDetails: { name: 'Night Owls' },
    groupDetailsLoading: false,
  });
  // The editor is opened and left once more, before the first response.
  dispatch(groups.updateGroupDetails({ ...inGroup, long_description: 'Whisper.' }));
  closePage();
  expect(await end).toMatchObject({ ok: true });
  expect(JSON.parse(String(received.findLast(({ path }) => path === update)?.body))).toEqual({
    group_id: 5,
    updated_group_name: 'Night Owls',
    updated_group_description: 'New',
    updated_long_description: 'Whisper.',
  });
});

test('only a refused action, with a refused load after it, empties the pages of a group', async () => {
  const held = { group_id: 5, name: 'Owls' };
  hold({ groupDetails: held });
  const answers = [refusal, refusal, refusal, { body: held }];
  serve({
    'v2/groups/details': () => answers.shift() ?? refusal,
    'v2/groups/update-group-details': {},
    'v2/groups/join-a-group': {},
    'v2/groups/leave-group': refusal,
  });
  await dispatch(groups.getGroupDetails(5));
  await dispatch(groups.joinAGroup(inGroup));
  const save = groups.updateGroupDetails({ ...inGroup, name: 'Night Owls' });
  expect(await dispatch(save)).toMatchObject({ ok: false });
  await settled();
  expect(slice().groupDetails).toEqual(held);

  for (const act of [groups.leaveGroup(inGroup), save]) {
    hold({ groupDetails: held });
    await dispatch(act);
    await settled();
    expect(slice().groupDetails).toEqual({});
  }
});

test('a group that was left or deleted is no longer among the own groups', async () => {
  serve({ 'v2/groups/delete-group': {} });
  hold({ userGroupMembership: [4, 5].map((group_id) => ({ group_id, member_pictures: [] })) });
  await dispatch(groups.deleteGroup(inGroup));
  expect(slice().userGroupMembership).toMatchObject([{ group_id: 4 }]);
});

test('a slow response from before a group was left doesn’t bring it back', async () => {
  const path = 'v2/groups/get-user-group-membership';
  serve({ [path]: { body: [{ group_id: 5 }] } });
  const release = delayResponses(path);
  const early = dispatch(groups.reloadUserGroupsSilently());
  await new Promise(setImmediate);
  serve({ [path]: { body: [] }, 'v2/groups/leave-group': {} });
  await dispatch(groups.leaveGroup(inGroup));
  await settled();
  release();
  await early;
  expect(slice().userGroupMembership).toEqual([]);
});

test.each([
  ['an invitation', groups.inviteToJoin(omar), 'friendsToInviteList', 'is_already_invited', true],
  ['a promotion', groups.addGroupAdmin(omar), 'otherMembers', 'is_admin', true],
  ['a demotion', groups.demoteAdmin(omar), 'otherMembers', 'is_admin', false],
] as const)('%s shows at once, and a refusal takes it back', async (_, act, list, flag, is) => {
  const before = [{ user_id: 2, [flag]: !is }, { user_id: 3 }];
  hold({ [list]: before });
  serve({
    'v2/notifications/invite-to-join': refusal,
    'v2/groups/add-group-admin': 'unreachable',
    'v2/groups/demote-user': refusal,
  });
  const end = dispatch(act);
  expect(slice()[list]).toEqual([{ user_id: 2, [flag]: is }, { user_id: 3 }]);
  await end;
  expect(slice()[list]).toEqual(before);
});

test('the privacy is changed once, however often its switch is pressed', async () => {
  hold({ groupDetails: { group_id: 5, is_group_private: false } });
  const received = serve({ 'v2/groups/change-group-visibility': {} });
  const press = () => dispatch(groups.changeGroupVisibility({ ...inGroup, is_private: true }));
  await Promise.all([press(), press()]);
  expect(received).toHaveLength(1);
  expect(slice().groupDetails.is_group_private).toBe(true);

  // The group was reloaded meanwhile, and is already private when the response arrives.
  await press();
  expect(received).toHaveLength(2);
  expect(slice().groupDetails.is_group_private).toBe(true);
});

test.each([
  ['privacy', groups.changeGroupVisibility({ ...inGroup, is_private: false })],
  ['texts', groups.updateGroupDetails({ ...inGroup, description: 'New' })],
])('after a lost change of its %s, a group is what it is on the server', async (_, act) => {
  const server = { group_id: 5, name: 'Night Owls', is_group_private: false };
  hold({ groupDetails: { ...server, name: 'Owls', is_group_private: true } });
  const answers = [{ body: server }];
  serve({ 'v2/groups/details': () => answers.shift() ?? 'unreachable' });
  await dispatch(act);
  await settled();
  expect(slice().groupDetails).toMatchObject({ name: 'Night Owls', is_group_private: false });
  expect(getState().unsentProtections).toEqual([]);
});

test('a group that becomes public shows whoever had requested to join', async () => {
  const received = serve({ 'v2/groups/change-group-visibility': {} });
  const change = (is_private: boolean) =>
    dispatch(groups.changeGroupVisibility({ ...inGroup, is_private }));
  await change(true);
  await settled();
  expect(received.splice(0)).toHaveLength(1);
  await change(false);
  await settled();
  expect(received.slice(1).map(({ path }) => path.slice(3))).toEqual([members, ownGroups]);
});

test('once another group is opened, nothing of the one before gets in its way', async () => {
  const answers = [{ body: { group_id: 5 } }, refusal];
  const received = serve({
    'v2/groups/details': () => answers.shift() ?? refusal,
    'v2/groups/leave-group': {},
  });
  const late = dispatch(groups.getGroupDetails(5));
  closePage();
  openPageOn(groupSlot, 6);
  await Promise.all([
    late,
    dispatch(groups.leaveGroup(inGroup)),
    // An id from a link is a string.
    dispatch(groups.getGroupDetails('6')),
  ]);
  await settled();
  expect(groupSlot.seenBy(6).groups.groupDetails).toEqual({});
  expect(received.map(({ path }) => path.slice(3))).toEqual([
    details,
    'groups/leave-group',
    'groups/details?groupId=6',
    ownGroups,
  ]);
});

test('answers that come after the pages of a group have closed fill nothing', async () => {
  const people = [{ user_id: 2 }];
  serve({
    'v2/groups/details': { body: { group_id: 5 } },
    'v2/groups/get-group-members': { body: { group_members: people } },
    'v2/groups/get-group-admins': { body: people },
    'v2/groups/friends-not-in-group': { body: { friend_objs: people } },
  });
  const late = Promise.all([
    dispatch(groups.getGroupDetails(5)),
    dispatch(groups.getGroupMembers(5)),
    dispatch(groups.getGroupAdmins(5)),
    dispatch(groups.getFriendsNotInGroup(5)),
  ]);
  closePage();
  await late;
  const { groupDetails, otherMembers, currentGroupAdmins, friendsToInviteList } = slice();
  expect([groupDetails, otherMembers, currentGroupAdmins, friendsToInviteList]).toEqual([
    {},
    [],
    [],
    [],
  ]);
  expect(isBusy()).toBe(false);
});

test('a new group is announced once its details are under way', async () => {
  const received = serve({ 'v2/groups/create-new-group': { body: { group_id: 9 } } });
  openPageOn(groupSlot, 9);
  const onCreated = jest.fn(() =>
    expect(groupSlot.seenBy(9).groups.groupDetailsLoading).toBe(true),
  );
  await dispatch(groups.createGroup({ name: 'Owls', description: 'Late' }, onCreated));
  expect(onCreated).toHaveBeenCalledTimes(1);
  expect(slice()).toMatchObject({ currentGroupID: 9, loading: false });
  await settled();
  expect(received.at(-1)?.path).toBe('v2/groups/details?groupId=9');
});

test('a new group whose response was lost is found, also if the server has trimmed its texts', async () => {
  serve({
    'v2/groups/create-new-group': 'unreachable',
    'v2/groups/get-user-group-membership': {
      body: [{ group_id: 9, name: 'Owls', description: 'Late' }],
    },
  });
  const creation = groups.createGroup({ name: 'Owls ', description: ' Late' });
  expect(await dispatch(creation)).toMatchObject({ ok: true, body: { group_id: 9 } });
});

test('a picture goes up as a form; one that can’t be read is a failure', async () => {
  const path = 'v2/groups/upload-group-photo';
  const received = serve({ [path]: {} });
  const service = globalThis.fetch;
  globalThis.fetch = async (address, request) =>
    address === 'file:///owl.jpg' ? new Response('an owl') : service(address, request);

  await dispatch(groups.uploadGroupPhoto(5, { path: 'file:///owl.jpg', mime: 'image/jpeg' }));
  await settled();
  const [upload] = received;
  expect(upload?.path).toBe(`${path}?groupId=5`);
  expect(upload?.headers).not.toHaveProperty('Content-Type');
  const picture = getField<File>(upload, 'body.imageFile');
  expect([picture.name, picture.type]).toEqual(['groupImage', 'image/jpeg']);

  const gone = groups.uploadGroupPhoto(5, { path: 'file:///gone.jpg', mime: 'image/jpeg' });
  expect(await dispatch(gone)).toEqual({ ok: false });
  expect(slice().uploadGroupPhotoLoading).toBe(false);
});

test('the posts of a group: pinned ones first, and a rejected pin reloads the feed', async () => {
  const socket = await joinNetwork();
  const post = (id: number, is_pinned?: boolean) => ({ id, group_data: { is_pinned } });
  const order = () => slice().groupFeedList.map(({ id }) => id);
  const answer = async (...given: Parameters<typeof socket.answer>) => {
    socket.answer(...given);
    await new Promise(setImmediate);
  };

  dispatch(groups.getGroupFeedList(5, 2));
  expect(socket.sent[0]).toMatchObject({ feed_type: 'group', group_id: 5, result_count: 6 });
  await answer('get_feed_ids', { feed_ids: [1, 2, 3, 4], last_page: true });
  const feed_items = [post(1), post(2, true), post(3), post(4, true)];
  await answer('get_feed_items_for_ids', { feed_items });
  expect(order()).toEqual([2, 4, 3, 1]);
  expect(slice()).toMatchObject({ groupFeedLoading: false, feedEndReached: true });

  serve({ 'v2/groups/pin-unpin-post': refusal });
  const refused = dispatch(groups.pinUnpinPost(5, 1, true, 2));
  expect(order()).toEqual([1, 2, 4, 3]);
  await refused;
  await answer('get_feed_ids', { feed_ids: [1, 2, 3, 4] });
  await answer('get_feed_items_for_ids', { feed_items });
  expect(order()).toEqual([2, 4, 3, 1]);

  dispatch(groups.getGroupFeedList(5, 2, true));
  await answer('get_feed_ids', { feed_ids: [] });
  expect(slice()).toMatchObject({ groupFeedLoading: false, feedRefreshLoading: false });
});
