import type { idArrayTypes } from '@/core/constants/server';
import type { ID } from '@/core/records/ids';
import * as shape from '@/core/records/shapes';
import { userDetailsFields } from '../user/records';

export interface InGroup {
  group_id: ID;
}

/** A member of a group, or a person to invite to it. */
export interface PersonInGroup extends InGroup {
  user_id: number;
}

const requiredGroupFields = { group_id: shape.number };

const groupFields = {
  name: shape.text,
  description: shape.text,
  group_photo: shape.text,
  /** Joining needs approval, and only members see the posts. */
  is_group_private: shape.flag,
  member_count: shape.number,
  /** Pictures of a few members. */
  member_pictures: shape.list(shape.text),
};

/** A group in the list of a user's groups. */
export const groupMembership = shape.record(requiredGroupFields, groupFields);
export type GroupMembership = shape.Read<typeof groupMembership>;

/** A group with the fields that its own pages need. */
export const groupDetails = shape.record(requiredGroupFields, {
  ...groupFields,
  /** The group's rules; null when none were written. */
  long_description: shape.orNull(shape.text),
  is_user_admin: shape.flag,
  is_user_member: shape.flag,
  /** The user has requested to join. */
  is_user_pending: shape.flag,
});
export type GroupDetails = shape.Read<typeof groupDetails>;

/** The texts of a group that its admins edit. */
export type GroupTexts = Pick<GroupDetails, 'name' | 'description' | 'long_description'>;

export const groupMember = shape.record(
  { user_id: shape.number },
  {
    ...userDetailsFields,
    /** Null for the user, who can't follow themselves. */
    is_following: shape.orNull(shape.flag),
    is_admin: shape.flag,
    /** Only in the list of friends to invite. */
    is_already_invited: shape.flag,
  },
);
export type GroupMember = shape.Read<typeof groupMember>;

/** Whom the user has promoted, demoted or invited. */
export type PersonChange = Pick<GroupMember, 'user_id' | 'is_admin' | 'is_already_invited'>;

export const groupMembers = shape.record({
  pending_members: shape.listOrEmpty(groupMember),
  group_members: shape.requestedList(groupMember),
});
export type GroupMembers = shape.Read<typeof groupMembers>;

/** The episode or show attached to a post that is being written on a group's page. */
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
