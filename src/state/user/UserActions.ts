import { keysAsValues, requestActionNames } from '@/core/constants/keysAsValues';

/**
 * One action type per list of people outside this slice, dispatched in this order after a follow.
 */
export const followUpdates = [
  'GROUPS_MEMBERS_LIST_FOLLOW_UPDATE',
  'PEOPLE_SEARCH_FOR_FOLLOW_UPDATE',
  'PEOPLE_GOOD_FOR_FOLLOW_UPDATE',
  'VERIFIED_PEOPLE_FOLLOW_UPDATE',
  'FEATURED_PODCASTER_FOLLOW_UPDATE',
  'PEOPLE_WHO_LIKE_WHAT_YOU_LIKE_FOLLOW_UPDATE',
  'FRIENDS_OF_FRIENDS_FOLLOW_UPDATE',
  'PEOPLE_WITH_THE_MOST_LISTENS_FOLLOW_UPDATE',
  'PEOPLE_WITH_THE_MOST_REVIEWS_FOLLOW_UPDATE',
  'POST_POPULAR_PODCASTER_FOLLOW_UPDATE',
  'FOLLOW_THEM_BACK_FOLLOW_UPDATE',
] as const;

export const UserActions = keysAsValues(
  ...requestActionNames('POST_HANDLE_FOLLOW_USER'),
  ...followUpdates,
  'SET_UPDATE_FOLLOW_STATUS_USER_ID',
  'UPDATE_EMAIL_ADDRESS_REQUEST',
  ...requestActionNames('GET_USER_PROFILE_DATA'),
  'DELETE_CLAIMED_PODCAST_ID',
  ...requestActionNames(
    'ADD_TIP_JAR',
    'DELETE_TIP_JAR',
    'GET_OTHER_USER_PROFILE',
    'EDIT_USER_PROFILE',
  ),
  'CLEAR_USER_PROFILE_DATA',
  'CHANGE_USER_PROFILE_DATA',
  'TOGGLE_TIP_JAR_VERIFICATION_POPUP',
  ...requestActionNames('GET_USER_DETAILS_MULTIPLE'),
  'CLEAR_MULTIPLE_USER_DETAILS',
  ...requestActionNames('CHANGE_PROFILE_IMAGE'),
);

/** The server has accepted a block or an unblock. The payload is the user id. */
export const USER_BLOCKED = 'USER_BLOCKED';
export const USER_UNBLOCKED = 'USER_UNBLOCKED';
