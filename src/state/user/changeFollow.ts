import { followStatuses } from '@/core/constants/server';
import { dispatch, getState } from '@/core/store';
import type { FollowStatus } from '@/server/caches/entityRecords';
import { followUsersWithIDs, unfollowUserWithID } from '@/server/commands/people';
import type { ServerMessage } from '@/server/socket/messages';
import { flagsOf } from './followChange';
import { FOLLOW_ANSWERED, FOLLOW_ASKED } from './follows';
import { handelFollowUser } from './UserActionCreators';

/** One change a person at a time, whichever control is pressed; it gives nothing while one is under way. */
async function once<Outcome>(id: number, status: FollowStatus, send: () => Promise<Outcome>) {
  if (getState().user.followsUnderWay.get(id)) return undefined;
  dispatch({ type: FOLLOW_ASKED, payload: { id, status } });
  const outcome = await send();
  dispatch({ type: FOLLOW_ANSWERED, payload: id });
  return outcome;
}

/** The answer doesn't say whether a request waits, so the caller says what it expects. */
export function changeFollow(userID: number, wanted: FollowStatus) {
  const { is_following, is_requesting } = flagsOf(wanted);
  const body = { user_profile_id: userID, follow: is_following || is_requesting };
  return once(userID, wanted, () => dispatch(handelFollowUser(body, is_following, is_requesting)));
}

/** Milliseconds after which a silent websocket no longer counts as busy. An answer counts all the same. */
const longestWait = 15_000;

/** The same for people of the profile cache, of whom only the answer tells whether they are private. */
export function changeFollowOverSocket(
  userID: number,
  isToFollow: boolean,
  onAnswer: (answer: ServerMessage) => void,
) {
  const wanted = isToFollow ? followStatuses.following : followStatuses.notFollowing;
  const send = () =>
    new Promise<void>((end) => {
      const timer = setTimeout(end, longestWait);
      const answered = (answer: ServerMessage) => {
        clearTimeout(timer);
        end();
        onAnswer(answer);
      };
      if (isToFollow) followUsersWithIDs([userID], answered);
      else unfollowUserWithID(userID, answered);
    });
  return once(userID, wanted, send);
}
