import type { notificationNavigationLocations } from '@/core/constants/notices';
import type { ListedPerson } from '../user/records';

export interface TextRun {
  text: string;
  bold?: boolean;
}

export interface NotificationListEntry {
  notification_id: number;
  /** Where the entry's picture leads; the others are null. */
  sender_id?: number | null;
  group_id?: number | null;
  episode_id?: number | null;
  image_url?: string;
  is_influencer?: boolean;
  notification_title?: TextRun[];
  notification_text?: TextRun[];
  unread?: boolean;
  /** Date and time with a blank between them. */
  created_date?: string;
  /** What the sender of a recommendation wrote. */
  recommend_text?: string | null;
  /** Where a tap leads. */
  location?: (typeof notificationNavigationLocations)[keyof typeof notificationNavigationLocations];
  location_id?: number | null;
  location_title?: string | null;
}

export type NotificationTimePeriod = 'today' | 'this_week' | 'older';

export type NotificationsByPeriod = Partial<
  Record<NotificationTimePeriod, NotificationListEntry[]>
>;

type Kind = 'updated_podcast' | 'group_notifications' | 'follow_request' | 'group_join_request';

/** How many there are of each kind, and whether some are unread. */
export type NotificationBreakdown = Partial<
  Record<Kind, number> & Record<`${Kind}_unread`, boolean>
>;

/** Who asks to join one of the user's groups. */
export interface GroupJoinRequests {
  group_id: number;
  group_name?: string;
  pending_members: ListedPerson[];
}
