/** The three notification lists. */
export const notificationScreens = {
  MAIN: 'main',
  GROUP: 'group',
  NEW_EPISODES: 'new_episodes',
} as const;

/** The server's names for the kinds of notification. */
export const notificationTypes = {
  followAlert: 'follow_alert',
  followRequest: 'follow_request',
  recommendation: 'recommendation',
  postLiked: 'post_liked',
  newReview: 'new_review',
  newComment: 'new_comment',
  friendJoin: 'friend_join',
  followCountUpdate: 'follow_count_update',
  commentMention: 'comment_mention',
  discussionMention: 'discussion_mention',
  thoughtMention: 'thought_mention',
  sharePrompt: 'share_prompt',
  followerListen: 'follower_listen',
  autoRecommend: 'auto_recommend',
  trendingEpisode: 'trending_episode',
  updatedPodcast: 'updated_podcast',
  celebrityJoin: 'celebrity_join',
  featuredSearch: 'user_feat_search',
  featuredFeed: 'user_feat_feed',
  featuredOnboarding: 'user_feat_onboard',
  userVerified: 'user_influencer',
  groupJoin: 'group_join',
  groupInvitation: 'group_invitation',
  groupJoinRequest: 'group_join_request',
  groupShare: 'group_share',
  groupPrompt: 'group_prompt',
  groupMemberStatus: 'group_member_status',
  newFeatureFeed: 'new_feat_feed',
  newFeatureLibrary: 'new_feat_library',
  newFeatureSearch: 'new_feat_search',
  newFeatureAlerts: 'new_feat_alerts',
  newFeatureProfile: 'new_feat_profile',
  newFeaturePodcast: 'new_feat_podcast',
  newFeatureEpisode: 'new_feat_episode',
  newFeatureGroups: 'new_feat_groups',
  newFeatureUser: 'new_feat_user',
} as const;

/** The user's setting that switches a kind of notification on and off. */
export const mapNotificationTypeToUserSettings = {
  follow_alert: 'notify_follow_alert',
  follow_request: 'notify_follow_request',
  recommendation: 'notify_recommendation',
  new_review: 'notify_new_review',
  new_comment: 'notify_new_comment',
  friend_join: 'notify_friend_join',
  thought_mention: 'notify_new_mention',
  comment_mention: 'notify_new_mention',
  discussion_mention: 'notify_new_mention',
  follower_listen: 'notify_follower_listen',
  auto_recommend: 'notify_auto_recommend',
  trending_episode: 'notify_trending_episode',
  group_share: 'notify_new_group_post',
  updated_podcast: 'notify_new_episodes',
} as const;

/** Where a notification leads: a tab or a page. */
export const notificationNavigationLocations = {
  FEED: 'feed_tab',
  LIBRARY: 'library_tab',
  SEARCH: 'search_tab',
  OWN_PROFILE: 'profile_tab',
  ALL_EPISODES_LEADERBOARD: 'all_episode_leaderboard',
  ALL_EPISODES_LEADERBOARD_INDIE: 'all_episode_leaderboard_indie',
  ALL_PODCAST_LEADERBOARD: 'all_podcast_leaderboard',
  ALL_PODCAST_LEADERBOARD_INDIE: 'all_podcast_leaderboard_indie',
  PODCASTER_LEADERBOARD: 'podcaster_leaderboard',
  MOST_LISTENS_LEADERBOARD: 'most_listens_leaderboard',
  MOST_REVIEWS_LEADERBOARD: 'most_reviews_leaderboard',
  LEADERBOARD_CATEGORIES: 'leaderboard_categories',
  USER_PROFILE: 'user_profile',
  FEED_POST: 'feed_post',
  COMMENT: 'comment',
  GROUP: 'group',
  EPISODE: 'episode',
  PODCAST: 'podcast',
  PLAYLIST: 'playlist',
} as const;

export const ToastMessageTypes = Object.freeze({
  INFO: 'info',
  SUCCESS: 'success',
  ERROR: 'error',
} as const);
