import { APIMethod } from '@/core/constants/server';
import type { ID } from '@/core/records/ids';
import { changeQueue } from '@/core/requests/changeQueue';
import type { RequestResult } from '@/core/requests/RequestResult';
import type { Reply } from '@/core/requests/sendAPIRequest';
import { sendServerRequestUtility } from '@/core/requests/sendServerRequestUtility';
import type { DeferredAction } from '@/core/store';
import { changeOwnPost } from '@/server/ownPosts/postRequests';
import { sendOwnChange } from './ownChanges';
import { type PostToggleName, postToggles } from './postToggles';

const queueChange = changeQueue<boolean>();

interface Options {
  /** Extra fields for the request body. */
  others?: object;
  /** Decides when the request is sent. */
  sendVia?: (send: () => Promise<Reply>) => Promise<Reply>;
}

/** Sets a toggle optimistically in every list, and rolls back to the server's value on failure. */
const setPostToggle =
  (
    name: PostToggleName,
    id: ID,
    isSet: boolean,
    { others, sendVia = (send) => send() }: Options = {},
  ): DeferredAction<Promise<RequestResult>> =>
  (dispatch) => {
    const { path, types, ...fields } = postToggles[name];
    const bodyOf = (value: boolean) => ({ ...others, [fields.id]: id, [fields.isSet]: value });
    const show = (value: boolean) => dispatch({ type: types.requestType, payload: bodyOf(value) });
    const send = () =>
      dispatch(
        sendServerRequestUtility({
          path,
          ...types,
          method: APIMethod.POST,
          body: bodyOf(isSet),
          toast: 'all',
        }),
      );
    show(isSet);
    return queueChange({
      key: `${name} ${id}`,
      before: !isSet,
      value: isSet,
      send: () => sendOwnChange({ show: () => show(isSet) }, () => sendVia(send)),
      settle: show,
    });
  };

export const likeUnlikeFeedItem = (feedItemID: number, isLiked: boolean) =>
  setPostToggle('like', feedItemID, isLiked);

/** Hides one of the user's posts from everyone else, or unhides it. */
export const setFeedItemPrivacy = (feedItemID: number, isHidden: boolean) =>
  setPostToggle('hide', feedItemID, isHidden, {
    sendVia: (send) => changeOwnPost(feedItemID, { isHidden }, send),
  });

export const pinUnpinFeedItem = (groupID: number, feedItemID: number, isPinned: boolean) =>
  setPostToggle('pin', feedItemID, isPinned, { others: { group_id: groupID } });
