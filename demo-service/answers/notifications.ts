/*
 * Websocket commands for the caller's notifications: listing ids, loading records, deleting,
 * marking as read and resetting the badge. Clients first fetch the ids with the counts, then the
 * records for the ids they want. Both start from `notificationsOf`, so they see the same list.
 */
import {
  deleteNotification,
  findNotification,
  markRead,
  notificationsOf,
} from '../acts/notifications.ts';
import { followerIds } from '../world/relations.ts';
import { type Commands, firstIds, idOf, idsOf, numberOf } from './call.ts';
import { notificationRecord } from './records/notifications.ts';

export const notificationCommands = {
  get_notification_ids_list(call) {
    // Kept whole, because the unread count covers all notifications, even when `result_count`
    // shortens the ids.
    const notifications = notificationsOf(call);
    return {
      message_id: 21,
      ...firstIds(call, 'notification_ids', notifications.map(idOf)),
      notifications_count: notifications.filter(({ isUnread }) => isUnread).length,
      follow_Request_count: followerIds(call.world, call.me.id, false).length,
    };
  },
  get_notifications_for_ids(call) {
    const ids = idsOf(call, 'id_array');
    // Filters the caller's own list, so unknown ids drop out, and the records come in the list's
    // order, not in that of `id_array`.
    const notifications = notificationsOf(call).filter(({ id }) => ids.includes(id));
    return {
      message_id: 22,
      notifications: notifications.map((one) => notificationRecord(call, one)),
      id_array: ids,
    };
  },
  delete_notification_with_id(call) {
    deleteNotification(call, numberOf(call, 'item_id'));
    return { success: true };
  },
  /** All of them without an id. */
  mark_all_notifications_unread_or_with_id(call) {
    const id = numberOf(call, 'item_id');
    // Without a readable `item_id` the number is NaN, which selects the whole list.
    markRead(Number.isNaN(id) ? notificationsOf(call) : [findNotification(call, id)]);
    return { success: true };
  },
  /** The client has shown everything up to this one. */
  update_last_unread_notification_id(call) {
    const last = findNotification(call, numberOf(call, 'item_id'));
    // Compares times, not ids. The named notification is included, and so are others of the same
    // moment.
    markRead(notificationsOf(call).filter(({ at }) => at <= last.at));
    return { item_id: last.id };
  },
  reset_badge_count({ me }) {
    me.badgeCount = 0;
    return { success: true };
  },
} as const satisfies Commands;
