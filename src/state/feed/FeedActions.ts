import { keysAsValues, requestActionNames } from '@/core/constants/keysAsValues';

export const FeedActions = keysAsValues(
  ...requestActionNames('GET_FOLLOWING_FEED'),
  'CLEAR_FOLLOWING_FEED',
  ...requestActionNames('GET_EVERYONE_FEED'),
  'CLEAR_EVERYONE_FEED',
  ...requestActionNames('GET_GROUPS_FEED'),
  'CLEAR_GROUPS_FEED',
  ...requestActionNames('GET_PROFILE_FEED'),
  'CLEAR_PROFILE_FEED',
  ...requestActionNames('GET_PARTICULAR_USER_FEED'),
  'CLEAR_PARTICULAR_USER_FEED',
  ...requestActionNames('GET_PARTICULAR_GROUP_FEED'),
  'CLEAR_PARTICULAR_GROUP_FEED',
  ...requestActionNames('LIKE_UNLIKE_FEED_ITEM', 'GET_LIKE_USERS'),
  'SET_SHARE_FEED_STATE',
  'MOVE_FOLLOWED_USER_TO_FOLLOWING_LIST',
  ...requestActionNames('DELETE_FEED_ITEM'),
  'REMOVE_FEED_ITEM_FROM_LIST',
  ...requestActionNames('REMOVE_USER_FROM_GROUP', 'EDIT_FEED_ITEM'),
  'UPDATE_EDITED_FEED_ITEM_REQUEST',
  'UPDATE_EDITED_FEED_ITEM_SUCCESS',
  'SET_REFRESH_TRIGGER',
  'SET_FEED_ITEM_PRIVACY_REQUEST',
  'PIN_UNPIN_FEED_ITEM_REQUEST',
  'UPDATE_NUM_OF_COMMENTS_IN_LIST',
  'SET_SCROLL_TO_TOP_OF_FEED',
  ...requestActionNames('CREATE_FEED_ITEM', 'GET_VERIFIED_PEOPLE'),
  'REMOVE_VERIFIED_PERSON',
  ...requestActionNames('DELETE_GROUP_POST_BY_ADMIN', 'GET_SINGLE_FEED_ITEM'),
);

/** Restores a removed post after its removal has failed. */
export const FEED_ITEM_PUT_BACK = 'FEED_ITEM_PUT_BACK';
