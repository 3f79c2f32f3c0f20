import { notificationTypes } from '@/core/constants/notices';
import * as kinds from '@/core/constants/server';
import { getField, notNull } from '@/core/records';
import { getState } from '@/core/store';
import type { OwnProfileRecord } from '../caches/entityRecords';
import type { TopOfFeedStats } from '../caches/records';
import { type IDListKey, putSlice } from '../caches/slices';
import { getNotificationIDsList } from '../commands/notifications';
import { getFollowRequestUserIDsList, updateFollowCount } from '../commands/people';
import { getRecommendationIDs } from '../commands/recommendations';
import { setResetTopOfFeedStats } from '../commands/topOfFeed';
import type { Effects, ServerMessage } from './messages';
import { recordChanges } from './recordChanges';
import { wholeRecords } from './wholeRecords';

/** The ids take the place of those that the list held. */
const idList = (name: string, list: IDListKey) => (message: ServerMessage) => {
  const ids = getField<number[] | null>(message, name, null);
  if (ids) putSlice(list, ids);
};

const feedLists: Record<string, IDListKey> = {
  [kinds.EVERY_FEED_ITEMS]: 'feedItemEveryIDsCache',
  [kinds.FOLLOW_FEED_ITEMS]: 'feedItemFollowIDsCache',
  [kinds.OWN_FEED_ITEMS]: 'feedItemOwnIDsCache',
  [kinds.ALL_GROUPS_FEED_ITEMS]: 'feedItemAllGroupsIDsCache',
};

const idLists: Effects = {
  [kinds.FEED_ITEM_IDS_RESPONSE]: (message: ServerMessage) => {
    const list = feedLists[String(message.feed_type)];
    if (list) idList('feed_ids', list)(message);
  },
  [kinds.SUBSCRIBED_PODCASTS_IDS_RESPONSE]: idList('podcast_ids', 'subscribedPodcastsIDCache'),
  [kinds.RECOMMENDED_PODCASTS_IDS_RESPONSE]: (message: ServerMessage) => {
    // One with a tag is about a single category.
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

interface NotificationData {
  notification_ids?: number[];
  last_page?: boolean;
  notifications_count?: number;
  follow_Request_count?: number;
}

/** What a notification calls for, beside the list that tells it. */
const onNotification: Record<string, (message: ServerMessage) => void> = {
  [notificationTypes.recommendation]: () => {
    const { newRecommendationsCount } = getState().topOfFeedStats;
    setResetTopOfFeedStats({ newRecommendationsCount: newRecommendationsCount + 1 });
    getRecommendationIDs();
  },
  [notificationTypes.followRequest]: () => getFollowRequestUserIDsList(),
  [notificationTypes.followAlert]: updateFollowCount,
  [notificationTypes.followCountUpdate]: updateFollowCount,
};

/** About the signed-in user: notifications, profile, the cards above the feed. */
const own: Effects = {
  [kinds.NOTIFICATION_DATA_RESPONSE]: (message: NotificationData & ServerMessage) => {
    idList('notification_ids', 'notificationsIDCache')(message);
    const before = getState().notificationsMetaData;
    putSlice('notificationsMetaData', {
      ...before,
      lastPage: message.last_page ?? before.lastPage,
      unreadNotifications: message.notifications_count ?? before.unreadNotifications,
      unreadFollowRequests: message.follow_Request_count ?? before.unreadFollowRequests,
    });
  },
  [kinds.NOTIFICATIONS_UPDATE_RESPONSE]: (message: ServerMessage) => {
    onNotification[String(message.notification_type)]?.(message);
    getNotificationIDsList();
  },
  [kinds.USER_PROFILE_UPDATED_RESPONSE]: ({
    updated_fields,
  }: {
    updated_fields?: Partial<OwnProfileRecord>;
  }) => {
    const { userProfileData } = getState();
    if (userProfileData) putSlice('userProfileData', { ...userProfileData, ...updated_fields });
  },
  [kinds.TOP_OF_FEED_STATS_RESPONSE]: ({ stats }: { stats?: Partial<TopOfFeedStats> }) => {
    if (!stats) return;
    setResetTopOfFeedStats({
      episodesToReviewCount: stats.episodesToReviewCount ?? 0,
      newRecommendationsCount: stats.newRecommendationsCount ?? 0,
      lastEpisodeToReviewID: stats.lastEpisodeToReviewID ?? null,
      lastRecommendationID: stats.lastRecommendationID ?? null,
      searchFriendsOn: stats.searchFriendsOn ?? false,
    });
  },
};

/** The kinds that are missing here are for whoever has asked, alone. */
const effects: Effects = { ...idLists, ...wholeRecords, ...recordChanges, ...own };

export function processMessage(message: ServerMessage): void {
  effects[message.message_id ?? -1]?.(message as never);
}
