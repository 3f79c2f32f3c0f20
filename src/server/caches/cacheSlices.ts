/*
 * Defines one table of slices, from which the state type and reducers below and the action
 * creators in `DataCacheActions` are derived. An entry gives a slice its action type, the shape
 * that validates its persisted value and its initial value; small helpers cover the common pairs
 * of shape and start. A change takes one path: an action of the slice's type carries the whole new
 * value, and the reducer stores that payload. Nothing is merged here, so whoever changes a single
 * record must build the full value first.
 */
import { RecordMap } from '@/core/records/RecordMap';
import {
  anything,
  byKey,
  flag,
  list,
  number,
  orNull,
  record,
  type Shape,
  text,
} from '@/core/records/shapes';
import type { Action } from '@/core/store';
import {
  accountRecord,
  commentRecord,
  discussionRecord,
  episodeRecord,
  feedItemRecord,
  ids,
  idTypePair,
  notificationRecord,
  ownProfileRecord,
  playlistRecord,
  podcastRecord,
  recommendationRecord,
  userProfileRecord,
} from './entityRecords';
import {
  anyRecord,
  commentsStatus,
  type DeepLinkData,
  deepLinkData,
  downloadEntry,
  feedMetaData,
  knownPost,
  loginData,
  notificationsMetaData,
  protection,
  topOfFeedStats,
  userContactsData,
} from './records';

/**
 * The `type` must differ from that of the other slices: the reducers compare nothing else, so a
 * shared type would put one payload into both.
 */
interface CacheSlice<Value> {
  /** The type of the action that replaces the whole value. */
  type: string;
  /** Validates the persisted value when it is restored. */
  saved: Shape<Value>;
  /**
   * The value while the state is still undefined. This one instance is handed out each time, so it
   * must not be mutated.
   */
  start: Value;
}

/**
 * `NoInfer` makes `saved` alone decide the type of the slice, and `start` is merely checked
 * against it. That way an empty array as the start can't influence the inferred type.
 */
const slice = <Value>(
  type: string,
  saved: Shape<Value>,
  start: NoInfer<Value>,
): CacheSlice<Value> => ({ type, saved, start });

/**
 * A slice of ids alone, empty at first. The order of the array is kept as dispatched.
 */
const idList = (type: string) => slice(type, ids, []);

/**
 * Null tells a value that was never set from one that is empty. It becomes part of the slice's
 * type, so readers have to handle it.
 */
const nullAtFirst = <Value>(type: string, saved: Shape<Value>) =>
  slice<Value | null>(type, saved, null);

/** A slice whose initial value is the defaults of its shape. */
const withDefaults = <Value>(type: string, saved: Shape<Value>) =>
  slice(type, saved, saved({}) as Value);

/**
 * A cache of records that is null until it is first filled. The persisted form must be iterable
 * for `RecordMap.restore` to rebuild the map, with `entity` as the shape of its records; null, a
 * number or a plain object gives undefined instead of reaching `restore`.
 */
const entityCache = <Entity extends { id: number }>(type: string, entity: Shape<Entity>) =>
  nullAtFirst(type, (saved) => (isIterable(saved) ? RecordMap.restore(saved, entity) : undefined));

/**
 * The order of the checks matters: `in` throws on a primitive, and `typeof null` is 'object', so
 * both are ruled out first. Arrays and maps pass, but a string doesn't, although it can be
 * iterated.
 */
const isIterable = (given: unknown): given is Iterable<unknown> =>
  typeof given === 'object' && given !== null && Symbol.iterator in given;

