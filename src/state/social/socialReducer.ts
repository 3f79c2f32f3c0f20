import { put, type Refusal, requestChanges, requestTypes, sliceReducer } from '@/core/store/slice';
import type { ShareLink } from '@/server/sharing';
import type { ListedPerson } from '../user/records';
import { SocialActions } from './SocialActions';

/** The link of the item being shared, the people whom the user follows, and their followers. */
interface SocialSlice {
  /** A share link is being prepared. */
  loading: boolean;
  peopleIFollowArray: ListedPerson[];

  // Not used by the app yet.

  errorMessage: Refusal;
  /** Null while nothing is being shared, undefined if the request failed. */
  socialShareImage: ShareLink | null | undefined;
  myFollowersDetailsArray: ListedPerson[];
  loadingMyFollowers: boolean;
  loadingPeopleIFollow: boolean;
}

declare module '@/core/store' {
  interface RootState {
    social: SocialSlice;
  }
}

const defaults: SocialSlice = {
  loading: false,
  errorMessage: null,
  socialShareImage: null,
  myFollowersDetailsArray: [],
  loadingMyFollowers: false,
  peopleIFollowArray: [],
  loadingPeopleIFollow: false,
};

export const socialReducer = sliceReducer<SocialSlice>(defaults, {
  [SocialActions.SET_SOCIAL_LOADING]: put('loading'),
  [SocialActions.SET_SOCIAL_ERROR]: (_, errorMessage: string) => ({ errorMessage, loading: false }),
  [SocialActions.GET_SOCIAL_SHARE_IMAGE_SUCCESS]: (_, socialShareImage: ShareLink) => ({
    socialShareImage,
    errorMessage: null,
  }),
  [SocialActions.GET_SOCIAL_SHARE_IMAGE_FAIL]: (_, errorMessage?: string) => ({
    socialShareImage: undefined,
    errorMessage,
  }),
  [SocialActions.SOCIAL_SHARE_IMAGE_COMPLETE]: () => ({
    socialShareImage: null,
    errorMessage: null,
  }),
  ...requestChanges<SocialSlice>(requestTypes('GET_MY_FOLLOWERS'), {
    reply: 'myFollowersDetailsArray',
    loading: 'loadingMyFollowers',
  }),
  ...requestChanges<SocialSlice>(requestTypes('GET_PEOPLE_I_FOLLOW'), {
    reply: 'peopleIFollowArray',
    loading: 'loadingPeopleIFollow',
  }),
});
