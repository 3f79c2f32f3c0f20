import { followStatuses } from '@/core/constants/server';
import type { Relation } from '@/server/followNews';

/** How the user now stands to somebody, or to nobody. */
export interface FollowChange {
  userID: number | null;
  followStatus: boolean | null;
  /** Asked of private profiles only, null for the others. */
  requestedStatus: boolean | null;
}

/** The same in the words of a person's record. */
export function followFlags({ followStatus, requestedStatus }: Omit<FollowChange, 'userID'>) {
  // Some callers say that they follow a private profile as soon as they ask to.
  const is_requesting = Boolean(requestedStatus);
  return { is_following: Boolean(followStatus) && !is_requesting, is_requesting };
}

interface FollowFlags {
  is_following: boolean;
  is_requesting: boolean;
}

/** The same in the websocket's words, and back. */
export function statusOf({ is_following, is_requesting }: FollowFlags): Relation {
  if (is_following) return followStatuses.following;
  return is_requesting ? followStatuses.pending : followStatuses.notFollowing;
}

export const flagsOf = (status: Relation): FollowFlags => ({
  is_following: status === followStatuses.following,
  is_requesting: status === followStatuses.pending,
});
