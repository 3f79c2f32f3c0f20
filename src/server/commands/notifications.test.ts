import '@/testing/phone';
import { getState } from '@/core/store';
import { joinNetwork } from '@/testing/joined';
import { putSlices, resetStore } from '@/testing/store';
import { resetNotificationsReduxState, updateLastReadNotificationID } from './notifications';

test('what was read last is told to the server, and seen after the next join', async () => {
  resetStore();
  const socket = await joinNetwork();
  updateLastReadNotificationID();
  expect(socket.sent).toEqual([]);

  const ids = Array.from({ length: 25 }, (_, index) => 100 - index);
  const { notificationsMetaData } = getState();
  putSlices({
    notificationsIDCache: ids,
    notificationsMetaData: { ...notificationsMetaData, unreadNotifications: 3, pageCount: 3 },
  });
  updateLastReadNotificationID();
  expect(socket.sent).toMatchObject([
    { command: 'update_last_unread_notification_id', item_id: 100 },
  ]);

  resetNotificationsReduxState();
  expect(getState().notificationsIDCache).toEqual(ids.slice(0, 10));
  expect(getState().notificationsMetaData).toMatchObject({
    unreadNotifications: 0,
    lastSeenNotificationID: 100,
    pageCount: 1,
  });
});
