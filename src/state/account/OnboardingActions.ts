import { keysAsValues, requestActionNames } from '@/core/constants/keysAsValues';

export const OnboardingActions = Object.freeze({
  // Prefixed, because the groups slice has actions of the same name with a different payload.
  GET_GROUP_DETAILS_REQUEST: 'ONBOARDING_GET_GROUP_DETAILS_REQUEST',
  GET_GROUP_DETAILS_SUCCESS: 'ONBOARDING_GET_GROUP_DETAILS_SUCCESS',
  GET_GROUP_DETAILS_FAILURE: 'ONBOARDING_GET_GROUP_DETAILS_FAILURE',
  ...keysAsValues(
    ...requestActionNames('GET_USER_DETAILS'),
    'SET_USER_IDS_ARRAY',
    ...requestActionNames(
      'POST_USERS_INTEREST',
      'FOLLOW_MULTIPLE_USERS',
      'GET_MULTIPLE_USERS',
      'GET_TRENDING_PODCASTS',
      'GET_MORE_TRENDING_PODCASTS',
      'SUBSCRIBE_TO_PODCASTS',
      'GET_TRENDING_GROUPS',
      'GET_MORE_TRENDING_GROUPS',
      'TOGGLE_INDIE_PODCASTER_STATUS',
      'JOIN_MULTIPLE_GROUPS',
    ),
    'USE_DEEP_LINKING_FOR_FOLLOW',
    'SET_DEEP_LINKING_DETAILS',
    'CLEAR_DEEP_LINKING_DETAILS',
  ),
});
