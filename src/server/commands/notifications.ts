import { getState } from '@/core/store';
import type { NotificationsMetaData } from '../caches/records';
import { putSlice, removeFromList } from '../caches/slices';
import { idPage } from './answers';
import { command } from './command';

const pageSize = 10;

const byID = (notificationID: number) => ({ item_id: notificationID });

/** Fetches the ids for all pages that have been loaded so far. */
export const getNotificationIDsList = command('get_notification_ids_list', {
  fields: () => ({
    result_count: pageSize * (getState().notificationsMetaData.pageCount || 1),
  }),
  answer: idPage('notification_ids'),
});

export const updateLastUnreadNotificationID = command('update_last_unread_notification_id', {
  fields: byID,
  alwaysAnswered: true,
});

export const resetBadgeCount = command('reset_badge_count');

const changeMetaData = (changes: Partial<NotificationsMetaData>) =>
  putSlice('notificationsMetaData', { ...getState().notificationsMetaData, ...changes });

/** Resets the notifications to their first page, on each new connection. */
export function resetNotificationsReduxState(): void {
  const { notificationsMetaData, notificationsIDCache } = getState();
  const { lastUnreadNotificationID, lastSeenNotificationID } = notificationsMetaData;
  changeMetaData({
    pageCount: 1,
    lastPage: false,
    lastSeenNotificationID: lastUnreadNotificationID || lastSeenNotificationID,
  });
  putSlice('notificationsIDCache', notificationsIDCache.slice(0, pageSize));
}

/** Marks all notifications as read, up to the newest cached one. */
export function updateLastReadNotificationID(): void {
  const [newest] = getState().notificationsIDCache;
  if (newest === undefined) return;
  changeMetaData({ unreadNotifications: 0, lastUnreadNotificationID: newest });
  updateLastUnreadNotificationID(newest);
}

export const updateNotificationScreenOpen = (isOpen: boolean) =>
  changeMetaData({ notificationScreenOpen: isOpen });

// Not used by the app yet.

export const deleteNotificationWithID = command('delete_notification_with_id', {
  offlineAlert: true,
  fields: byID,
  optimisticUpdate: (notificationID) => removeFromList('notificationsIDCache', notificationID),
});

export const markAllNotificationsUnreadOrWithID = command(
  'mark_all_notifications_unread_or_with_id',
  {
    fields: (notificationID: number | null = null) => ({ item_id: notificationID }),
    alwaysAnswered: true,
  },
);
