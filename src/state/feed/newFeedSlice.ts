import { fromKeys } from '@/core/records/fromKeys';
import type { ListedPerson } from '../user/records';
import {
  type FeedListKey,
  type FeedListLocation,
  type FeedLoadingKey,
  type FeedLocation,
  feedEntries,
} from './feeds';
import type { FeedItem, LikeUsers, ShareFeedState } from './records';

/**
 * A feed that starts anew, such as after it was cleared, gets a new version. Comparing versions by
 * identity shows whether that has happened since a request.
 */
interface FeedVersion {
  /** The user has made a change that affects which posts the server would return. */
  isOutdated?: boolean;
}

/**
 * The feeds, the post on the single-post page, and the triggers that other screens set for the
 * feeds.
 */
export interface NewFeedSlice
  extends Record<FeedListKey, FeedItem[]>,
    Record<FeedLoadingKey, boolean> {
  feedVersions: Record<FeedListLocation, FeedVersion>;
  singleFeedItemObject: FeedItem | null;
  /** The post whose likers are in `likeUsersObject`. */
  likeUsersFeedItemID: number | null;
  likeUsersObject: LikeUsers;
  shareFeedState: ShareFeedState;
  /** Makes the feed at `triggerLocation`, or every feed if that is null, reload when visible. */
  triggerRefresh: boolean;
  triggerLocation: FeedLocation | null;
  /** Makes the home feed scroll to the top. */
  scrollToTopOfFeedPage: boolean;
  /** The edit of a post is being saved. */
  feedItemUpdating: boolean;
  updatingItemID: number | null;

  // Not used by the app yet.

  loadingSingleFeedItem: boolean;
  loadingLikeUsers: boolean;
  verifiedPeople: ListedPerson[] | null;
}

declare module '@/core/store' {
  interface RootState {
    newFeed: NewFeedSlice;
  }
}

export const noLikers: LikeUsers = { following: [], not_following: [], all: [] };

export const nothingShared: ShareFeedState = {
  episodeID: null,
  podcastID: null,
  playlistID: null,
  feedLocation: null,
};

export const newFeedDefaults: NewFeedSlice = {
  ...fromKeys(
    feedEntries.map(([, { list }]) => list),
    [],
  ),
  ...fromKeys(
    feedEntries.map(([, { loading }]) => loading),
    false,
  ),
  feedVersions: fromKeys(
    feedEntries.map(([location]) => location),
    {},
  ),
  singleFeedItemObject: null,
  loadingSingleFeedItem: false,
  likeUsersFeedItemID: null,
  likeUsersObject: noLikers,
  loadingLikeUsers: false,
  shareFeedState: nothingShared,
  triggerRefresh: false,
  triggerLocation: null,
  scrollToTopOfFeedPage: false,
  feedItemUpdating: false,
  updatingItemID: null,
  verifiedPeople: null,
};
