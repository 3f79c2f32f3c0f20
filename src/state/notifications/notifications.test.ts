import '@/testing/phone';
import Toast from 'react-native-toast-message';
import { getIsRatedForPopup, setIsRatedForPopup } from '@/core/appState/requests';
import { dispatch, getState } from '@/core/store';
import { phone } from '@/testing/phone';
import { delayResponses, pathsOf, refusal, serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { putSlices, resetStore } from '@/testing/store';
import { reloadUserGroups } from '../groups/groupLoaders';
import * as notifications from './NotificationActionCreators';

const slice = () => getState().notifications;
const entries = (...ids: number[]) =>
  ids.map((notification_id) => ({
    notification_id,
    notification_title: [],
    notification_text: [],
  }));
const persons = (...ids: number[]) => ids.map((user_id) => ({ user_id }));
const toast = jest.spyOn(Toast, 'show');

withSignedInUser();
beforeEach(() => {
  toast.mockReset();
});

test('a request that the user didn’t make is refused without a toast', async () => {
  globalThis.fetch = async () => new Response(JSON.stringify(refusal.body));
  const requests = [
    getIsRatedForPopup(),
    setIsRatedForPopup(),
    notifications.getNumberOfAlerts(),
    notifications.getNotificationTypeCount(),
    notifications.setNotificationsToRead('main'),
    notifications.notifyUsersWhenIjoin([8]),
    reloadUserGroups(),
  ];
  for (const request of requests) expect(await dispatch(request)).toMatchObject({ ok: false });
  expect(toast).not.toHaveBeenCalled();
});

test('each screen has a list of its own', async () => {
  const path = 'v2/notifications/v3-return-all-notifications';
  const received = serve({ [path]: { body: { today: entries(1) } } });
  await dispatch(notifications.getMainNotifications());
  await dispatch(notifications.getGroupNotifications(40));
  await dispatch(notifications.getEpisodeNotifications());
  expect(received.map((request) => request.path.replace(path, ''))).toEqual([
    '?limit=20&screen=main',
    '?limit=40&screen=group',
    '?limit=20&screen=new_episodes',
  ]);
  expect(slice()).toMatchObject({
    mainNotificationsObject: { today: entries(1) },
    groupNotificationsObject: { today: entries(1) },
    episodeNotificationsObject: { today: entries(1) },
    loadingGroupNotifications: false,
  });
});

const before = () => ({
  ...slice(),
  groupNotificationsObject: { today: entries(1, 2, 3), older: entries(4) },
  followRequestsArray: persons(1, 2, 3),
  pendingGroupMemberRequests: [
    { group_id: 5, pending_members: persons(1, 2) },
    { group_id: 6, pending_members: persons(1) },
  ],
});

/** Two of each list at once, so that one comes back while the other is away. */
const removals = () =>
  Promise.all(
    [
      notifications.deleteNotification(1, 'today', 'group'),
      notifications.deleteNotification(2, 'today', 'group'),
      notifications.handleFollowRequest(2, true),
      notifications.handleFollowRequest(3, false),
      notifications.acceptOrRejectJoinGroupRequest({
        group_id: 5,
        user_id: 1,
        accept_request: true,
      }),
      notifications.acceptOrRejectJoinGroupRequest({
        group_id: 5,
        user_id: 2,
        accept_request: false,
      }),
    ].map(dispatch),
  );

const removalPaths = [
  'v2/notifications/delete-notification',
  'v2/notifications/action-follow-request',
  'v2/groups/accept-or-reject-join-request',
];

test('answered requests and deleted notifications leave their lists optimistically', async () => {
  putSlices({ notifications: before() });
  const received = serve(Object.fromEntries(removalPaths.map((path) => [path, {}])));
  const answered = removals();
  const shown = {
    groupNotificationsObject: { today: entries(3), older: entries(4) },
    followRequestsArray: persons(1),
    pendingGroupMemberRequests: [
      { group_id: 5, pending_members: [] },
      { group_id: 6, pending_members: persons(1) },
    ],
  };
  expect(slice()).toMatchObject(shown);
  await answered;
  expect(slice()).toMatchObject(shown);
  expect(received.map(({ path, body }) => `${path} ${body ?? ''}`)).toEqual(
    expect.arrayContaining([
      'v2/notifications/delete-notification?notificationId=1 ',
      'v2/notifications/action-follow-request {"requesting_user_id":2,"accept_request":true}',
      'v2/groups/accept-or-reject-join-request {"group_id":5,"user_id":2,"accept_request":false}',
    ]),
  );
});

const listsOf = (held: Partial<ReturnType<typeof slice>>) => ({
  'v2/notifications/v3-return-all-notifications': { body: held.groupNotificationsObject },
  'v2/notifications/follow-requests': { body: held.followRequestsArray },
  'v2/notifications/pending-group-members': { body: held.pendingGroupMemberRequests },
});

test.each([
  ['refused', refusal, { toasts: 6, alerts: 0 }],
  ['offline', 'unreachable', { toasts: 0, alerts: 1 }],
] as const)('and come back to their places: %s', async (how, answer, said) => {
  putSlices({ notifications: before() });
  phone.isOnline = how !== 'offline';
  serve({
    ...listsOf(before()),
    ...Object.fromEntries(removalPaths.map((path) => [path, answer])),
  });
  await removals();
  expect(slice()).toEqual(before());
  expect({ toasts: toast.mock.calls.length, alerts: phone.alerts.length }).toEqual(said);
});

test('what was answered or deleted elsewhere doesn’t come back after the refusal', async () => {
  putSlices({ notifications: before() });
  const left = {
    groupNotificationsObject: { older: entries(4) },
    followRequestsArray: persons(1),
    pendingGroupMemberRequests: [
      { group_id: 5, pending_members: [] },
      { group_id: 6, pending_members: persons(1) },
    ],
  };
  const received = serve({
    ...listsOf(left),
    ...Object.fromEntries(removalPaths.map((path) => [path, refusal])),
  });
  const load = dispatch(notifications.getGroupNotifications());
  await removals();
  expect(slice()).toMatchObject(left);
  // Only for the answered requests: the answer may have been the opposite one.
  expect(toast).toHaveBeenCalledTimes(4);
  expect(await load).toMatchObject({ ok: true });
  expect(received.map(({ path }) => path)).toContain(
    'v2/notifications/v3-return-all-notifications?limit=22&screen=group',
  );
});

test('answers to follow requests don’t reach whoever signs in next', async () => {
  putSlices({ notifications: before() });
  serve({
    'v2/notifications/action-follow-request': () => {
      resetStore();
      return 'unreachable';
    },
  });
  await dispatch(notifications.handleFollowRequest(2, true));
  expect(slice().followRequestsArray).toEqual([]);
});

test('reading a screen brings the counts up to date', async () => {
  const received = serve({
    'v2/notifications/set-notifications-read': {},
    'v2/notifications/unread-breakdown-count': { body: { follow_request: 2 } },
    'v2/notifications/unread-notification-count': { body: { unread_count: '7' } },
  });
  await dispatch(notifications.setNotificationsToRead('group'));
  await new Promise((resolve) => setTimeout(resolve));
  expect(pathsOf(received)).toHaveLength(3);
  expect(slice()).toMatchObject({
    notificationTypeObject: { follow_request: 2 },
    numberOfAlerts: 7,
  });
});

test('the latest episodes: what was unread stays marked while the list grows', async () => {
  const path = 'v2/notifications/updated-podcast-notifications';
  const episode = (notification_id: number, unread: boolean) => ({ notification_id, unread });
  serve({ [path]: { body: [episode(1, true), episode(2, false)] } });
  await dispatch(notifications.getEpisodes());
  const received = serve({
    [path]: { body: [episode(1, false), episode(2, true), episode(3, false)] },
  });
  await dispatch(notifications.getMoreEpisodes());
  expect(received[0]?.path).toBe(`${path}?limit=40`);
  expect(slice()).toMatchObject({
    episodesLimit: 40,
    episodesUnreadDictionary: { 1: true, 2: true, 3: false },
  });

  const late = dispatch(notifications.getMoreEpisodes());
  dispatch(notifications.clearLatestEpisodes());
  await late;
  expect(slice()).toMatchObject({ episodesArray: [], loadingMoreEpisodes: false });

  await dispatch(notifications.refreshEpisodes());
  expect(slice()).toMatchObject({ refreshingEpisodes: false, episodesLimit: 20 });
});

test('a reload that was under way brings back no removed row', async () => {
  putSlices({ notifications: before() });
  serve({
    ...listsOf(before()),
    'v2/notifications/delete-notification': {},
    'v2/notifications/action-follow-request': {},
    'v2/groups/accept-or-reject-join-request': {},
  });
  const held = ['return-all', 'follow-requests', 'pending-group'].map(delayResponses);
  const reloads = [
    dispatch(notifications.getGroupNotifications()),
    dispatch(notifications.getFollowRequests()),
    dispatch(notifications.getGroupPendingRequests()),
  ];
  await dispatch(notifications.deleteNotification(2, 'today', 'group'));
  await dispatch(notifications.handleFollowRequest(2, true));
  const refused = { group_id: 5, user_id: 2, accept_request: false };
  await dispatch(notifications.acceptOrRejectJoinGroupRequest(refused));
  for (const release of held) release();
  await Promise.all(reloads);

  expect(slice().groupNotificationsObject.today).toEqual(entries(1, 3));
  expect(slice().followRequestsArray).toEqual(persons(1, 3));
  expect(slice().pendingGroupMemberRequests[0]?.pending_members).toEqual(persons(1));
});
