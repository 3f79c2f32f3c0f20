import { keysAsValues, requestActionNames } from '@/core/constants/keysAsValues';

export const SocialActions = keysAsValues(
  'SET_SOCIAL_LOADING',
  'SET_SOCIAL_ERROR',
  'GET_SOCIAL_SHARE_IMAGE_SUCCESS',
  'GET_SOCIAL_SHARE_IMAGE_FAIL',
  'SOCIAL_SHARE_IMAGE_COMPLETE',
  ...requestActionNames('GET_MY_FOLLOWERS', 'GET_PEOPLE_I_FOLLOW'),
);
