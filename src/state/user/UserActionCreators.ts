import { getImageURI } from '@/core/addresses/pictures';
import { changeRows, withRowRestored } from '@/core/records/changeRows';
import { reducerStateEmpty } from '@/core/records/emptiness';
import * as shape from '@/core/records/shapes';
import { change, ownAccount } from '@/core/requests/changes';
import { latestRequest } from '@/core/requests/latestRequest';
import { loadIntoSlot } from '@/core/requests/loadIntoSlot';
import type { RequestResult } from '@/core/requests/RequestResult';
import type { Reply } from '@/core/requests/sendAPIRequest';
import { sendServerRequestUtility } from '@/core/requests/sendServerRequestUtility';
import { withQuery } from '@/core/requests/withQuery';
import { type DeferredAction, dispatch, getState } from '@/core/store';
import { creator, requestTypes } from '@/core/store/slice';
import { failureToast } from '@/core/toast';
import { profileSlot } from '../slots';
import {
  type FollowAnnouncement,
  type ProfileChanges,
  type TipJar,
  type UserProfile,
  userDetails,
  userProfile,
} from './records';
import { UserActions } from './UserActions';

export { UserActions };

/** Tells the feeds, which may have other posts after a follow. */
export const setUpdateFollowStatusUserID = (
  userID: number,
  followStatus: boolean,
  requestedStatus: boolean,
) => ({
  type: UserActions.SET_UPDATE_FOLLOW_STATUS_USER_ID,
  payload: { userID, followStatus, requestedStatus } satisfies FollowAnnouncement,
});

const startOwnProfileRequest = latestRequest();

/**
 * A superseded response is still used while there is no profile yet, or its page would show an
 * error.
 */
function wantOwnProfile() {
  const isLatest = startOwnProfileRequest();
  return () => isLatest() || reducerStateEmpty(getState().user.userProfileData);
}

export const getUserProfileData = () =>
  sendServerRequestUtility({
    path: 'user/profile',
    ...requestTypes('GET_USER_PROFILE_DATA'),
    answer: userProfile,
    isStillWanted: wantOwnProfile(),
    toast: 'none',
  });

/** Changes the store only; sends no request. */
export const changeUserProfile = creator<Partial<UserProfile>>(
  UserActions.CHANGE_USER_PROFILE_DATA,
);

export const getOtherUserProfile = (user_id: number) =>
  loadIntoSlot(profileSlot, user_id, {
    path: withQuery('user/profile', { user_id }),
    ...requestTypes('GET_OTHER_USER_PROFILE'),
    answer: userProfile,
  });

const startDetailsRequest = latestRequest();

export const getUserDetailsMultiple = (user_ids: number[]) => {
  const isLatest = startDetailsRequest();
  return sendServerRequestUtility({
    path: 'user/details-multiple',
    body: { user_ids },
    ...requestTypes('GET_USER_DETAILS_MULTIPLE'),
    answer: shape.list(userDetails),
    isStillWanted: () => isLatest() && getState().user.loadingUserDetailsMultiple,
  });
};

export const clearMultipleUserDetails = creator(UserActions.CLEAR_MULTIPLE_USER_DETAILS);

/** Shows no toast: the editor reports a failure itself. */
export const editUserProfile = (changes: ProfileChanges, onDone?: () => void) =>
  sendServerRequestUtility({
    path: 'user/edit',
    body: changes,
    ...requestTypes('EDIT_USER_PROFILE'),
    toast: 'none',
    afterSuccess: () => {
      dispatch(getUserProfileData());
      onDone?.();
    },
  });

/** Updates the profile picture optimistically, and rolls back on failure. */
export const changeProfileImage =
  (
    body: { profile_image_url: string },
    onDone?: () => void,
  ): DeferredAction<Promise<RequestResult>> =>
  async (dispatch, getState) => {
    const reply = await change<string | undefined, RequestResult>({
      thing: ownAccount,
      part: 'picture',
      before: getState().user.userProfileData.user_image,
      value: getImageURI(body.profile_image_url).uri,
      show: (url) => dispatch({ type: UserActions.CHANGE_PROFILE_IMAGE_REQUEST, payload: url }),
      send: () => dispatch(sendServerRequestUtility({ path: 'user/edit', body, toast: 'all' })),
    });
    if (reply.ok) onDone?.();
    return reply;
  };

type Request = DeferredAction<Promise<Reply>>;

/** Links or removes the user's account at a payment service, optimistically. */
const setTipJar =
  (service: string | undefined, value: TipJar | null, request: Request): Request =>
  (dispatch, getState) => {
    const jars = () => getState().user.userProfileData.tip_jars ?? [];
    const isTarget = ({ service_type }: TipJar) => service_type === service;
    const before = jars();
    const withJar = (jar: TipJar) => {
      const known = before.some(isTarget) ? before : [...jars(), jar];
      return changeRows(withRowRestored(jars(), known, isTarget), isTarget, jar);
    };
    return change<TipJar | null, Reply>({
      thing: ownAccount,
      part: `tip jar ${service}`,
      before: before.find(isTarget) ?? null,
      value,
      show: (jar) =>
        dispatch(
          jar
            ? changeUserProfile({ tip_jars: withJar(jar) })
            : { type: UserActions.DELETE_TIP_JAR_REQUEST, payload: service },
        ),
      send: () => dispatch(request),
    });
  };

export const addTipJar = (tipJar: TipJar) =>
  setTipJar(
    tipJar.service_type,
    tipJar,
    sendServerRequestUtility({
      path: 'user/add-tip-jar',
      body: tipJar,
      toast: 'all',
      showError: failureToast('Your tip jar could not be linked.'),
      afterSuccess: () => dispatch(getUserProfileData()),
    }),
  );

export const deleteTipJar = (service: string) =>
  setTipJar(
    service,
    null,
    sendServerRequestUtility({
      path: withQuery('user/remove-tip-jar', { service }),
      toast: 'all',
    }),
  );

export const toggleTipJarVerificationPopup = creator<boolean>(
  UserActions.TOGGLE_TIP_JAR_VERIFICATION_POPUP,
);

/** Changes the store only. `giveUpClaim` also sends the request. */
export const deleteClaimedPodcast = creator<number>(UserActions.DELETE_CLAIMED_PODCAST_ID);

// Not used by the app yet.

export const clearUserProfileData = creator(UserActions.CLEAR_USER_PROFILE_DATA);

export const updateEmailAddress = (new_email: string) =>
  sendServerRequestUtility({
    path: 'user/edit-my-email',
    body: { new_email },
    requestType: UserActions.UPDATE_EMAIL_ADDRESS_REQUEST,
    toast: 'all',
  });
