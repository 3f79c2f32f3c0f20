import { withoutRows } from '@/core/records/changeRows';
import { reducerStateEmpty } from '@/core/records/emptiness';
import { put, type Refusal, requestChanges, requestTypes, sliceReducer } from '@/core/store/slice';
import { OnboardingActions } from '../account/OnboardingActions';
import { type Follows, followChanges, noFollows } from './follows';
import type { FollowAnnouncement, UserDetails, UserProfile } from './records';
import { USER_BLOCKED, USER_UNBLOCKED, UserActions } from './UserActions';

/** The profiles of the user, of the person being viewed, and of people fetched by id. */
interface UserSlice extends Follows {
  /** Empty until the own profile has been loaded. */
  userProfileData: Partial<UserProfile>;
  userProfileDataLoading: boolean;
  /** Stays until the next profile arrives; `currentOtherUserID` says whose it is. */
  otherUserData: Partial<UserProfile>;
  currentOtherUserID: number | null;
  loadingOtherUserData: boolean;
  /** Users blocked since the app started, for pages that hold ids loaded before the block. */
  newlyBlockedIDs: number[];
  showTipJarVerificationPopup: boolean;
  loadingUserDetailsMultiple: boolean;

  // Not used by the app yet.

  followLoading: boolean;
  /** The last follow change only; `follows` has every status. */
  updateUserID: number | null;
  updateFollowStatus: boolean | null;
  updateRequestedStatus: boolean | null;
  userProfileDataError: Refusal;
  userDetailsMultiple: UserDetails[];
}

declare module '@/core/store' {
  interface RootState {
    user: UserSlice;
  }
}

const defaults: UserSlice = {
  ...noFollows,
  userProfileData: {},
  userProfileDataLoading: false,
  userProfileDataError: null,
  otherUserData: {},
  currentOtherUserID: null,
  loadingOtherUserData: false,
  newlyBlockedIDs: [],
  showTipJarVerificationPopup: false,
  userDetailsMultiple: [],
  loadingUserDetailsMultiple: false,
  followLoading: false,
  updateUserID: null,
  updateFollowStatus: null,
  updateRequestedStatus: null,
};

/** Changes the own profile only once it is loaded: a single field would make it look loaded. */
const editOwnProfile =
  <Payload>(edit: (profile: Partial<UserProfile>, payload: Payload) => Partial<UserProfile>) =>
  ({ userProfileData: profile }: UserSlice, payload: Payload) =>
    reducerStateEmpty(profile)
      ? {}
      : { userProfileData: { ...profile, ...edit(profile, payload) } };

export const userReducer = sliceReducer<UserSlice>(defaults, {
  ...requestChanges<UserSlice>(requestTypes('POST_HANDLE_FOLLOW_USER'), {
    loading: 'followLoading',
  }),
  [UserActions.SET_UPDATE_FOLLOW_STATUS_USER_ID]: (_, change: FollowAnnouncement) => ({
    updateUserID: change.userID,
    updateFollowStatus: change.followStatus,
    updateRequestedStatus: change.requestedStatus,
  }),
  ...followChanges,
  [USER_BLOCKED]: ({ currentOtherUserID, newlyBlockedIDs }, userID: number) => ({
    newlyBlockedIDs: [...newlyBlockedIDs, userID],
    ...(currentOtherUserID === userID && { otherUserData: {}, currentOtherUserID: null }),
  }),
  [USER_UNBLOCKED]: ({ newlyBlockedIDs }, userID: number) => ({
    newlyBlockedIDs: withoutRows(newlyBlockedIDs, (id) => id === userID),
  }),

  ...requestChanges<UserSlice>(requestTypes('GET_USER_PROFILE_DATA'), {
    reply: 'userProfileData',
    loading: 'userProfileDataLoading',
    error: 'userProfileDataError',
  }),
  [UserActions.CLEAR_USER_PROFILE_DATA]: () => ({ userProfileData: {} }),
  [UserActions.CHANGE_USER_PROFILE_DATA]: editOwnProfile(
    (_, fields: Partial<UserProfile>) => fields,
  ),
  [UserActions.DELETE_TIP_JAR_REQUEST]: editOwnProfile(({ tip_jars }, service: string) => ({
    tip_jars: tip_jars?.filter(({ service_type }) => service_type !== service),
  })),
  [UserActions.DELETE_CLAIMED_PODCAST_ID]: editOwnProfile(({ claimed_podcasts }, id: number) => ({
    claimed_podcasts: claimed_podcasts?.filter(({ podcast_id }) => podcast_id !== id),
  })),
  [UserActions.CHANGE_PROFILE_IMAGE_REQUEST]: editOwnProfile((_, user_image: string) => ({
    user_image,
  })),
  [OnboardingActions.TOGGLE_INDIE_PODCASTER_STATUS_REQUEST]: editOwnProfile(
    (_, is_indie: boolean) => ({
      is_indie,
    }),
  ),

  ...requestChanges<UserSlice>(requestTypes('GET_OTHER_USER_PROFILE'), {
    loading: 'loadingOtherUserData',
  }),
  [UserActions.GET_OTHER_USER_PROFILE_SUCCESS]: (_, otherUserData: UserProfile) => ({
    otherUserData,
    currentOtherUserID: otherUserData.user_id,
    loadingOtherUserData: false,
  }),

  ...requestChanges<UserSlice>(requestTypes('GET_USER_DETAILS_MULTIPLE'), {
    reply: 'userDetailsMultiple',
    loading: 'loadingUserDetailsMultiple',
  }),
  // A request still in flight was for the closed page. Resetting the flag drops its response.
  [UserActions.CLEAR_MULTIPLE_USER_DETAILS]: () => ({
    userDetailsMultiple: [],
    loadingUserDetailsMultiple: false,
  }),

  [UserActions.TOGGLE_TIP_JAR_VERIFICATION_POPUP]: put('showTipJarVerificationPopup'),
});
