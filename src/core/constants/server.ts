import { keysAsValues } from './keysAsValues';

/** Sent when joining the websocket; the server responds whether it still supports this version. */
export const apiVersion = 20;

/** `error_code` of an error message that refuses the join. */
export const ERROR_JOINING_NETWORK = -1;

// `message_id` of what the server sends over the websocket.
export const WS_MSG_ERROR = 0;
export const WS_MSG_JOINED_NETWORK = 1;
export const FEED_ITEM_IDS_RESPONSE = 2;
export const FEED_ITEMS_FOR_IDS_RESPONSE = 3;
export const PODCASTS_FOR_IDS_RESPONSE = 4;
export const SUBSCRIBED_PODCASTS_IDS_RESPONSE = 5;
export const RECOMMENDED_PODCASTS_IDS_RESPONSE = 6;
export const PODCAST_EPISODES_FOR_IDS_RESPONSE = 7;
export const LATEST_EPISODE_IDS_RESPONSE = 9;
export const RECOMMENDATION_IDS_RESPONSE = 10;
export const EPISODES_TO_REVIEW_IDS_RESPONSE = 11;
export const REVIEWED_EPISODE_FEED_IDS_RESPONSE = 12;
export const USER_PROFILES_FOR_IDS_RESPONSE = 13;
export const COMMENT_ADDED_RESPONSE = 14;
export const LIKE_ADDED_RESPONSE = 15;
export const USER_PROFILE_INFO_RESPONSE = 18;
export const COMMENTS_FOR_IDS_RESPONSE = 19;
export const NOTIFICATION_DATA_RESPONSE = 21;
export const NOTIFICATIONS_FOR_IDS_RESPONSE = 22;
export const USER_PROFILE_UPDATED_RESPONSE = 23;
export const FOLLOW_REQUEST_USER_IDS_RESPONSE = 24;
export const FEED_ITEM_UPDATE_RESPONSE = 25;
export const NOTIFICATIONS_UPDATE_RESPONSE = 26;
export const NEW_FEED_ITEM_RESPONSE = 27;
export const COMMENT_LIKE_ADDED_RESPONSE = 28;
export const COMMENT_PAGE_UPDATE_RESPONSE = 29;
export const ADMIN_RECOMMENDED_EPISODE_IDS_RESPONSE = 30;
export const BLOCKED_USER_IDS_RESPONSE = 31;
export const RECOMMENDATIONS_FOR_IDS_RESPONSE = 32;
export const TOP_OF_FEED_STATS_RESPONSE = 33;
export const INFLUENCER_LIKED_EPISODE_IDS_RESPONSE = 34;
export const TOP_TRENDING_EPISODE_IDS_RESPONSE = 35;
export const DISCUSSIONS_FOR_IDS_RESPONSE = 38;

// Which feed a websocket feed command is about.
export const EVERY_FEED_ITEMS = 'every';
export const FOLLOW_FEED_ITEMS = 'follow';
export const OWN_FEED_ITEMS = 'own';
export const FRIEND_FEED_ITEMS = 'friend';
export const GROUPS_FEED_ITEMS = 'group';
export const ALL_GROUPS_FEED_ITEMS = 'all_my_groups';

/** The profile-picture value that removes the picture. */
export const PROFILE_IMAGE_DELETE = 'delete';

export const APIMethod = keysAsValues('POST', 'GET', 'PUT', 'DELETE', 'PATCH');
export const idArrayTypes = keysAsValues('podcast', 'episode', 'playlist');
export const reportContentTypes = keysAsValues('user', 'review', 'comment', 'discussion');
export const userTypes = keysAsValues('none', 'listener', 'podcaster');
export const feedItemTypes = keysAsValues('listen', 'review');

export const userRelationTypes = {
  FOLLOWER: 'follower',
  FOLLOWING: 'following',
  FRIEND: 'friend',
  FOLLOWER_AND_I_AM_NOT_FOLLOWING: 'follower-and-i-am-not-following',
} as const;

export const followStatuses = {
  following: 'following',
  notFollowing: 'not_following',
  pending: 'pending',
  ownProfile: 'own_profile',
} as const;

export const feedLinkedItemTypes = {
  EPISODE: 'episode',
  PODCAST: 'podcast',
  PLAY_LIST: 'playlist',
  TEXT_ONLY: 'None',
} as const;

export const leaderboardTimePeriods = {
  WEEK: 'week',
  MONTH: 'month',
  ALL_TIME: 'alltime',
} as const;

export const leaderboardIds = { WEEK: 0, MONTH: 1, ALL_TIME: 2 } as const;

// Not used by the app yet.

// Further values of `message_id`.
export const BOOKMARKED_EPISODE_IDS_RESPONSE = 8;
export const BOOKMARK_ADDED_RESPONSE = 16;
export const RESET_FRIEND_FEED_TRACKING = 17;
export const SUBSCRIPTION_ADDED_RESPONSE = 20;
export const PROMOTED_USER_IDS_RESPONSE = 36;
export const FOF_USER_IDS_RESPONSE = 37;
