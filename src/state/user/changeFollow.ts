import { followStatuses } from '@/core/constants/server';
import { dispatch, getState } from '@/core/store';
import { failureTeller } from '@/core/toast/failureTeller';
import type { Callback } from '@/server/commands/operation';
import { followUsersWithIDs, unfollowUserWithID } from '@/server/commands/people';
import type { Relation } from '@/server/followNews';
import { flagsOf } from './followChange';
import { FOLLOW_ANSWERED, FOLLOW_ASKED } from './follows';
import { handelFollowUser } from './UserActionCreators';

/** One change a person at a time, whichever control is pressed. */
function once(id: number, status: Relation, send: () => Promise<unknown>): void {
  if (getState().user.followsUnderWay.get(id)) return;
  dispatch({ type: FOLLOW_ASKED, payload: { id, status } });
  send().finally(() => dispatch({ type: FOLLOW_ANSWERED, payload: id }));
}

/** The answer doesn't say whether a request waits, so the caller says what it expects. */
export function changeFollow(userID: number, wanted: Relation): void {
  const { is_following, is_requesting } = flagsOf(wanted);
  const body = { user_profile_id: userID, follow: is_following || is_requesting };
  once(userID, wanted, () => dispatch(handelFollowUser(body, is_following, is_requesting)));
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
  const send = () =>
    new Promise<void>((end) => {
      const tellFailure = failureTeller();
      const timer = setTimeout(end, longestWait);
      const answered: Callback = (outcome) => {
        clearTimeout(timer);
        end();
        if (outcome.ok) onAgreed(outcome.body);
        else tellFailure();
      };
      if (isToFollow) followUsersWithIDs([userID], answered);
      else unfollowUserWithID(userID, answered);
    });
  once(userID, wanted, send);
}
