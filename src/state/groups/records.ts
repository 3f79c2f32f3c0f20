import type { idArrayTypes } from '@/core/constants/server';
import type { FeedItemRecord } from '@/server/caches/entityRecords';
import type { UserDetails } from '../user/records';

/** Ids out of links are text. */
export type ID = number | string;

export interface InGroup {
  group_id: ID;
}

/** Somebody in a group, or to be asked into it. */
export interface PersonInGroup extends InGroup {
  user_id: number;
}

/** What the user has written about a group. */
export interface GroupTexts extends InGroup {
  updated_group_name: string;
  updated_group_description: string;
  updated_long_description: string | null;
}

/** A group as its own pages know it. */
export interface GroupDetails extends GroupMembership {
  /** The group's rules. */
  long_description?: string | null;
  is_user_admin?: boolean;
  is_user_member?: boolean;
  /** The user has asked to join. */
  is_user_pending?: boolean;
}

/** A group that somebody belongs to. */
export interface GroupMembership {
  group_id: number;
  name?: string;
  description?: string;
  group_photo?: string;
  /** Whoever wants to join has to ask, and only members see the posts. */
  is_group_private?: boolean;
  member_count?: number;
  /** Pictures of a few members. */
  member_pictures?: string[];
}

export interface GroupMember extends Omit<UserDetails, 'is_following'> {
  /** Null for the user, who can't follow themselves. */
  is_following?: boolean | null;
  is_admin?: boolean;
  /** Only in the list of friends to invite. */
  is_already_invited?: boolean;
}

/** The episode or the show that goes with a post that is being written on a group's page. */
export interface GroupPostAttachment {
  itemID: number;
  itemType: typeof idArrayTypes.episode | typeof idArrayTypes.podcast;
  episodeTitle?: string | null;
  podcastTitle?: string;
  image?: string;
  description?: string;
  artist?: string | null;
  title?: string;
}

export interface GroupFeedItem extends FeedItemRecord {
  group_data?: { is_pinned?: boolean };
}
