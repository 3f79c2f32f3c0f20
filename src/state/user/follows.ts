import { RecordMap } from '@/core/records/RecordMap';
import type { Relation } from '@/server/followNews';
import { type FollowChange, followFlags, statusOf } from './followChange';

/**
 * The one truth about whom the user follows. A person lies in many records, of many ages, so controls
 * read it here: it holds the last word of the server on each, on whichever road that came.
 */

export interface Follow {
  /** Of the other person. */
  id: number;
  status: Relation;
  /** The user has brought it about in this run. */
  isOwnChange?: boolean;
}

export interface Follows {
  follows: RecordMap<Follow>;
  /** What the user has asked for and the server hasn't answered yet. */
  followsUnderWay: RecordMap<Follow>;
}

export const noFollows: Follows = { follows: RecordMap.of(), followsUnderWay: RecordMap.of() };

export const FOLLOWS_TOLD = 'FOLLOWS_TOLD';
export const FOLLOW_ASKED = 'FOLLOW_ASKED';
export const FOLLOW_ANSWERED = 'FOLLOW_ANSWERED';

export const withOwnChange = ({ follows }: Follows, { userID: id, ...change }: FollowChange) =>
  id === null
    ? follows
    : follows.with([{ id, status: statusOf(followFlags(change)), isOwnChange: true }]);

export const followChanges = {
  [FOLLOWS_TOLD]: ({ follows }: Follows, told: Follow[]) => ({ follows: follows.with(told) }),
  [FOLLOW_ASKED]: ({ followsUnderWay }: Follows, asked: Follow) => ({
    followsUnderWay: followsUnderWay.with([asked]),
  }),
  [FOLLOW_ANSWERED]: ({ followsUnderWay }: Follows, userID: number) => ({
    followsUnderWay: followsUnderWay.without([userID]),
  }),
};
