import type { feedLocations } from '@/core/constants/places';

/** Where posts are shown: one of the feeds, or the page of a single post. */
export type FeedLocation = (typeof feedLocations)[keyof typeof feedLocations];

interface Feed {
  list: string;
  loading: string;
  /** The prefix of the request's three action types. */
  request: string;
  clear: string;
  /** The query parameter for the user or group whose posts are requested, if the feed needs one. */
  owner?: string;
}

export const feeds = {
  feed_following: {
    list: 'followingFeedItems',
    loading: 'loadingFollowingFeedItems',
    request: 'GET_FOLLOWING_FEED',
    clear: 'CLEAR_FOLLOWING_FEED',
  },
  feed_everyone: {
    list: 'everyoneFeedItems',
    loading: 'loadingEveryoneFeedItems',
    request: 'GET_EVERYONE_FEED',
    clear: 'CLEAR_EVERYONE_FEED',
  },
  feed_groups: {
    list: 'groupsFeedItems',
    loading: 'loadingGroupsFeedItems',
    request: 'GET_GROUPS_FEED',
    clear: 'CLEAR_GROUPS_FEED',
  },
  profile_feed: {
    list: 'profileFeedItems',
    loading: 'loadingProfileFeedItems',
    request: 'GET_PROFILE_FEED',
    clear: 'CLEAR_PROFILE_FEED',
  },
  particular_user: {
    list: 'particularUserFeedItems',
    loading: 'loadingParticularUserFeedItems',
    request: 'GET_PARTICULAR_USER_FEED',
    clear: 'CLEAR_PARTICULAR_USER_FEED',
    owner: 'vieweeId',
  },
  particular_group: {
    list: 'particularGroupFeedItems',
    loading: 'loadingParticularGroupFeedItems',
    request: 'GET_PARTICULAR_GROUP_FEED',
    clear: 'CLEAR_PARTICULAR_GROUP_FEED',
    owner: 'groupId',
  },
} as const satisfies Partial<Record<FeedLocation, Feed>>;

/** The type of the action that begins a feed anew with its newest posts. */
export const renewalType = (request: Feed['request']) => `${request}_RENEWED`;

export type FeedListLocation = keyof typeof feeds;
export type FeedListKey = (typeof feeds)[FeedListLocation]['list'];
export type FeedLoadingKey = (typeof feeds)[FeedListLocation]['loading'];

export const feedEntries = Object.entries(feeds) as [
  FeedListLocation,
  (typeof feeds)[FeedListLocation],
][];
