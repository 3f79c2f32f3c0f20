import { change } from '@/core/requests/changes';
import { isRefusal, type RequestResult } from '@/core/requests/RequestResult';
import { isMissing, sendServerRequestUtility } from '@/core/requests/sendServerRequestUtility';
import { withQuery } from '@/core/requests/withQuery';
import { type DeferredAction, dispatch } from '@/core/store';
import { requestTypes } from '@/core/store/slice';
import { forgetPost, subjectOfPost } from '@/server/ownPosts/knownPosts';
import { dropProtections } from '@/server/protections';
import { membersRequest } from '../groups/groupLoaders';
import { FEED_ITEM_PUT_BACK, FeedActions } from './FeedActions';
import type { NewFeedSlice } from './newFeedSlice';
import { openFeeds } from './postCopies';

let pendingRemovals = 0;

/** Whether the server may still list a post that the user has removed. */
export const isRemovingPosts = () => pendingRemovals > 0;

/** With an expired token, after too many requests or while overloaded, a server refuses everything. */
const refusesAll = (status = 0) => [401, 403, 429].includes(status) || status >= 500;

async function isGone(feedItemID: number): Promise<boolean> {
  const path = withQuery('feed/get-single-post', { feed_id: feedItemID });
  const reply = await dispatch(sendServerRequestUtility({ path, toast: 'none' }));
  return !reply.ok && isRefusal(reply) && !refusesAll(reply.status);
}

const takeFromFeeds = (feedItemID: number) =>
  dispatch({ type: FeedActions.REMOVE_FEED_ITEM_FROM_LIST, payload: { feedItemID } });

/** For a refused change of a post, which may have been deleted since it was loaded. */
export async function removeIfGone(feedItemID: number): Promise<void> {
  if (await isGone(feedItemID)) takeFromFeeds(feedItemID);
}

/** Removes the post from the feeds optimistically, and restores it if the server still has it. */
const remove =
  (
    feedItemID: number,
    path: string,
    body: object,
    onSuccess?: (reply: unknown) => void,
  ): DeferredAction<Promise<RequestResult>> =>
  async (dispatch) => {
    // Taken at each removal: a page that arrives meanwhile may add the post to another feed.
    const takenFrom: NewFeedSlice[] = [];
    const show = (isRemoved: boolean) => {
      if (isRemoved) {
        takenFrom.push(...openFeeds());
        takeFromFeeds(feedItemID);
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
            toast: 'all',
            onSuccess,
            isDone: () => isGone(feedItemID),
          }),
        ),
    });
    pendingRemovals -= 1;
    if (!result.ok) return result;
    forgetPost(feedItemID);
    dropProtections(({ kind, id }) => kind === 'post' && id === feedItemID);
    return result;
  };

export const deleteFeedItem = (feedItemID: number, onSuccess?: (reply: unknown) => void) =>
  remove(feedItemID, 'feed/delete-feed-item', { feed_item_id: feedItemID }, onSuccess);

export const deleteGroupPostByAdmin = (feedItemID: number) =>
  remove(feedItemID, 'groups/delete-post', { post_id: feedItemID });

/** Removes a member from a group. They may have left, or another admin may have removed them. */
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
    isDone: () =>
      isMissing(membersRequest(groupID), ({ group_members }) =>
        group_members.some(({ user_id }) => user_id === userID),
      ),
  });