/** The server client's slices of the store. To change one, pass its whole new value to `putSlice`. */
export const cacheSlices = {
  loginData: nullAtFirst('LOGIN_DATA_UPDATED', loginData),
  basicUserData: nullAtFirst('BASIC_USER_UPDATED', accountRecord),
  userProfileData: nullAtFirst('USER_PROFILE_UPDATED', ownProfileRecord),
  apiSupportedState: nullAtFirst('API_SUPPORTED_STATE_UPDATED', record({ api_supported: flag })),
  userDeactivatedState: nullAtFirst(
    'USER_DEACTIVATED_STATE_UPDATED',
    record({ user_deactivated: flag }),
  ),
  feedItemDataCache: entityCache('FEED_ITEM_DATA_CACHE_UPDATED', feedItemRecord),
  podcastsDataCache: entityCache('PODCASTS_DATA_CACHE_UPDATED', podcastRecord),
  episodesDataCache: entityCache('EPISODES_DATA_CACHE_UPDATED', episodeRecord),
  userProfileDataCache: entityCache('USER_PROFILE_DATA_CACHE_UPDATED', userProfileRecord),
  commentsDataCache: entityCache('COMMENTS_DATA_CACHE_UPDATED', commentRecord),
  discussionsDataCache: entityCache('DISCUSSIONS_DATA_CACHE_UPDATED', discussionRecord),
  playlistsDataCache: entityCache('PLAYLISTS_DATA_CACHE_UPDATED', playlistRecord),
  notificationsDataCache: entityCache('NOTIFICATIONS_DATA_CACHE_UPDATED', notificationRecord),
  recommendationsDataCache: entityCache('RECOMMENDATIONS_DATA_CACHE_UPDATED', recommendationRecord),
  commentsStatus: withDefaults('COMMENTS_STATUS_UPDATED', commentsStatus),
  topOfFeedStats: withDefaults('TOP_OF_FEED_STATS_UPDATED', topOfFeedStats),
  userContactsData: withDefaults('USER_CONTACTS_DATA_UPDATED', userContactsData),
  feedItemEveryIDsCache: idList('FEED_ITEM_EVERY_IDS_CACHE_UPDATED'),
  feedItemFollowIDsCache: idList('FEED_ITEM_FOLLOW_IDS_CACHE_UPDATED'),
  feedItemOwnIDsCache: idList('FEED_ITEM_OWN_IDS_CACHE_UPDATED'),
  feedItemFriendIDsCache: idList('FEED_ITEM_FRIEND_IDS_CACHE_UPDATED'),
  feedItemAllGroupsIDsCache: idList('FEED_ITEM_EVERY_GROUP_IDS_CACHE_UPDATED'),
  ownPostsCache: slice('OWN_POSTS_CACHE_UPDATED', list(knownPost), []),
  unsentProtections: slice('UNSENT_PROTECTIONS_UPDATED', list(protection), []),
  subscribedPodcastsIDCache: idList('SUBSCRIBED_PODCASTS_ID_CACHE_UPDATED'),
  recommendedPodcastsIDCache: idList('RECOMMENDED_PODCASTS_ID_CACHE_UPDATED'),
  bookmarkedEpisodesIDCache: slice('BOOKMARKED_EPISODES_ID_CACHE_UPDATED', list(idTypePair), []),
  latestEpisodesIDCache: idList('LATEST_EPISODES_ID_CACHE_UPDATED'),
  recommendationIDsCache: idList('RECOMMENDED_EPISODES_ID_CACHE_UPDATED'),
  episodesToReviewIDCache: idList('EPISODES_TO_REVIEW_ID_CACHE_UPDATED'),
  reviewedEpisodesIDCache: idList('REVIEWED_EPISODES_ID_CACHE_UPDATED'),
  followerUsersIDCache: idList('FOLLOWER_USERS_ID_CACHE_UPDATED'),
  followingUsersIDCache: idList('FOLLOWING_USERS_ID_CACHE_UPDATED'),
  influencerUsersIDCache: idList('INFLUENCER_USERS_ID_CACHE_UPDATED'),
  topFollowerUsersIDCache: idList('TOP_FOLLOWER_USERS_ID_CACHE_UPDATED'),
  friendsOfFriendsUsersIDCache: idList('FOF_USERS_ID_CACHE_UPDATED'),
  sonaveraTeamFollowersIDCache: idList('SONAVERA_TEAM_FOLLOWERS_ID_CACHE_UPDATED'),
  continueListeningEpisodesIDCache: idList('CONTINUE_LISTENING_EPISODES_ID_CACHE_UPDATED'),
  playlistsIDCache: idList('PLAYISTS_ID_CACHE_UPDATED'),
  downloadedEpisodesDataCache: nullAtFirst(
    'DOWNLOADED_EPISODES_DATA_CACHE_UPDATED',
    byKey(byKey(downloadEntry)),
  ),
  // These two stay empty: the positions in episodes are in the `episodePlayer` slice.
  playedEpisodesDataCache: nullAtFirst('PLAYED_EPISODES_DATA_CACHE_UPDATED', anyRecord),
  playedOfflineEpisodesDataCache: nullAtFirst(
    'PLAYED_OFFLINE_EPISODES_DATA_CACHE_UPDATED',
    byKey(downloadEntry),
  ),
  playingEpisodeInfoCache: nullAtFirst('PLAYING_EPISODE_INFO_CACHE_UPDATED', anything),
  followRequestsUserIDCache: idList('FRIEND_REQUESTS_USER_ID_CACHE_UPDATED'),
  notificationsIDCache: idList('NOTIFICATIONS_ID_CACHE_UPDATED'),
  blockedUsersIDCache: idList('BLOCKED_USERS_ID_CACHE_UPDATED'),
  influencerLikedEpisodesIDCache: idList('INFLUENCER_LIKED_EPISODE_ID_CACHE_UPDATED'),
  topTrendingEpisodesIDCache: idList('TOP_TRENDING_EPISODE_ID_CACHE_UPDATED'),
  adminRecommendedEpisodeIDCache: idList('ADMIN_RECOMMENDED_EPISODE_ID_CACHE_UPDATED'),
  notificationsMetaData: withDefaults('NOTIFICATIONS_META_DATA_UPDATED', notificationsMetaData),
  everyFeedMetaData: withDefaults('EVERY_FEED_META_DATA_UPDATED', feedMetaData),
  followFeedMetaData: withDefaults('FOLLOW_FEED_META_DATA_UPDATED', feedMetaData),
  ownFeedMetaData: withDefaults('OWN_FEED_META_DATA_UPDATED', feedMetaData),
  allGroupsFeedMetaData: withDefaults('EVERY_GROUP_FEED_META_DATA_UPDATED', feedMetaData),
  branchIODataCache: nullAtFirst<DeepLinkData>('BRANCH_IO_DATA_CACHE_UPDATED', deepLinkData),
  apiConnectionCount: slice('API_CONNECTION_COUNT_UPDATED', number, 0),
  notificationToken: nullAtFirst('NOTIFICATION_TOKEN_UPDATED', record({ token: orNull(text) })),
  pushNotificationData: nullAtFirst('PUSH_NOTIFICATION_DATA_UPDATED', anyRecord),
};

