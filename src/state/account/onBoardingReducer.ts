import { numOfItemsPerPageOnboarding } from '@/core/constants/lists';
import { branchIODeeplinkTypes } from '@/core/constants/sharing';
import { put, requestChanges, requestTypes, sliceReducer } from '@/core/store/slice';
import { OnboardingActions } from './OnboardingActions';
import type { InvitationGroup, SimplifiedUser, SuggestedGroup, SuggestedShow } from './records';
import { suggestionLists } from './suggestionLists';

/** The state that sign-up and invitation links share across pages. */
interface OnBoardingSlice {
  /** The type and id of the deep link that was opened and hasn't been handled yet. */
  deepLinkType: string | null | undefined;
  deepLinkID: number | string | null | undefined;
  /** The invitation's group or sender. Empty until the response arrives. */
  groupDetailsObject: Partial<InvitationGroup>;
  userDetailsObject: Partial<SimplifiedUser>;
  /** The people found among the device's contacts. */
  userIDArray: number[];
  userDetailsArray: SimplifiedUser[];
  /** The user says that their shows are made without a publisher. */
  isIndiePodcaster: boolean;

  // Not used by the app yet.

  loadingUsers: boolean;
  podcastsDetailsArray: SuggestedShow[];
  /** How many suggestions have been requested so far. */
  podcastsLimit: number;
  loadingPodcasts: boolean;
  groupsDetailsArray: SuggestedGroup[];
  groupsLimit: number;
  loadingGroups: boolean;
}

declare module '@/core/store' {
  interface RootState {
    onBoarding: OnBoardingSlice;
  }
}

const defaults: OnBoardingSlice = {
  deepLinkType: null,
  deepLinkID: null,
  groupDetailsObject: {},
  userDetailsObject: {},
  userIDArray: [],
  userDetailsArray: [],
  loadingUsers: false,
  podcastsDetailsArray: [],
  podcastsLimit: numOfItemsPerPageOnboarding,
  loadingPodcasts: false,
  groupsDetailsArray: [],
  groupsLimit: numOfItemsPerPageOnboarding,
  loadingGroups: false,
  isIndiePodcaster: true,
};

const suggestionChanges = ({
  request,
  list,
  limit,
  loading,
}: (typeof suggestionLists)[keyof typeof suggestionLists]) => {
  const firstPage = requestTypes(`GET_${request}`);
  return {
    ...requestChanges<OnBoardingSlice>(firstPage, { reply: list, loading }),
    [firstPage.requestType]: () => ({ [loading]: true, [limit]: numOfItemsPerPageOnboarding }),
    [requestTypes(`GET_MORE_${request}`).successType]: (slice: OnBoardingSlice, all: unknown) => ({
      [list]: all,
      [limit]: slice[limit] + numOfItemsPerPageOnboarding,
    }),
  };
};

export const onBoardingReducer = sliceReducer<OnBoardingSlice>(defaults, {
  [OnboardingActions.SET_DEEP_LINKING_DETAILS]: (
    { deepLinkID },
    { type, id }: { type?: string; id?: number | string },
  ) => ({
    deepLinkType: type,
    deepLinkID: id,
    // Cleared so that the user can't join the group of an earlier invitation. The record of the other
    // type stays, because its welcome page may be open.
    ...(id !== deepLinkID && type === branchIODeeplinkTypes.GROUP && { groupDetailsObject: {} }),
    ...(id !== deepLinkID && type === branchIODeeplinkTypes.PROFILE && { userDetailsObject: {} }),
  }),
  [OnboardingActions.USE_DEEP_LINKING_FOR_FOLLOW]: () => ({ deepLinkType: null }),
  [OnboardingActions.CLEAR_DEEP_LINKING_DETAILS]: () => ({ deepLinkType: null, deepLinkID: null }),
  [OnboardingActions.GET_GROUP_DETAILS_SUCCESS]: (_, groupDetailsObject: InvitationGroup) => ({
    groupDetailsObject,
    deepLinkType: 'group',
  }),
  [OnboardingActions.GET_USER_DETAILS_SUCCESS]: (_, userDetailsObject: SimplifiedUser) => ({
    userDetailsObject,
    deepLinkType: 'profile',
  }),
  // Clears the old records, which the people step would otherwise show for the new ids.
  [OnboardingActions.SET_USER_IDS_ARRAY]: (_, userIDArray: number[]) => ({
    userIDArray,
    userDetailsArray: [],
    loadingUsers: false,
  }),
  ...requestChanges<OnBoardingSlice>(requestTypes('GET_MULTIPLE_USERS'), {
    reply: 'userDetailsArray',
    loading: 'loadingUsers',
  }),
  ...suggestionChanges(suggestionLists.shows),
  ...suggestionChanges(suggestionLists.groups),
  [OnboardingActions.TOGGLE_INDIE_PODCASTER_STATUS_REQUEST]: put('isIndiePodcaster'),
});
