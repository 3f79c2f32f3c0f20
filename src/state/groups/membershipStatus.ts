import type { GroupDetails } from './records';

export type GroupToJoin = Pick<
  GroupDetails,
  'group_id' | 'is_group_private' | 'is_user_admin' | 'is_user_member' | 'is_user_pending'
>;

export type MembershipStatus = 'member' | 'pending' | 'mayAsk' | 'mayJoin';

/**
 * The user's membership status in a group. Null for a non-member admin, who can't join or leave.
 */
export function membershipStatusIn(group: GroupToJoin): MembershipStatus | null {
  if (group.is_user_member) return 'member';
  if (group.is_user_admin) return null;
  // A join request from when the group was private no longer needs approval.
  if (!group.is_group_private) return 'mayJoin';
  return group.is_user_pending ? 'pending' : 'mayAsk';
}

/** The fields to set on a group's records once the server has accepted each action. */
export const membershipAfter = {
  joining: { is_user_member: true },
  asking: { is_user_pending: true },
  leaving: { is_user_member: false, is_user_admin: false, is_user_pending: false },
} as const;
