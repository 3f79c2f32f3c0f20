import '@/testing/phone';
import { dispatch, getState } from '@/core/store';
import type { Device } from '@/platform/device/types';
import { joinNetwork } from '@/testing/joined';
import { phone } from '@/testing/phone';
import { serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { DataCacheActions } from './caches/DataCacheActions';
import { putSlice } from './caches/slices';
import {
  resetPushNotificationsBadgeCount,
  setupPushNotifications,
  updateBackendPushNotificationData,
} from './pushNotifications';
import { disconnectWebsocket } from './socket/connection';

withSignedInUser();

const registration = 'register-push-device-id?device_id=her%3Aphone&device_type=android';

test.each([
  [true, [registration]],
  [false, []],
])('a push token comes while alerts are permitted: %s', async (permitted, paths) => {
  phone.permitsAlerts = permitted;
  const received = serve({ 'register-push-device-id': {} });
  putSlice('notificationToken', { token: 'old' });

  const isPermitted = new Promise((resolve) => setupPushNotifications(resolve));
  expect(getState().notificationToken).toEqual({ token: null });
  phone.push?.onRegister({ token: 'her:phone' });
  expect(await isPermitted).toBe(permitted);
  await new Promise((resolve) => setTimeout(resolve, 20));

  expect(getState().notificationToken).toEqual({ token: 'her:phone' });
  expect(received.map(({ path }) => path)).toEqual(paths);
});

test('the server learns what the system permits', async () => {
  const received = serve({ 'register-push-device-id': {} });
  putSlice('notificationToken', { token: 'her:phone' });
  for (const permitted of [true, false]) {
    phone.permitsAlerts = permitted;
    await updateBackendPushNotificationData();
  }
  expect(received.map(({ path }) => path)).toEqual([
    registration,
    `${registration}&unregister=true`,
  ]);
});

const data = { kind: 'follow_alert' };

test.each<[Device['system'], { foreground?: boolean; [field: string]: unknown }, unknown]>([
  ['ios', { foreground: false, data }, data],
  ['ios', { foreground: false }, null],
  ['ios', { foreground: true, data }, null],
  ['ios', { data }, null],
  ['android', { foreground: false, ...data }, { foreground: false, ...data }],
  ['android', { foreground: true, ...data }, null],
])('on %s, %j leaves %j', (system, notification, kept) => {
  phone.system = system;
  setupPushNotifications();
  phone.push?.onNotification(notification as { foreground: boolean });
  expect(getState().pushNotificationData).toEqual(kept);
});

test('the badge goes for everybody, the count of the server for a signed-in user', async () => {
  const socket = await joinNetwork();
  phone.badges.length = 0;
  const done = jest.fn();
  resetPushNotificationsBadgeCount(done);
  socket.answer('reset_badge_count');
  await new Promise(setImmediate);
  expect(done.mock.calls).toEqual([[true]]);
  dispatch(DataCacheActions.reduxDataPurged());
  resetPushNotificationsBadgeCount(done);
  expect(done).toHaveBeenCalledTimes(1);
  expect(phone.badges).toEqual([0, 0]);
});

test('returns without a connection queue nothing, because the join resets the count', async () => {
  await joinNetwork();
  disconnectWebsocket();
  for (const _return of [1, 2, 3]) resetPushNotificationsBadgeCount();
  const socket = await joinNetwork({ keepsSent: true });
  expect(socket.commands()).toEqual(['join_network', 'get_user_profile_info', 'reset_badge_count']);
});
