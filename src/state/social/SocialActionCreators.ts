import { userRelationTypes } from '@/core/constants/server';
import { branchIODeeplinkTypes } from '@/core/constants/sharing';
import * as shape from '@/core/records/shapes';
import { latestRequest } from '@/core/requests/latestRequest';
import { sendAPIRequest } from '@/core/requests/sendAPIRequest';
import { sendServerRequestUtility } from '@/core/requests/sendServerRequestUtility';
import type { DeferredAction } from '@/core/store';
import { creator, requestTypes } from '@/core/store/slice';
import type { DeepLinkData } from '@/server/caches/records';
import { type ShareLink, shareLink } from '@/server/sharing';
import { userDetails } from '../user/records';
import { SocialActions } from './SocialActions';

export { SocialActions };

const { EPISODE, PODCAST, PLAYLIST, GROUP, PROFILE } = branchIODeeplinkTypes;

type ShareType = typeof EPISODE | typeof PODCAST | typeof PLAYLIST | typeof GROUP | typeof PROFILE;

export const setSocialLoading = creator<boolean>(SocialActions.SET_SOCIAL_LOADING);
export const socialShareComplete = creator(SocialActions.SOCIAL_SHARE_IMAGE_COMPLETE);

const startLinkRequest = latestRequest();

/**
 * Requests an item's share link; resolves to undefined on failure. With the kind "instagram", the
 * image that comes with the link is laid out for Instagram stories.
 */
export const getSocialShareImage =
  (
    kind: 'generic' | 'instagram',
    share_item_id: number,
    share_type: ShareType,
    onLink?: (link: ShareLink) => void,
  ): DeferredAction<Promise<ShareLink | undefined>> =>
  async (dispatch, getState) => {
    const isLatest = startLinkRequest();
    dispatch(setSocialLoading(true));
    const body = { share_item_id, share_type };
    const reply = await sendAPIRequest(`share/${kind}`, {
      body,
      withAuth: false,
      answer: shareLink,
    });
    // Another item is being shared by now, or the share was cancelled.
    if (!isLatest() || !getState().social.loading) return undefined;

    dispatch(setSocialLoading(false));
    if (!reply.ok) {
      dispatch({ type: SocialActions.GET_SOCIAL_SHARE_IMAGE_FAIL, payload: reply.message });
      return undefined;
    }
    dispatch({ type: SocialActions.GET_SOCIAL_SHARE_IMAGE_SUCCESS, payload: reply.body });
    onLink?.(reply.body);
    return reply.body;
  };

/** Loads the first `limit` people of a relation, sorted by name. */
const relatedPeople = (relation: string, request: string) => {
  const startRequest = latestRequest();
  return (limit: number) =>
    sendServerRequestUtility({
      path: 'user/my-related-users',
      body: { relation, sort_alpha_name: true, limit, offset: 0 },
      ...requestTypes(request),
      answer: shape.list(userDetails),
      isStillWanted: startRequest(),
    });
};

export const getPeopleIFollow = relatedPeople(userRelationTypes.FOLLOWING, 'GET_PEOPLE_I_FOLLOW');

// Not used by the app yet.

export const getMyFollowers = relatedPeople(userRelationTypes.FOLLOWER, 'GET_MY_FOLLOWERS');

/** Follows the person whose invitation link opened the app. */
export const autoFollowUser = (link: DeepLinkData, onDone?: () => void) =>
  sendServerRequestUtility({
    path: 'share/deep-link-action',
    body: { share_item_id: link.custom_object?.share_item_id, share_type: PROFILE },
    toast: 'none',
    afterSuccess: () => onDone?.(),
  });
