import { put, requestChanges, requestTypes, sliceReducer } from '@/core/store/slice';
import { changesElsewhere } from './changesElsewhere';
import { FEED_ITEM_PUT_BACK, FeedActions } from './FeedActions';
import { type FeedLocation, feedEntries, renewalType } from './feeds';
import { type NewFeedSlice, newFeedDefaults } from './newFeedSlice';
import { changePosts, isPost, putPostBack, removePost } from './postCopies';
import { toggleChanges } from './postToggles';
import type { FeedItem, LikeUsers } from './records';

type Slice = NewFeedSlice;

const feedChanges = feedEntries.map(([location, { list, loading, request, clear }]) => ({
  ...requestChanges<Slice>(requestTypes(request), { reply: list, isAppended: true, loading }),
  // The response to a page that is on its way will be dropped, so it can't end the loading state.
  [renewalType(request)]: ({ feedVersions }: Slice, newest: FeedItem[]) => ({
    [list]: newest,
    [loading]: false,
    feedVersions: { ...feedVersions, [location]: {} },
  }),
  // A cleared feed shows its loading state until the next page arrives.
  [clear]: ({ feedVersions }: Slice) => ({
    [list]: [],
    [loading]: true,
    feedVersions: { ...feedVersions, [location]: {} },
  }),
}));

const singlePostChanges = requestChanges<Slice>(requestTypes('GET_SINGLE_FEED_ITEM'), {
  reply: 'singleFeedItemObject',
  loading: 'loadingSingleFeedItem',
});

const likerChanges = {
  [FeedActions.GET_LIKE_USERS_REQUEST]: (_: Slice, { feedItemId }: { feedItemId: number }) => ({
    likeUsersFeedItemID: feedItemId,
    loadingLikeUsers: true,
  }),
  [FeedActions.GET_LIKE_USERS_SUCCESS]: (_: Slice, likeUsersObject: LikeUsers) => ({
    likeUsersObject,
    loadingLikeUsers: false,
  }),
  [FeedActions.GET_LIKE_USERS_FAILURE]: () => ({ loadingLikeUsers: false }),
  [FeedActions.MOVE_FOLLOWED_USER_TO_FOLLOWING_LIST]: (
    { likeUsersObject }: Slice,
    userID: number,
  ) => {
    const { following, not_following } = likeUsersObject;
    return {
      likeUsersObject: {
        ...likeUsersObject,
        following: [...following, ...not_following.filter(({ user_id }) => user_id === userID)],
        not_following: not_following.filter(({ user_id }) => user_id !== userID),
      },
    };
  },
};

const editEnded = { updatingItemID: null, feedItemUpdating: false };

const editChanges = {
  [FeedActions.UPDATE_EDITED_FEED_ITEM_REQUEST]: (_: Slice, feedItemID: number) => ({
    updatingItemID: feedItemID,
    feedItemUpdating: true,
  }),
  [FeedActions.UPDATE_EDITED_FEED_ITEM_SUCCESS]: () => editEnded,
  [FeedActions.EDIT_FEED_ITEM_FAILURE]: () => editEnded,
};

interface CommentCount {
  feedItemID: number;
  numOfComments: number;
}

const countComments = (slice: Slice, { feedItemID, numOfComments }: CommentCount) =>
  changePosts(slice, isPost(feedItemID), () => ({ number_of_comments: numOfComments }));

const ownChanges = {
  [FeedActions.REMOVE_FEED_ITEM_FROM_LIST]: (
    slice: Slice,
    { feedItemID }: { feedItemID: number },
  ) => removePost(slice, feedItemID),
  [FEED_ITEM_PUT_BACK]: (
    slice: Slice,
    { feedItemID, takenFrom }: { feedItemID: number; takenFrom: Slice[] },
  ) => putPostBack(slice, feedItemID, takenFrom),
  [FeedActions.UPDATE_NUM_OF_COMMENTS_IN_LIST]: countComments,

  [FeedActions.SET_SHARE_FEED_STATE]: put('shareFeedState'),
  [FeedActions.SET_REFRESH_TRIGGER]: (
    _: Slice,
    {
      triggerState,
      triggerLocation,
    }: { triggerState: boolean; triggerLocation: FeedLocation | null },
  ) => ({ triggerRefresh: triggerState, triggerLocation }),
  [FeedActions.SET_SCROLL_TO_TOP_OF_FEED]: ({ scrollToTopOfFeedPage }: Slice) => ({
    scrollToTopOfFeedPage: !scrollToTopOfFeedPage,
  }),

  [FeedActions.GET_VERIFIED_PEOPLE_SUCCESS]: put('verifiedPeople'),
  [FeedActions.REMOVE_VERIFIED_PERSON]: ({ verifiedPeople }: Slice, userID: number) => ({
    verifiedPeople: verifiedPeople?.filter(({ user_id }) => user_id !== userID) ?? null,
  }),
};

export const newFeedReducer = sliceReducer<Slice>(
  newFeedDefaults,
  Object.assign(
    {
      ...singlePostChanges,
      ...likerChanges,
      ...editChanges,
      ...ownChanges,
      ...toggleChanges,
      ...changesElsewhere,
    },
    ...feedChanges,
  ),
);
