import { getState } from '@/core/store';
import type { NotificationsMetaData } from '../caches/records';
import { putSlice } from '../caches/slices';
import { updateLastUnreadNotificationID } from './notifications';

/** How many notification ids are kept across a reconnect. */
const firstPage = 10;

const changeMetaData = (changes: Partial<NotificationsMetaData>) =>
  putSlice('notificationsMetaData', { ...getState().notificationsMetaData, ...changes });

/** Resets the notifications to their first page. */
export function resetNotificationsReduxState(): void {
  const { notificationsMetaData, notificationsIDCache } = getState();
  const { lastUnreadNotificationID, lastSeenNotificationID } = notificationsMetaData;
  changeMetaData({
    pageCount: 1,
    lastPage: false,
    lastSeenNotificationID: lastUnreadNotificationID || lastSeenNotificationID,
  });
  putSlice('notificationsIDCache', notificationsIDCache.slice(0, firstPage));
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
