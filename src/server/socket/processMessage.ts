import { notificationTypes } from '@/core/constants/notices';
import * as kinds from '@/core/constants/server';
import { injected } from '@/core/injected';
import { notNull } from '@/core/records/emptiness';
import { flag, number, oneOf, orElse, partial, record } from '@/core/records/shapes';
import { getState } from '@/core/store';
import { withFields } from '../caches/arrivals';
import { ids, ownProfileFields } from '../caches/entityRecords';
import { type IDListKey, putSlice } from '../caches/slices';
import { idPage } from '../commands/answers';
import { getNotificationIDsList } from '../commands/notifications';
import { followCounts, getFollowRequestUserIDsList, updateFollowCount } from '../commands/people';
import { getRecommendationIDs } from '../commands/recommendations';
import { setResetTopOfFeedStats } from '../commands/topOfFeed';
import { completeRecords } from './completeRecords';
import type { Effects, ServerMessage } from './messages';
import { effect, isRefused } from './messages';
import { recordChanges } from './recordChanges';

/** Replaces the cached list with the ids in the message's field `name`. */
const idList = (name: string, list: IDListKey) =>
  effect(idPage(name), (page) => putSlice(list, page[name] ?? []));

const feedLists = new Map<unknown, IDListKey>([
  [kinds.EVERY_FEED_ITEMS, 'feedItemEveryIDsCache'],
  [kinds.FOLLOW_FEED_ITEMS, 'feedItemFollowIDsCache'],
  [kinds.OWN_FEED_ITEMS, 'feedItemOwnIDsCache'],
  [kinds.ALL_GROUPS_FEED_ITEMS, 'feedItemAllGroupsIDsCache'],
]);

const idLists: Effects = {
  [kinds.FEED_ITEM_IDS_RESPONSE]: (message: ServerMessage) => {
    const list = feedLists.get(message.feed_type);
    if (list) idList('feed_ids', list)(message);
  },
  [kinds.SUBSCRIBED_PODCASTS_IDS_RESPONSE]: idList('podcast_ids', 'subscribedPodcastsIDCache'),
  [kinds.RECOMMENDED_PODCASTS_IDS_RESPONSE]: (message: ServerMessage) => {
    // A response with a tag covers only one category.
    if (notNull(message.podcast_tag)) return;
    idList('podcast_ids', 'recommendedPodcastsIDCache')(message);
  },
  [kinds.LATEST_EPISODE_IDS_RESPONSE]: idList('episode_ids', 'latestEpisodesIDCache'),
  [kinds.RECOMMENDATION_IDS_RESPONSE]: idList('recommendation_ids', 'recommendationIDsCache'),
  [kinds.EPISODES_TO_REVIEW_IDS_RESPONSE]: idList('episode_ids', 'episodesToReviewIDCache'),
  [kinds.REVIEWED_EPISODE_FEED_IDS_RESPONSE]: idList('feed_ids', 'reviewedEpisodesIDCache'),
  [kinds.FOLLOW_REQUEST_USER_IDS_RESPONSE]: idList('user_ids', 'followRequestsUserIDCache'),
  [kinds.ADMIN_RECOMMENDED_EPISODE_IDS_RESPONSE]: idList(
    'episode_ids',
    'adminRecommendedEpisodeIDCache',
  ),
  [kinds.BLOCKED_USER_IDS_RESPONSE]: idList('block_user_ids', 'blockedUsersIDCache'),
  [kinds.INFLUENCER_LIKED_EPISODE_IDS_RESPONSE]: idList(
    'episode_ids',
    'influencerLikedEpisodesIDCache',
  ),
  [kinds.TOP_TRENDING_EPISODE_IDS_RESPONSE]: idList('episode_ids', 'topTrendingEpisodesIDCache'),
};

const notificationData = partial({
  notification_ids: ids,
  last_page: flag,
  notifications_count: number,
  follow_Request_count: number,
});

const cardStats = record(
  {
    episodesToReviewCount: orElse(number, 0),
    newRecommendationsCount: orElse(number, 0),
    searchFriendsOn: orElse(flag, false),
  },
  { lastEpisodeToReviewID: number, lastRecommendationID: number },
);

/** What each type of notification triggers, besides reloading the notification list. */
const onNotification: Record<string, (message: ServerMessage) => void> = {
  [notificationTypes.recommendation]: () => {
    const { newRecommendationsCount } = getState().topOfFeedStats;
    setResetTopOfFeedStats({ newRecommendationsCount: newRecommendationsCount + 1 });
    getRecommendationIDs();
  },
  [notificationTypes.followRequest]: () => getFollowRequestUserIDsList(),
  [notificationTypes.followAlert]: effect(followCounts, updateFollowCount),
  [notificationTypes.followCountUpdate]: effect(followCounts, (counts) => {
    updateFollowCount(counts);
    injected.onFollowCounts();
  }),
};

/** Messages about the signed-in user: notifications, profile and the cards above the feed. */
const own: Effects = {
  [kinds.NOTIFICATION_DATA_RESPONSE]: effect(notificationData, (message) => {
    if (message.notification_ids) putSlice('notificationsIDCache', message.notification_ids);
    const metaData = withFields(getState().notificationsMetaData, {
      lastPage: message.last_page,
      unreadNotifications: message.notifications_count,
      unreadFollowRequests: message.follow_Request_count,
    });
    putSlice('notificationsMetaData', metaData);
  }),
  [kinds.NOTIFICATIONS_UPDATE_RESPONSE]: (message: ServerMessage) => {
    const type = oneOf(Object.keys(onNotification))(message.notification_type);
    if (type) onNotification[type]?.(message);
    getNotificationIDsList();
  },
  [kinds.USER_PROFILE_UPDATED_RESPONSE]: effect(
    record({ updated_fields: partial(ownProfileFields) }),
    ({ updated_fields }) => {
      const own = getState().userProfileData;
      if (own) putSlice('userProfileData', withFields(own, { ...updated_fields, id: own.id }));
    },
  ),
  [kinds.TOP_OF_FEED_STATS_RESPONSE]: effect(record({ stats: cardStats }), ({ stats }) =>
    setResetTopOfFeedStats({
      episodesToReviewCount: stats.episodesToReviewCount,
      newRecommendationsCount: stats.newRecommendationsCount,
      lastEpisodeToReviewID: stats.lastEpisodeToReviewID,
      lastRecommendationID: stats.lastRecommendationID,
      searchFriendsOn: stats.searchFriendsOn,
    }),
  ),
};

/** Refusals, and messages of any other type, only reach the callback of their command. */
const effects: Effects = { ...idLists, ...completeRecords, ...recordChanges, ...own };

export function processMessage(message: ServerMessage): void {
  if (!isRefused(message)) effects[message.message_id ?? -1]?.(message);
}
