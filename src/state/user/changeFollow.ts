import { followStatuses } from '@/core/constants/server';
import { changesInTurn } from '@/core/requests/changesInTurn';
import type { Ending } from '@/core/requests/Ending';
import { inTime } from '@/core/requests/inTime';
import { dispatch, getState } from '@/core/store';
import { failureTeller } from '@/core/toast/failureTeller';
import { getUserProfilesForIDs } from '@/server/caches/fetchers';
import type { Callback } from '@/server/commands/operation';
import { followUsersWithIDs, unfollowUserWithID } from '@/server/commands/people';
import type { Relation } from '@/server/followNews';
import { flagsOf } from './followChange';
import { FOLLOW_ANSWERED, FOLLOW_ASKED } from './follows';
import { handelFollowUser } from './UserActionCreators';

const followInTurn = changesInTurn<Relation | undefined>();

/** One queue per person, whichever control is pressed and whichever protocol it uses. */
function enqueue(id: number, status: Relation, send: () => Promise<Ending>): void {
  dispatch({ type: FOLLOW_ASKED, payload: { id, status } });
  followInTurn({
    key: id,
    before: getState().user.follows.get(id)?.status,
    value: status,
    send,
    settle: () => dispatch({ type: FOLLOW_ANSWERED, payload: id }),
  });
}

function postFollow(userID: number, wanted: Relation): Promise<Ending> {
  const { is_following, is_requesting } = flagsOf(wanted);
  const body = { user_profile_id: userID, follow: is_following || is_requesting };
  return dispatch(handelFollowUser(body, is_following, is_requesting));
}

/** The answer doesn't say whether a request waits, so the caller says what it expects. */
export function changeFollow(userID: number, wanted: Relation): void {
  enqueue(userID, wanted, () => postFollow(userID, wanted));
}

/** Follows somebody who may be private. Their profile then tells whether a request waits. */
export function followAndCheck(userID: number): void {
  enqueue(userID, followStatuses.following, async () => {
    const ending = await postFollow(userID, followStatuses.following);
    if (ending.ok) await getUserProfilesForIDs.ask([userID]);
    return ending;
  });
}

/** Milliseconds after which a silent websocket no longer counts as busy. An answer counts all the same. */
const longestWait = 15_000;

/** The same for people of the profile cache, of whom only the answer tells whether they are private. */
export function changeFollowOverSocket(
  userID: number,
  isToFollow: boolean,
  onAgreed: (answer: unknown) => void,
): void {
  const wanted = isToFollow ? followStatuses.following : followStatuses.notFollowing;
  const request = () =>
    new Promise<Ending>((resolve) => {
      const tellFailure = failureTeller();
      const answered: Callback = (outcome) => {
        resolve(outcome);
        if (outcome.ok) onAgreed(outcome.body);
        else tellFailure();
      };
      if (isToFollow) followUsersWithIDs([userID], answered);
      else unfollowUserWithID(userID, answered);
    });
  enqueue(userID, wanted, () => inTime(longestWait, request()));
}
