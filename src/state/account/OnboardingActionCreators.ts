import { numOfItemsPerPageOnboarding } from '@/core/constants/lists';
import { injected } from '@/core/injected';
import type { ID } from '@/core/records/ids';
import * as shape from '@/core/records/shapes';
import { change, ownAccount } from '@/core/requests/changes';
import { sendServerRequestUtility } from '@/core/requests/sendServerRequestUtility';
import { withQuery } from '@/core/requests/withQuery';
import { type DeferredAction, getState, type RootState, unchanged } from '@/core/store';
import { creator, requestTypes } from '@/core/store/slice';
import { OnboardingActions } from './OnboardingActions';
import { invitationGroup, simplifiedUser } from './records';
import { suggestionLists } from './suggestionLists';

export { OnboardingActions as AlertActions };

export const setDeepLinkingDetails = (type: string | undefined, id?: ID) => ({
  type: OnboardingActions.SET_DEEP_LINKING_DETAILS,
  payload: { type, id },
});

export const clearDeepLinkingDetails = creator(OnboardingActions.CLEAR_DEEP_LINKING_DETAILS);

/** The id in the pending deep link, if it is of this type: a later link may be of another one. */
export const pendingLinkID = ({ onBoarding }: RootState, type: string) =>
  onBoarding.deepLinkType === type ? onBoarding.deepLinkID : undefined;

/** Returns a check that the pending deep link hasn't changed since this call. */
const sameLink = () =>
  unchanged(({ onBoarding }) => `${onBoarding.deepLinkType} ${onBoarding.deepLinkID}`);

/**
 * Fetches the public details of an invitation's group. Needs no account. The group's own page uses
 * the function of this name in `state/groups/groupLoaders.ts`.
 */
export const getGroupDetails = (groupId: ID) =>
  sendServerRequestUtility({
    path: withQuery('groups/simplified-details', { groupId }),
    withAuth: false,
    ...requestTypes('ONBOARDING_GET_GROUP_DETAILS'),
    answer: invitationGroup,
    isStillWanted: sameLink(),
  });

/** Fetches the public details of the person who sent an invitation. */
export const getUserDetails = (userId: ID) =>
  sendServerRequestUtility({
    path: withQuery('user/simplified-details', { userId }),
    withAuth: false,
    ...requestTypes('GET_USER_DETAILS'),
    answer: simplifiedUser,
    isStillWanted: sameLink(),
  });

export const setUserIdsArray = creator<number[]>(OnboardingActions.SET_USER_IDS_ARRAY);

export const getMultipleUsers = (user_ids: number[]) =>
  sendServerRequestUtility({
    path: 'user/simplified-details-multiple',
    body: { user_ids },
    withAuth: false,
    ...requestTypes('GET_MULTIPLE_USERS'),
    answer: shape.list(simplifiedUser),
    isStillWanted: unchanged(({ onBoarding }) => onBoarding.userIDArray),
  });

/** Sends what the user has chosen. `name` is the prefix of the action types. */
const sendChoice = (path: string, body: object, name: string) =>
  sendServerRequestUtility({ path, body, ...requestTypes(name), toast: 'all' });

export const followMultipleUsers = (followee_ids: ID[]) =>
  sendChoice('user/follow-multiple-users', { followee_ids }, 'FOLLOW_MULTIPLE_USERS');

export const selectUserInterests = (interests: { user_interest_tags: string[] }) =>
  sendChoice('user/select-user-interests', interests, 'POST_USERS_INTEREST');

export const joinMultipleGroups = (group_ids: ID[]) =>
  sendChoice('groups/join-multiple-groups', { group_ids }, 'JOIN_MULTIPLE_GROUPS');

/** Updates the choice optimistically, here and in the own profile, and rolls back on failure. */
export const toggleUsersIndiePodcasterStatus =
  (isIndie: boolean): DeferredAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { user, onBoarding } = getState();
    const before = user.userProfileData.is_indie ?? onBoarding.isIndiePodcaster;

    const reply = await change({
      thing: ownAccount,
      part: 'indie',
      before,
      value: isIndie,
      show: (choice) =>
        dispatch({
          type: OnboardingActions.TOGGLE_INDIE_PODCASTER_STATUS_REQUEST,
          payload: choice,
        }),
      send: () =>
        dispatch(
          sendServerRequestUtility({
            path: withQuery('user/toggle-indie', { is_indie: isIndie }),
            toast: 'all',
          }),
        ),
    });
    if (reply.ok) injected.loadOwnProfile();
  };

// Not used by the app yet.

/** An action creator, not a hook. Clears the deep link's type and keeps its id. */
export const useDeepLinkingForFollow = creator(OnboardingActions.USE_DEEP_LINKING_FOR_FOLLOW);

export const subscribeToPodcasts = (podcast_ids: number[]) =>
  sendChoice('podcast/subscribe-to-podcasts', { podcast_ids }, 'SUBSCRIBE_TO_PODCASTS');

type SuggestionList = (typeof suggestionLists)[keyof typeof suggestionLists];

const firstSuggestions =
  ({ path, row, request }: SuggestionList) =>
  () =>
    sendServerRequestUtility({
      path: withQuery(path, { limit: numOfItemsPerPageOnboarding }),
      ...requestTypes(`GET_${request}`),
      answer: shape.list<object>(row),
    });

const moreSuggestions =
  ({ path, row, request, list, limit }: SuggestionList) =>
  () =>
    sendServerRequestUtility({
      path: withQuery(path, { limit: getState().onBoarding[limit] + numOfItemsPerPageOnboarding }),
      ...requestTypes(`GET_MORE_${request}`),
      answer: shape.list<object>(row),
      isStillWanted: unchanged(({ onBoarding }) => onBoarding[list]),
    });

export const getTrendingPodcasts = firstSuggestions(suggestionLists.shows);
export const getMoreTrendingPodcasts = moreSuggestions(suggestionLists.shows);
export const getTrendingGroups = firstSuggestions(suggestionLists.groups);
export const getMoreTrendingGroups = moreSuggestions(suggestionLists.groups);
