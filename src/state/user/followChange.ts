import { followStatuses } from '@/core/constants/server';
import type { Relation } from '@/server/followEvents';

/** The user's new follow status towards `userID`, which is null for no user. */
export interface FollowChange {
  userID: number | null;
  followStatus: boolean | null;
  /** Whether a follow request is pending. Null for public profiles. */
  requestedStatus: boolean | null;
}

/** Converts a `FollowChange` to the fields of a REST user record. */
export function followFlags({ followStatus, requestedStatus }: Omit<FollowChange, 'userID'>) {
  // Some callers pass `followStatus: true` for a private profile whose request is still pending.
  const is_requesting = Boolean(requestedStatus);
  return { is_following: Boolean(followStatus) && !is_requesting, is_requesting };
}

interface FollowFlags {
  is_following: boolean;
  is_requesting: boolean;
}

/**
 * Converts the fields of a REST user record to the websocket's status. `flagsOf` is the inverse.
 */
export function statusOf({ is_following, is_requesting }: FollowFlags): Relation {
  if (is_following) return followStatuses.following;
  return is_requesting ? followStatuses.pending : followStatuses.notFollowing;
}

export const flagsOf = (status: Relation): FollowFlags => ({
  is_following: status === followStatuses.following,
  is_requesting: status === followStatuses.pending,
});
