import type { ID } from '@/core/records/ids';
import { creator } from '@/core/store/slice';
import { FeedActions } from './FeedActions';
import type { FeedLocation } from './feeds';
import type { ShareFeedState } from './records';

export * from './createFeedItem';
export * from './editFeedItem';
export * from './loaders';
export { likeUnlikeFeedItem, pinUnpinFeedItem, setFeedItemPrivacy } from './postToggles';
export * from './removals';
export { FeedActions };

/** Makes the feed at one location, or every feed, reload as soon as it is visible. */
export const setRefreshTrigger = (
  triggerState: boolean,
  triggerLocation: FeedLocation | null = null,
) => ({ type: FeedActions.SET_REFRESH_TRIGGER, payload: { triggerState, triggerLocation } });

/** Makes the home feed scroll to the top. The feed dispatches it again to reset the flag. */
export const setScrollToTopOfFeed = creator(FeedActions.SET_SCROLL_TO_TOP_OF_FEED);

export const setShareFeedState = creator<ShareFeedState>(FeedActions.SET_SHARE_FEED_STATE);

/** Updates the comment count on every copy of the post. */
export const updateNumOfCommentsInList = (feedItemID: number, numOfComments: number) => ({
  type: FeedActions.UPDATE_NUM_OF_COMMENTS_IN_LIST,
  payload: { feedItemID, numOfComments },
});

// Not used by the app yet.

export const moveFollowedUser = creator<ID>(FeedActions.MOVE_FOLLOWED_USER_TO_FOLLOWING_LIST);
export const removeVerifiedPerson = creator<ID>(FeedActions.REMOVE_VERIFIED_PERSON);
