import type { GroupDetails } from './records';

export type GroupToJoin = Pick<
  GroupDetails,
  'group_id' | 'is_group_private' | 'is_user_admin' | 'is_user_member' | 'is_user_pending'
>;

export type Standing = 'member' | 'pending' | 'mayAsk' | 'mayJoin';

/** The one rule of membership. An admin who is no member has nothing to join or to leave. */
export function standingIn(group: GroupToJoin): Standing | null {
  if (group.is_user_member) return 'member';
  if (group.is_user_admin) return null;
  // A request from the time when the group was private needs no answer any more.
  if (!group.is_group_private) return 'mayJoin';
  return group.is_user_pending ? 'pending' : 'mayAsk';
}

/** What the records of a group say after the server has agreed. */
export const membershipAfter = {
  joining: { is_user_member: true },
  asking: { is_user_pending: true },
  leaving: { is_user_member: false, is_user_admin: false, is_user_pending: false },
} as const;
