import type { notificationScreens } from '@/core/constants/notices';

/** For each notification screen: the prefix of its action types, and its state keys. */
export const notificationLists = {
  main: {
    request: 'GET_MAIN_NOTIFICATIONS',
    list: 'mainNotificationsObject',
    loading: 'loadingMainNotifications',
  },
  group: {
    request: 'GET_GROUP_NOTIFICATIONS',
    list: 'groupNotificationsObject',
    loading: 'loadingGroupNotifications',
  },
  new_episodes: {
    request: 'GET_EPISODE_NOTIFICATIONS',
    list: 'episodeNotificationsObject',
    loading: 'loadingEpisodeNotifications',
  },
} as const satisfies Record<NotificationScreen, object>;

export type NotificationScreen = (typeof notificationScreens)[keyof typeof notificationScreens];
