import type { ID } from '@/core/records';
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
 * Whose posts a feed holds, where the place doesn't tell. A feed that starts anew gets a new record, by
 * which late pages are known.
 */
interface FeedSource {
  ownerID?: ID;
  /** The user has done something after which the server would send other posts. */
  isOutdated?: boolean;
}

/** The feeds, the post that is open by itself, and what other screens ask of the feeds. */
export interface NewFeedSlice
  extends Record<FeedListKey, FeedItem[]>,
    Record<FeedLoadingKey, boolean> {
  feedSources: Record<FeedListLocation, FeedSource>;
  singleFeedItemID: number | null;
  singleFeedItemObject: FeedItem | null;
  loadingSingleFeedItem: boolean;
  /** Who likes a post, and which. */
  likeUsersFeedItemID: number | null;
  likeUsersObject: LikeUsers;
  loadingLikeUsers: boolean;
  shareFeedState: ShareFeedState;
  /** The feed of one place is to load anew as soon as it is shown, or each when none is named. */
  triggerRefresh: boolean;
  triggerLocation: FeedLocation | null;
  /** The feed of the home page is to go to its top. */
  scrollToTopOfFeedPage: boolean;
  /** The edit of a post is being saved. */
  feedItemUpdating: boolean;
  updatingItemID: number | null;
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

export const newFeedDefaults = {
  ...Object.fromEntries(
    feedEntries.flatMap(([, { list, loading }]) => [
      [list, []],
      [loading, false],
    ]),
  ),
  feedSources: Object.fromEntries(feedEntries.map(([location]) => [location, {}])),
  singleFeedItemID: null,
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
} as unknown as NewFeedSlice;
