import { followStatuses } from '@/core/constants/server';
import { RecordMap } from '@/core/records/RecordMap';
import type { RootState } from '@/core/store';
import { creator } from '@/core/store/slice';
import type { FollowStatus } from '@/server/caches/entityRecords';

/**
 * The source of truth for whom the user follows. A person is embedded in many records of different
 * ages, so controls read the status here: the latest one from the server, over either protocol.
 */

export interface Follow {
  /** The other person's user id. */
  id: number;
  status: FollowStatus;
}

export interface Follows {
  follows: RecordMap<Follow>;
  /** The changes that the user has requested and that are still pending. */
  pendingFollows: RecordMap<Follow>;
}

export const noFollows: Follows = { follows: RecordMap.of(), pendingFollows: RecordMap.of() };

/** The store's follow status for a person, or else `recorded`: what the caller's own record says. */
export const selectFollowStatus = <Recorded>(
  { user }: RootState,
  userID: number | undefined,
  recorded: Recorded,
) => (userID === undefined ? undefined : user.follows.get(userID)?.status) ?? recorded;

/** The status in a record of the "v2/" API, which has a field for each case. */
export function statusOf(person: {
  is_following?: boolean;
  is_requesting?: boolean;
  is_private?: boolean;
}): FollowStatus {
  if (person.is_following) return followStatuses.following;
  // Only a private profile has to approve a follow.
  const isPending = person.is_requesting && person.is_private !== false;
  return isPending ? followStatuses.pending : followStatuses.notFollowing;
}

const FOLLOWS_CHANGED = 'FOLLOWS_CHANGED';
export const FOLLOW_ASKED = 'FOLLOW_ASKED';
export const FOLLOW_ANSWERED = 'FOLLOW_ANSWERED';

export const followsChanged = creator<Follow[]>(FOLLOWS_CHANGED);

export const followChanges = {
  [FOLLOWS_CHANGED]: ({ follows }: Follows, changed: Follow[]) => ({
    follows: follows.with(changed),
  }),
  [FOLLOW_ASKED]: ({ pendingFollows }: Follows, requested: Follow) => ({
    pendingFollows: pendingFollows.with([requested]),
  }),
  [FOLLOW_ANSWERED]: ({ pendingFollows }: Follows, userID: number) => ({
    pendingFollows: pendingFollows.without([userID]),
  }),
};
