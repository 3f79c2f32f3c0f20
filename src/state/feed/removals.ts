import type { Reply } from '@/core/requests/sendAPIRequest';
import type { DeferredAction } from '@/core/store';
import { forgetPost } from '@/server/ownPosts/knownPosts';
import { post } from '../post';
import { FEED_ITEM_PUT_BACK, FeedActions } from './FeedActions';
import type { FeedLocation } from './feeds';
import type { NewFeedSlice } from './newFeedSlice';
import { sendOwnChange } from './ownChanges';

interface Removal {
  path: string;
  /** The prefix of the request's three action types. */
  request: string;
  body: object;
  feedItemID: number;
  feedLocation?: FeedLocation;
  onSuccess?: (reply: unknown) => void;
}

/** Removes the post from the feeds optimistically, and restores it on failure. */
const remove =
  ({ path, request, body, onSuccess, ...removed }: Removal): DeferredAction<Promise<Reply>> =>
  (dispatch, getState) => {
    // One snapshot per removal: a page that arrives meanwhile may add the post to another feed.
    const takenFrom: NewFeedSlice[] = [];
    const show = () => {
      takenFrom.push(getState().newFeed);
      dispatch({ type: FeedActions.REMOVE_FEED_ITEM_FROM_LIST, payload: removed });
    };
    const putBack = () => {
      const { feedItemID } = removed;
      for (const before of takenFrom) {
        dispatch({ type: FEED_ITEM_PUT_BACK, payload: { feedItemID, before } });
      }
    };

    show();
    return sendOwnChange({ show, isRemoval: true }, () =>
      dispatch(
        post(path, body, request, {
          onSuccess,
          afterSuccess: () => forgetPost(removed.feedItemID),
          onFailure: putBack,
        }),
      ),
    );
  };

export const deleteFeedItem = (feedItemID: number, onSuccess?: (reply: unknown) => void) =>
  remove({
    path: 'feed/delete-feed-item',
    request: 'DELETE_FEED_ITEM',
    body: { feed_item_id: feedItemID },
    feedItemID,
    onSuccess,
  });

export const deleteGroupPostByAdmin = (feedItemID: number, feedLocation: FeedLocation) =>
  remove({
    path: 'groups/delete-post',
    request: 'DELETE_GROUP_POST_BY_ADMIN',
    body: { post_id: feedItemID },
    feedItemID,
    feedLocation,
  });

/** Removes a member from a group, which reloads the group's feed. */
export const removeUserFromGroup = (
  groupID: number,
  userID: number,
  onSuccess?: (reply: unknown) => void,
) =>
  post('groups/kick-user', { group_id: groupID, user_id: userID }, 'REMOVE_USER_FROM_GROUP', {
    onSuccess,
  });
