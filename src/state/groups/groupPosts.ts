import { ToastMessageTypes } from '@/core/constants/notices';
import { GROUPS_FEED_ITEMS } from '@/core/constants/server';
import { latestRequest } from '@/core/requests/latestRequest';
import type { Reply } from '@/core/requests/sendAPIRequest';
import { sendServerRequestUtility } from '@/core/requests/sendServerRequestUtility';
import { type DeferredAction, dispatch } from '@/core/store';
import { requestTypes } from '@/core/store/slice';
import { showFailure, showToast } from '@/core/toast';
import { getFeedItemsForIDs } from '@/server/caches/fetchers';
import { getFeedItemIDs } from '@/server/commands/feed';
import { GroupsActions } from './GroupsActions';
import { getGroupDetails } from './groupLoaders';
import type { InGroup, PersonInGroup } from './records';

// Not used by the app yet.

const pageSize = 3;

const startFeedRequest = latestRequest();

/**
 * Loads the first `count` pages of a group's posts over the websocket. No page renders them: the
 * group's page has its posts in the `newFeed` slice.
 */
export const getGroupFeedList =
  (groupId: number, count: number, isPullToRefresh = false): DeferredAction<Promise<void>> =>
  async (dispatch) => {
    const isLatest = startFeedRequest();
    const fail = () => dispatch({ type: GroupsActions.GET_GROUP_FEED_LIST_ERROR });

    dispatch({ type: GroupsActions.GET_GROUP_FEED_LIST_REQUEST });
    if (isPullToRefresh) dispatch({ type: GroupsActions.PULL_TO_REFRESH_FEED });

    const answer = await getFeedItemIDs.whenConnected(
      GROUPS_FEED_ITEMS,
      groupId,
      null,
      pageSize * count,
    );
    if (!isLatest()) return;
    const isEnd = answer.ok && answer.body.last_page === true;
    dispatch({ type: GroupsActions.FEED_END_REACHED, payload: isEnd });
    const ids = answer.ok ? answer.body.feed_ids : [];
    if (ids.length === 0) {
      fail();
      return;
    }
    const records = await getFeedItemsForIDs(ids);
    if (!isLatest()) return;
    const posts = records.ok ? records.body : [];
    if (posts.length > 0) {
      dispatch({ type: GroupsActions.GET_GROUP_FEED_LIST_SUCCESS, payload: posts });
      return;
    }
    fail();
    showFailure('There was an issue getting feed items for this group. Please try again later.');
  };

const showErrorToast = (text: string) =>
  showToast(ToastMessageTypes.ERROR, 'An error has occurred', text);

/**
 * Moves the post optimistically. The feed is always reloaded, which also rolls back a failed move.
 */
export const pinUnpinPost =
  (
    groupId: number,
    postId: number,
    isPinned: boolean,
    count: number,
  ): DeferredAction<Promise<Reply>> =>
  (dispatch) => {
    const type = isPinned ? GroupsActions.PIN_POST_TO_TOP : GroupsActions.UNPIN_POST;
    const loadAgain = () => dispatch(getGroupFeedList(groupId, count));
    dispatch({ type, payload: postId });
    return dispatch(
      sendServerRequestUtility({
        path: 'groups/pin-unpin-post',
        body: { group_id: groupId, post_id: postId, pin_status: isPinned },
        toast: 'all',
        showError: () => showErrorToast('Please try again later.'),
        afterSuccess: loadAgain,
        onFailure: loadAgain,
      }),
    );
  };

export const deletePostFromFeed = (postId: number, groupId: number, count: number) =>
  sendServerRequestUtility({
    path: 'groups/delete-post',
    body: { post_id: postId },
    toast: 'all',
    showError: (reason) =>
      showErrorToast(
        reason === undefined
          ? 'There was an error deleting the post. Please try again later.'
          : 'There was an error deleting the post. Please try again later',
      ),
    afterSuccess: () => {
      dispatch(getGroupFeedList(groupId, count));
      dispatch({ type: GroupsActions.POST_DELETED, payload: postId });
    },
  });

export const kickUser = (body: PersonInGroup & { group_id: number }) =>
  sendServerRequestUtility({
    path: 'groups/kick-user',
    body,
    ...requestTypes('KICK_USER'),
    toast: 'all',
    afterSuccess: () => {
      dispatch(getGroupDetails(body.group_id));
      dispatch(getGroupFeedList(body.group_id, 1));
    },
  });

/** Sends nothing if the post has no group. */
export const postFeedItemToGroup =
  (
    post: Partial<InGroup> | undefined,
    onDone?: () => void,
  ): DeferredAction<Promise<Reply> | false> =>
  (dispatch) =>
    post?.group_id !== undefined &&
    dispatch(
      sendServerRequestUtility({
        path: 'groups/post-to-a-group',
        body: post,
        ...requestTypes('POST_FEED_ITEM_TO_GROUP', 'FAIL'),
        toast: 'all',
        afterSuccess: onDone,
      }),
    );
