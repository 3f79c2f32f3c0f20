import {
  deleteNotification,
  findNotification,
  markRead,
  notificationsOf,
  unreadOf,
} from '../../acts/notifications.ts';
import { idOf } from '../../collections.ts';
import { followerIds } from '../../world/relations.ts';
import { type Commands, numberOf } from '../call.ts';
import { actionHandler, done, firstIds, recordsForIds } from '../forms.ts';
import { notificationRecord } from '../records/notifications.ts';

export const notificationCommands = {
  get_notification_ids_list(call) {
    const notifications = notificationsOf(call);
    return {
      message_id: 21,
      ...firstIds(call, 'notification_ids', notifications.map(idOf)),
      notifications_count: unreadOf(call).filter(({ isKnown }) => !isKnown).length,
      follow_Request_count: followerIds(call.world, call.me.id, false).length,
    };
  },
  get_notifications_for_ids: recordsForIds(
    'notifications',
    (call, ids) => notificationsOf(call).filter(({ id }) => ids.includes(id)),
    notificationRecord,
    22,
  ),
  delete_notification_with_id(call) {
    deleteNotification(call, numberOf(call, 'item_id'));
    return done;
  },
  /** Marks one notification as read, or all of them if no id is sent. */
  mark_all_notifications_unread_or_with_id: actionHandler((call) => {
    const id = numberOf(call, 'item_id');
    markRead(Number.isNaN(id) ? notificationsOf(call) : [findNotification(call, id)]);
  }),
  /**
   * Marks the notifications up to this one as known to the client, so they no longer count as new.
   */
  update_last_unread_notification_id(call) {
    const last = findNotification(call, numberOf(call, 'item_id'));
    for (const one of notificationsOf(call)) if (one.at <= last.at) one.isKnown = true;
    return { item_id: last.id };
  },
  /** A no-op: the badge counts push notifications, and this service sends none. */
  reset_badge_count: () => done,
} as const satisfies Commands;
