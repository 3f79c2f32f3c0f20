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
  /** The name that its three request types begin with. */
  request: string;
  body: object;
  feedItemID: number;
  feedLocation?: FeedLocation;
  onSuccess?: (reply: unknown) => void;
}

/** The post leaves the feeds at once, and comes back if the server refuses. */
const remove =
  ({ path, request, body, onSuccess, ...removed }: Removal): DeferredAction<Promise<Reply>> =>
  (dispatch, getState) => {
    // A page that comes meanwhile may bring the post to a further place.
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
          afterwards: () => forgetPost(removed.feedItemID),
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

/** Takes a member out of a group, whose feed then loads anew. */
export const removeUserFromGroup = (
  groupID: number,
  userID: number,
  onSuccess?: (reply: unknown) => void,
) =>
  post('groups/kick-user', { group_id: groupID, user_id: userID }, 'REMOVE_USER_FROM_GROUP', {
    onSuccess,
  });
