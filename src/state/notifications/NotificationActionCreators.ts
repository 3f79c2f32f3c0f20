import { numOfItemsPerPage } from '@/core/constants/lists';
import { withRowRestored } from '@/core/records/changeRows';
import * as shape from '@/core/records/shapes';
import { change } from '@/core/requests/changes';
import { latestRequest } from '@/core/requests/latestRequest';
import { isMissing, sendServerRequestUtility } from '@/core/requests/sendServerRequestUtility';
import { withQuery } from '@/core/requests/withQuery';
import { type DeferredAction, dispatch, getState } from '@/core/store';
import { creator, requestTypes } from '@/core/store/slice';
import { AlertActions } from './NotificationActions';
import { type NotificationScreen, notificationLists } from './notificationLists';
import type { NotificationRef } from './notificationReducer';
import {
  type NotificationListEntry,
  type NotificationTimePeriod,
  notificationBreakdown,
  notificationListEntry,
  notificationsByPeriod,
} from './records';

export {
  acceptOrRejectJoinGroupRequest,
  getFollowRequests,
  getGroupPendingRequests,
  handleFollowRequest,
  refreshFollowRequests,
} from './incomingRequests';
export { AlertActions };

const startAlertsRequest = latestRequest();

/** Loads the number on the Alerts tab. */
export const getNumberOfAlerts = () =>
  sendServerRequestUtility({
    path: 'notifications/unread-notification-count',
    successType: AlertActions.GET_NUMBER_OF_ALERTS_SUCCESS,
    failureType: AlertActions.GET_NUMBER_OF_ALERTS_FAILURE,
    answer: shape.partial({ unread_count: shape.number }),
    toPayload: ({ unread_count = 0 }) => Math.trunc(unread_count),
    isStillWanted: startAlertsRequest(),
    toast: 'none',
  });

const startCountsRequest = latestRequest();

export const getNotificationTypeCount = () =>
  sendServerRequestUtility({
    path: 'notifications/unread-breakdown-count',
    ...requestTypes('GET_NOTIFICATION_TYPE_COUNT'),
    answer: notificationBreakdown,
    isStillWanted: startCountsRequest(),
    toast: 'none',
  });

const listOf = (limit: number, screen: NotificationScreen) => ({
  path: withQuery('notifications/v3-return-all-notifications', { limit, screen }),
  answer: notificationsByPeriod,
});

/** Loads the newest notifications of a screen. The list pages by raising `limit`. */
const notifications = (ownScreen: NotificationScreen) => {
  const startRequest = latestRequest();
  return (limit = numOfItemsPerPage, screen = ownScreen) =>
    sendServerRequestUtility({
      ...listOf(limit, screen),
      ...requestTypes(notificationLists[ownScreen].request),
      isStillWanted: startRequest(),
    });
};

export const getMainNotifications = notifications('main');
export const getGroupNotifications = notifications('group');
export const getEpisodeNotifications = notifications('new_episodes');

/** By screen. */
export const notificationLoaders = {
  main: getMainNotifications,
  group: getGroupNotifications,
  new_episodes: getEpisodeNotifications,
};

export const setNotificationsToRead = (screen: NotificationScreen) =>
  sendServerRequestUtility({
    path: withQuery('notifications/set-notifications-read', { screen }),
    ...requestTypes('SET_NOTIFICATIONS_TO_READ'),
    toast: 'none',
    onSuccess: () => {
      dispatch(getNotificationTypeCount());
      dispatch(getNumberOfAlerts());
    },
  });

/** Removes the notification optimistically, and restores it on failure. */
export const deleteNotification =
  (
    notificationId: number,
    period: NotificationTimePeriod,
    screen: NotificationScreen,
  ): DeferredAction<Promise<unknown>> =>
  (dispatch, getState) => {
    const { request, list } = notificationLists[screen];
    const isTarget = (entry: NotificationListEntry) => entry.notification_id === notificationId;
    const before = getState().notifications[list][period] ?? [];

    const notification = { notificationID: notificationId, screen, notificationTimePeriod: period };
    const putBack = () => {
      const now = getState().notifications[list];
      const entries = withRowRestored(now[period] ?? [], before, isTarget);
      dispatch({ type: `${request}_SUCCESS`, payload: { ...now, [period]: entries } });
    };

    const isGone = () => {
      const { length: loadedCount } = Object.values(getState().notifications[list]).flat();
      return isMissing(listOf(loadedCount + numOfItemsPerPage, screen), (periods) =>
        Object.values(periods).flat().some(isTarget),
      );
    };

    return change({
      thing: `notification ${notificationId}`,
      part: 'removal',
      before: false,
      value: true,
      show: (isRemoved) =>
        isRemoved
          ? dispatch({
              type: AlertActions.DELETE_NOTIFICATION_REQUEST,
              payload: notification satisfies NotificationRef,
            })
          : putBack(),
      send: () =>
        dispatch(
          sendServerRequestUtility({
            path: withQuery('notifications/delete-notification', { notificationId }),
            toast: 'all',
            isDone: isGone,
          }),
        ),
    });
  };

/** Notifies the given users that the user has signed up. */
export const notifyUsersWhenIjoin = (userIDs: number[]) =>
  sendServerRequestUtility({
    path: 'notifications/notify-others-user-i-joined-sonavera',
    body: userIDs,
    ...requestTypes('NOTIFY_USERS_WHEN_I_JOIN'),
    toast: 'none',
  });

// Not used by the app yet.

const startEpisodesRequest = latestRequest();

const latestEpisodes = (
  request: 'GET_EPISODES' | 'GET_MORE_EPISODES',
  loading: 'loadingEpisodes' | 'loadingMoreEpisodes',
  limit: number,
) => {
  const isLatest = startEpisodesRequest();
  return sendServerRequestUtility({
    path: withQuery('notifications/updated-podcast-notifications', { limit }),
    ...requestTypes(request),
    answer: shape.list(notificationListEntry),
    // The list may have been cleared since.
    isStillWanted: () => isLatest() && getState().notifications[loading],
  });
};

export const getEpisodes = () =>
  latestEpisodes('GET_EPISODES', 'loadingEpisodes', numOfItemsPerPage);

/** Each response is the whole list so far. */
export const getMoreEpisodes = () =>
  latestEpisodes(
    'GET_MORE_EPISODES',
    'loadingMoreEpisodes',
    getState().notifications.episodesLimit + numOfItemsPerPage,
  );

export const refreshEpisodes = (): DeferredAction<Promise<unknown>> => (dispatch) => {
  dispatch({ type: AlertActions.REFRESH_EPISODES });
  return dispatch(getEpisodes());
};

export const clearLatestEpisodes = creator(AlertActions.CLEAR_LATEST_EPISODES_ARRAY);