type Slices = typeof cacheSlices;

/**
 * Takes the type of each slice from its `start`, so a new entry in the table is typed without
 * further work: `apiConnectionCount` is a number, and a slice made by `nullAtFirst` includes null.
 */
export type CacheState = { [Key in keyof Slices]: Slices[Key]['start'] };

/**
 * Merges the slices into the store's own state type by declaration merging, so that `getState()`
 * knows them, as in `receiveRecords`, which reads `apiConnectionCount` from it. The empty body is
 * enough, since the members come from `CacheState`.
 */
declare module '@/core/store' {
  interface RootState extends CacheState {}
}

/**
 * A reducer accepts undefined, the state before its first action, but its return type is the
 * slice's own.
 */
type CacheReducers = {
  [Key in keyof CacheState]: (
    value: CacheState[Key] | undefined,
    action: Action,
  ) => CacheState[Key];
};

/**
 * Follows one rule for all slices. For `apiConnectionCount`, an undefined value becomes the start
 * 0; an action of type 'API_CONNECTION_COUNT_UPDATED' with payload 3 then gives 3, and an action
 * of another type returns the same 3. Only undefined selects the start, so a slice set to null
 * stays null. `Object.fromEntries` loses the link between key and value type, which the cast
 * restores, so the compiler doesn't check a payload against its slice here.
 */
export const appReducer = Object.fromEntries(
  Object.entries(cacheSlices).map(([key, { type, start }]) => [
    key,
    (value: unknown = start, action: Action) => (action.type === type ? action.payload : value),
  ]),
) as CacheReducers;
