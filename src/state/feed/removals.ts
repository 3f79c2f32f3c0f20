import { change } from '@/core/requests/changes';
import type { RequestResult } from '@/core/requests/RequestResult';
import { sendServerRequestUtility } from '@/core/requests/sendServerRequestUtility';
import type { DeferredAction } from '@/core/store';
import { requestTypes } from '@/core/store/slice';
import { forgetPost, subjectOfPost } from '@/server/ownPosts/knownPosts';
import { FEED_ITEM_PUT_BACK, FeedActions } from './FeedActions';
import type { FeedLocation } from './feeds';
import type { NewFeedSlice } from './newFeedSlice';
import { openFeeds } from './postCopies';

interface Removal {
  path: string;
  /** The prefix of the request's three action types. */
  request: string;
  body: object;
  feedItemID: number;
  feedLocation?: FeedLocation;
  onSuccess?: (reply: unknown) => void;
}

let pendingRemovals = 0;

/** Whether the server may still list a post that the user has removed. */
export const isRemovingPosts = () => pendingRemovals > 0;

/** Removes the post from the feeds optimistically, and restores it on failure. */
const remove =
  ({
    path,
    request,
    body,
    onSuccess,
    ...removed
  }: Removal): DeferredAction<Promise<RequestResult>> =>
  async (dispatch) => {
    const { feedItemID } = removed;
    // Taken at each removal: a page that arrives meanwhile may add the post to another feed.
    const takenFrom: NewFeedSlice[] = [];
    const show = (isRemoved: boolean) => {
      if (isRemoved) {
        takenFrom.push(...openFeeds());
        dispatch({ type: FeedActions.REMOVE_FEED_ITEM_FROM_LIST, payload: removed });
        return;
      }
      dispatch({ type: FEED_ITEM_PUT_BACK, payload: { feedItemID, takenFrom } });
    };
    pendingRemovals += 1;
    const result = await change({
      thing: subjectOfPost(feedItemID),
      part: `removal of ${feedItemID}`,
      before: false,
      value: true,
      show,
      send: () =>
        dispatch(
          sendServerRequestUtility({
            path,
            body,
            ...requestTypes(request),
            toast: 'all',
            onSuccess,
          }),
        ),
    });
    pendingRemovals -= 1;
    if (result.ok) forgetPost(feedItemID);
    return result;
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
  sendServerRequestUtility({
    path: 'groups/kick-user',
    body: { group_id: groupID, user_id: userID },
    ...requestTypes('REMOVE_USER_FROM_GROUP'),
    toast: 'all',
    onSuccess,
  });
