import { APIMethod } from '@/core/constants/server';
import { change } from '@/core/requests/changes';
import type { RequestResult } from '@/core/requests/RequestResult';
import { sendServerRequestUtility } from '@/core/requests/sendServerRequestUtility';
import type { DeferredAction } from '@/core/store';
import { knownPost } from '@/server/ownPosts/knownPosts';
import { showPostChange } from '@/server/ownPosts/postChanges';
import { subjectOfPost } from '@/server/ownPosts/postRequests';
import { protect } from '@/server/protections';
import { type PostToggleName, postToggles } from './postToggles';

/** Sets a toggle of a post optimistically in every list. `others` are further request fields. */
const setPostToggle =
  (
    name: PostToggleName,
    id: number,
    isSet: boolean,
    others?: object,
  ): DeferredAction<Promise<RequestResult>> =>
  (dispatch) => {
    const { path, types, ...fields } = postToggles[name];
    const bodyOf = (value: boolean) => ({ ...others, [fields.id]: id, [fields.isSet]: value });
    return change({
      thing: subjectOfPost(id),
      part: `${name} ${id}`,
      before: !isSet,
      value: isSet,
      show: (value) => {
        dispatch({ type: types.requestType, payload: bodyOf(value) });
        // Also saved: later listens and stars are as visible as this post.
        if (name === 'hide')
          showPostChange({ id, subject: knownPost(id)?.subject, isHidden: value });
      },
      send: () =>
        dispatch(
          sendServerRequestUtility({
            path,
            ...types,
            method: APIMethod.POST,
            body: bodyOf(isSet),
            toast: 'all',
          }),
        ),
    });
  };

export const likeUnlikeFeedItem = (feedItemID: number, isLiked: boolean) =>
  setPostToggle('like', feedItemID, isLiked);

/** Hides one of the user's posts from everyone else, or unhides it. */
export const setFeedItemPrivacy =
  (feedItemID: number, isHidden: boolean): DeferredAction<Promise<RequestResult>> =>
  (dispatch) =>
    protect({ kind: 'post', id: feedItemID }, isHidden, () =>
      dispatch(setPostToggle('hide', feedItemID, isHidden)),
    );

export const pinUnpinFeedItem = (groupID: number, feedItemID: number, isPinned: boolean) =>
  setPostToggle('pin', feedItemID, isPinned, { group_id: groupID });
