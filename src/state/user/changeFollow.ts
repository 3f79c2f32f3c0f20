import { followStatuses } from '@/core/constants/server';
import { change } from '@/core/requests/changes';
import type { RequestResult } from '@/core/requests/RequestResult';
import { sendServerRequestUtility } from '@/core/requests/sendServerRequestUtility';
import { withTimeout } from '@/core/requests/withTimeout';
import { dispatch, getState } from '@/core/store';
import { requestTypes } from '@/core/store/slice';
import { failureReporter } from '@/core/toast/failureReporter';
import type { FollowStatus } from '@/server/caches/entityRecords';
import { getUserProfilesForIDs } from '@/server/caches/fetchers';
import {
  applyFollowStatus,
  followUsersWithIDs,
  unfollowUserWithID,
} from '@/server/commands/people';
import { FOLLOW_ANSWERED, FOLLOW_ASKED } from './follows';

/** Follows or unfollows a user, or requests to follow them. */
export const handelFollowUser = (userID: number, status: FollowStatus) =>
  sendServerRequestUtility({
    path: 'user/alter-follow-user',
    body: { user_profile_id: userID, follow: status !== followStatuses.notFollowing },
    ...requestTypes('POST_HANDLE_FOLLOW_USER'),
    toast: 'all',
    afterSuccess: () => applyFollowStatus([userID], status),
  });

/** Sends a follow change, whichever control was pressed and whichever protocol it uses. */
const changeStatus = (id: number, status: FollowStatus, send: () => Promise<RequestResult>) =>
  change<FollowStatus | undefined, RequestResult>({
    thing: `person ${id}`,
    part: 'follow',
    before: getState().user.follows.get(id)?.status,
    value: status,
    // The status itself changes with the responses.
    show: (asked, isPending) =>
      dispatch(
        isPending
          ? { type: FOLLOW_ASKED, payload: { id, status: asked } }
          : { type: FOLLOW_ANSWERED, payload: id },
      ),
    send,
  });

/**
 * The response doesn't say whether approval is pending, so the caller passes the status it expects.
 * The person may have gone private since the caller's record was loaded, so their profile is fetched
 * too.
 */
export function changeFollow(userID: number, wanted: FollowStatus): void {
  changeStatus(userID, wanted, async () => {
    const result = await dispatch(handelFollowUser(userID, wanted));
    if (result.ok && wanted !== followStatuses.notFollowing) getUserProfilesForIDs([userID]);
    return result;
  });
}

/** Follows a user who may be private, then fetches their profile to see if approval is pending. */
export function followAndCheck(userID: number): void {
  changeStatus(userID, followStatuses.following, async () => {
    const result = await dispatch(handelFollowUser(userID, followStatuses.following));
    if (result.ok) await getUserProfilesForIDs([userID]);
    return result;
  });
}

/**
 * After this many milliseconds without a response, the follow stops being pending. A later response
 * is still applied.
 */
const responseTimeoutMs = 15_000;

/**
 * Like `changeFollow`, for users from the profile cache: only the response shows if they are
 * private.
 */
export function changeFollowOverSocket(
  userID: number,
  isToFollow: boolean,
  onAgreed: (answer: unknown) => void,
): void {
  const wanted = isToFollow ? followStatuses.following : followStatuses.notFollowing;
  const request = async (): Promise<RequestResult> => {
    const reportFailure = failureReporter();
    const outcome = await (isToFollow
      ? followUsersWithIDs.whenConnected([userID])
      : unfollowUserWithID.whenConnected(userID));
    if (outcome.ok) onAgreed(outcome.body);
    else reportFailure();
    return outcome;
  };
  changeStatus(userID, wanted, () => withTimeout(responseTimeoutMs, request()));
}
