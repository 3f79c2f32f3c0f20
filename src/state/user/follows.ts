import { RecordMap } from '@/core/records/RecordMap';
import type { RootState } from '@/core/store';
import type { Relation } from '@/server/followEvents';
import { type FollowChange, followFlags, statusOf } from './followChange';

/**
 * The source of truth for whom the user follows. A person is embedded in many records of different
 * ages, so controls read the status here: the latest one from the server, over either protocol.
 */

export interface Follow {
  /** The other person's user id. */
  id: number;
  status: Relation;
  /** The user has changed this status since the app started. */
  isOwnChange?: boolean;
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

export const FOLLOWS_TOLD = 'FOLLOWS_TOLD';
export const FOLLOW_ASKED = 'FOLLOW_ASKED';
export const FOLLOW_ANSWERED = 'FOLLOW_ANSWERED';

export const withOwnChange = ({ follows }: Follows, { userID: id, ...change }: FollowChange) =>
  id === null
    ? follows
    : follows.with([{ id, status: statusOf(followFlags(change)), isOwnChange: true }]);

export const followChanges = {
  [FOLLOWS_TOLD]: ({ follows }: Follows, received: Follow[]) => ({
    follows: follows.with(received),
  }),
  [FOLLOW_ASKED]: ({ pendingFollows }: Follows, requested: Follow) => ({
    pendingFollows: pendingFollows.with([requested]),
  }),
  [FOLLOW_ANSWERED]: ({ pendingFollows }: Follows, userID: number) => ({
    pendingFollows: pendingFollows.without([userID]),
  }),
};
