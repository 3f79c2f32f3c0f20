import type { RecordMap } from '@/core/records/RecordMap';
import type {
  AccountRecord,
  CommentRecord,
  DiscussionRecord,
  EpisodeRecord,
  FeedItemRecord,
  IdTypePair,
  NotificationRecord,
  OwnProfileRecord,
  PlaylistRecord,
  PodcastRecord,
  RecommendationRecord,
  UserProfileRecord,
} from './entityRecords';
import type {
  CommentsStatus,
  DeepLinkData,
  DownloadEntry,
  FeedMetaData,
  LoginData,
  NotificationsMetaData,
  TopOfFeedStats,
  UserContactsData,
} from './records';

interface CacheSlice<Value> {
  /** The action type that replaces the whole value. */
  type: string;
  start: Value;
}

const slice = <Value>(type: string, start: Value): CacheSlice<Value> => ({ type, start });

/** Null until the first record comes. */
const entityCache = <Entity extends { id: number }>(type: string) =>
  slice<RecordMap<Entity> | null>(type, null);

const firstPage: FeedMetaData = { lastPage: false, pageCount: 1 };

/**
 * What the server client keeps in the store. The slices hold no logic: whoever changes one
 * dispatches its whole new value.
 */
export const cacheSlices = {
  loginData: slice<LoginData | null>('LOGIN_DATA_UPDATED', null),
  basicUserData: slice<AccountRecord | null>('BASIC_USER_UPDATED', null),
  userProfileData: slice<OwnProfileRecord | null>('USER_PROFILE_UPDATED', null),
  apiSupportedState: slice<{ api_supported: boolean } | null>('API_SUPPORTED_STATE_UPDATED', null),
  userDeactivatedState: slice<{ user_deactivated: boolean } | null>(
    'USER_DEACTIVATED_STATE_UPDATED',
    null,
  ),
  feedItemDataCache: entityCache<FeedItemRecord>('FEED_ITEM_DATA_CACHE_UPDATED'),
  podcastsDataCache: entityCache<PodcastRecord>('PODCASTS_DATA_CACHE_UPDATED'),
  episodesDataCache: entityCache<EpisodeRecord>('EPISODES_DATA_CACHE_UPDATED'),
  userProfileDataCache: entityCache<UserProfileRecord>('USER_PROFILE_DATA_CACHE_UPDATED'),
  commentsDataCache: entityCache<CommentRecord>('COMMENTS_DATA_CACHE_UPDATED'),
  discussionsDataCache: entityCache<DiscussionRecord>('DISCUSSIONS_DATA_CACHE_UPDATED'),
  playlistsDataCache: entityCache<PlaylistRecord>('PLAYLISTS_DATA_CACHE_UPDATED'),
  notificationsDataCache: entityCache<NotificationRecord>('NOTIFICATIONS_DATA_CACHE_UPDATED'),
  recommendationsDataCache: entityCache<RecommendationRecord>('RECOMMENDATIONS_DATA_CACHE_UPDATED'),
  commentsStatus: slice<CommentsStatus>('COMMENTS_STATUS_UPDATED', {
    feedID: 0,
    commentsUpdated: false,
    cacheVersionNumber: 0,
  }),
  topOfFeedStats: slice<TopOfFeedStats>('TOP_OF_FEED_STATS_UPDATED', {
    welcomeToSonaveraOn: true,
    episodesToReviewCount: 0,
    lastEpisodeToReviewID: null,
    newRecommendationsCount: 0,
    lastRecommendationID: null,
    searchFriendsOn: false,
    searchFriendsCount: 0,
    verifyPodNotifcationOn: true,
  }),
  userContactsData: slice<Partial<UserContactsData>>('USER_CONTACTS_DATA_UPDATED', {}),
  feedItemEveryIDsCache: slice<number[]>('FEED_ITEM_EVERY_IDS_CACHE_UPDATED', []),
  feedItemFollowIDsCache: slice<number[]>('FEED_ITEM_FOLLOW_IDS_CACHE_UPDATED', []),
  feedItemOwnIDsCache: slice<number[]>('FEED_ITEM_OWN_IDS_CACHE_UPDATED', []),
  feedItemFriendIDsCache: slice<number[]>('FEED_ITEM_FRIEND_IDS_CACHE_UPDATED', []),
  feedItemAllGroupsIDsCache: slice<number[]>('FEED_ITEM_EVERY_GROUP_IDS_CACHE_UPDATED', []),
  subscribedPodcastsIDCache: slice<number[]>('SUBSCRIBED_PODCASTS_ID_CACHE_UPDATED', []),
  recommendedPodcastsIDCache: slice<number[]>('RECOMMENDED_PODCASTS_ID_CACHE_UPDATED', []),
  bookmarkedEpisodesIDCache: slice<IdTypePair[]>('BOOKMARKED_EPISODES_ID_CACHE_UPDATED', []),
  latestEpisodesIDCache: slice<number[]>('LATEST_EPISODES_ID_CACHE_UPDATED', []),
  recommendationIDsCache: slice<number[]>('RECOMMENDED_EPISODES_ID_CACHE_UPDATED', []),
  episodesToReviewIDCache: slice<number[]>('EPISODES_TO_REVIEW_ID_CACHE_UPDATED', []),
  reviewedEpisodesIDCache: slice<number[]>('REVIEWED_EPISODES_ID_CACHE_UPDATED', []),
  followerUsersIDCache: slice<number[]>('FOLLOWER_USERS_ID_CACHE_UPDATED', []),
  followingUsersIDCache: slice<number[]>('FOLLOWING_USERS_ID_CACHE_UPDATED', []),
  influencerUsersIDCache: slice<number[]>('INFLUENCER_USERS_ID_CACHE_UPDATED', []),
  topFollowerUsersIDCache: slice<number[]>('TOP_FOLLOWER_USERS_ID_CACHE_UPDATED', []),
  friendsOfFriendsUsersIDCache: slice<number[]>('FOF_USERS_ID_CACHE_UPDATED', []),
  sonaveraTeamFollowersIDCache: slice<number[]>('SONAVERA_TEAM_FOLLOWERS_ID_CACHE_UPDATED', []),
  continueListeningEpisodesIDCache: slice<number[]>(
    'CONTINUE_LISTENING_EPISODES_ID_CACHE_UPDATED',
    [],
  ),
  playlistsIDCache: slice<number[]>('PLAYISTS_ID_CACHE_UPDATED', []),
  downloadedEpisodesDataCache: slice<Record<string, Record<string, DownloadEntry>> | null>(
    'DOWNLOADED_EPISODES_DATA_CACHE_UPDATED',
    null,
  ),
  playedEpisodesDataCache: slice<Record<string, unknown> | null>(
    'PLAYED_EPISODES_DATA_CACHE_UPDATED',
    null,
  ),
  playedOfflineEpisodesDataCache: slice<Record<string, DownloadEntry> | null>(
    'PLAYED_OFFLINE_EPISODES_DATA_CACHE_UPDATED',
    null,
  ),
  playingEpisodeInfoCache: slice<unknown>('PLAYING_EPISODE_INFO_CACHE_UPDATED', null),
  followRequestsUserIDCache: slice<number[]>('FRIEND_REQUESTS_USER_ID_CACHE_UPDATED', []),
  notificationsIDCache: slice<number[]>('NOTIFICATIONS_ID_CACHE_UPDATED', []),
  blockedUsersIDCache: slice<number[]>('BLOCKED_USERS_ID_CACHE_UPDATED', []),
  influencerLikedEpisodesIDCache: slice<number[]>('INFLUENCER_LIKED_EPISODE_ID_CACHE_UPDATED', []),
  topTrendingEpisodesIDCache: slice<number[]>('TOP_TRENDING_EPISODE_ID_CACHE_UPDATED', []),
  adminRecommendedEpisodeIDCache: slice<number[]>('ADMIN_RECOMMENDED_EPISODE_ID_CACHE_UPDATED', []),
  notificationsMetaData: slice<NotificationsMetaData>('NOTIFICATIONS_META_DATA_UPDATED', {
    lastPage: false,
    pageCount: 1,
    unreadNotifications: 0,
    unreadFollowRequests: 0,
    lastUnreadNotificationID: null,
    lastSeenNotificationID: null,
    notificationScreenOpen: false,
  }),
  everyFeedMetaData: slice<FeedMetaData>('EVERY_FEED_META_DATA_UPDATED', firstPage),
  followFeedMetaData: slice<FeedMetaData>('FOLLOW_FEED_META_DATA_UPDATED', firstPage),
  ownFeedMetaData: slice<FeedMetaData>('OWN_FEED_META_DATA_UPDATED', firstPage),
  allGroupsFeedMetaData: slice<FeedMetaData>('EVERY_GROUP_FEED_META_DATA_UPDATED', firstPage),
  branchIODataCache: slice<DeepLinkData | null>('BRANCH_IO_DATA_CACHE_UPDATED', null),
  apiConnectionCount: slice<number>('API_CONNECTION_COUNT_UPDATED', 0),
  notificationToken: slice<{ token: string | null } | null>('NOTIFICATION_TOKEN_UPDATED', null),
  pushNotificationData: slice<Record<string, unknown> | null>(
    'PUSH_NOTIFICATION_DATA_UPDATED',
    null,
  ),
};
