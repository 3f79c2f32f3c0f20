import { getState } from '@/core/store';
import { removeFromList } from '../caches/slices';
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
