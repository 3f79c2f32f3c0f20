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
import { doing, done, firstIds, recordsForIds } from '../forms.ts';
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
  /** All of them without an id. */
  mark_all_notifications_unread_or_with_id: doing((call) => {
    const id = numberOf(call, 'item_id');
    markRead(Number.isNaN(id) ? notificationsOf(call) : [findNotification(call, id)]);
  }),
  /** The client knows of everything up to this one. */
  update_last_unread_notification_id(call) {
    const last = findNotification(call, numberOf(call, 'item_id'));
    for (const one of notificationsOf(call)) if (one.at <= last.at) one.isKnown = true;
    return { item_id: last.id };
  },
  /** The badge is that of pushes, of which none leaves this service. */
  reset_badge_count: () => done,
} as const satisfies Commands;
