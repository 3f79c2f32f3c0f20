import { notificationNavigationLocations } from '@/core/constants/notices';
import * as shape from '@/core/records/shapes';
import { userDetails } from '../user/records';

const textRun = shape.record(
  { text: shape.either(shape.text, shape.number) },
  { bold: shape.flag },
);
export type TextRun = shape.Read<typeof textRun>;

export const notificationListEntry = shape.record(
  {
    notification_id: shape.number,
    notification_title: shape.listOrEmpty(textRun),
    notification_text: shape.listOrEmpty(textRun),
  },
  {
    /** The target of a tap on the entry's image: only one of these three is set. */
    sender_id: shape.number,
    group_id: shape.number,
    episode_id: shape.number,
    image_url: shape.text,
    is_influencer: shape.flag,
    unread: shape.flag,
    /** Date and time, separated by a space. */
    created_date: shape.text,
    /** What the sender of a recommendation wrote. */
    recommend_text: shape.text,
    /** The target of a tap on the entry. */
    location: shape.oneOf(Object.values(notificationNavigationLocations)),
    location_id: shape.number,
    location_title: shape.text,
  },
);
export type NotificationListEntry = shape.Read<typeof notificationListEntry>;

const entries = shape.list(notificationListEntry);

/** Empty until the notifications have been loaded. */
export const notificationsByPeriod = shape.partial({
  today: entries,
  this_week: entries,
  older: entries,
});
export type NotificationsByPeriod = shape.Read<typeof notificationsByPeriod>;

export type NotificationTimePeriod = keyof NotificationsByPeriod;

/** The number of notifications of each kind, and whether any are unread. */
export const notificationBreakdown = shape.partial({
  updated_podcast: shape.number,
  updated_podcast_unread: shape.flag,
  group_notifications: shape.number,
  group_notifications_unread: shape.flag,
  follow_request: shape.number,
  follow_request_unread: shape.flag,
  group_join_request: shape.number,
  group_join_request_unread: shape.flag,
});
export type NotificationBreakdown = shape.Read<typeof notificationBreakdown>;

/** The pending join requests for one of the user's groups. */
export const groupJoinRequests = shape.record(
  { group_id: shape.number, pending_members: shape.listOrEmpty(userDetails) },
  { group_name: shape.text },
);
export type GroupJoinRequests = shape.Read<typeof groupJoinRequests>;
