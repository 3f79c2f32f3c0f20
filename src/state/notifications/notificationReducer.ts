import { numOfItemsPerPage } from '@/core/constants/lists';
import { changeRows } from '@/core/records/changeRows';
import * as shape from '@/core/records/shapes';
import { put, requestChanges, requestTypes, sliceReducer } from '@/core/store/slice';
import { type UserDetails, userDetails } from '../user/records';
import { AlertActions } from './NotificationActions';
import { type NotificationScreen, notificationLists } from './notificationLists';
import {
  groupJoinRequests,
  type NotificationListEntry,
  type NotificationTimePeriod,
  notificationBreakdown,
  notificationListEntry,
  notificationsByPeriod,
} from './records';

const failure = shape.orNull(shape.text);

export const savedNotifications = shape.partial({
  numberOfAlerts: shape.number,
  /** How many notifications there are of each kind. */
  notificationTypeObject: notificationBreakdown,
  mainNotificationsObject: notificationsByPeriod,
  groupNotificationsObject: notificationsByPeriod,
  episodeNotificationsObject: notificationsByPeriod,
  followRequestsArray: shape.list(userDetails),
  pendingGroupMemberRequests: shape.list(groupJoinRequests),

  // Not used by the app yet.

  numberOfAlertsError: failure,
  notificationTypeObjectError: failure,
  pendingGroupMemberRequestsError: failure,
  /** The new-episode notifications, and whether each is unread, by notification id. */
  episodesArray: shape.list(notificationListEntry),
  episodesUnreadDictionary: shape.byKey(shape.flag),
  episodesLimit: shape.number,
});

/** Notifications, and the follow and join requests that await the user's decision. */
interface NotificationsSlice extends Required<shape.Read<typeof savedNotifications>> {
  loadingNotificationTypeObject: boolean;

  // Not used by the app yet.

  loadingMainNotifications: boolean;
  loadingGroupNotifications: boolean;
  loadingEpisodeNotifications: boolean;
  loadingEpisodes: boolean;
  refreshingEpisodes: boolean;
  loadingMoreEpisodes: boolean;
  loadingFollowRequestsArray: boolean;
  refreshingFollowRequestsArray: boolean;
  pendingGroupMemberRequestsLoading: boolean;
}

declare module '@/core/store' {
  interface RootState {
    notifications: NotificationsSlice;
  }
}

const defaults: NotificationsSlice = {
  numberOfAlerts: 0,
  numberOfAlertsError: null,
  notificationTypeObject: {},
  notificationTypeObjectError: null,
  loadingNotificationTypeObject: false,
  mainNotificationsObject: {},
  loadingMainNotifications: false,
  groupNotificationsObject: {},
  loadingGroupNotifications: false,
  episodeNotificationsObject: {},
  loadingEpisodeNotifications: false,
  episodesArray: [],
  episodesUnreadDictionary: {},
  episodesLimit: numOfItemsPerPage,
  loadingEpisodes: false,
  refreshingEpisodes: false,
  loadingMoreEpisodes: false,
  followRequestsArray: [],
  loadingFollowRequestsArray: false,
  refreshingFollowRequestsArray: false,
  pendingGroupMemberRequests: [],
  pendingGroupMemberRequestsLoading: false,
  pendingGroupMemberRequestsError: null,
};

export interface NotificationRef {
  notificationID: number;
  screen: NotificationScreen;
  notificationTimePeriod: NotificationTimePeriod;
}

function withoutNotification(
  slice: NotificationsSlice,
  { notificationID, screen, notificationTimePeriod: period }: NotificationRef,
): Partial<NotificationsSlice> {
  const { list } = notificationLists[screen];
  const entries = slice[list][period];
  if (!entries) return {};
  const others = entries.filter(({ notification_id }) => notification_id !== notificationID);
  return { [list]: { ...slice[list], [period]: others } };
}

/** The group stays in the list even when its last join request is removed. */
function withoutJoinRequest(
  { pendingGroupMemberRequests: groups }: NotificationsSlice,
  { group_id, user_id }: { group_id: number; user_id: number },
): Partial<NotificationsSlice> {
  const group = groups.find((row) => row.group_id === group_id);
  if (!group) return {};
  const pending_members = group.pending_members.filter((member) => member.user_id !== user_id);
  return {
    pendingGroupMemberRequests: changeRows(groups, (row) => row === group, { pending_members }),
  };
}

const unreadByID = (episodes: NotificationListEntry[]) =>
  Object.fromEntries(
    episodes.map(({ notification_id, unread = false }) => [notification_id, unread]),
  );

// The newest request for the latest episodes supersedes the earlier ones, so it clears all their
// flags.
const episodesLoaded = {
  loadingEpisodes: false,
  refreshingEpisodes: false,
  loadingMoreEpisodes: false,
};
const followRequestsLoaded = {
  loadingFollowRequestsArray: false,
  refreshingFollowRequestsArray: false,
};

export const notificationReducer = sliceReducer<NotificationsSlice>(
  defaults,
  Object.assign(
    {
      [AlertActions.GET_NUMBER_OF_ALERTS_SUCCESS]: (_: unknown, numberOfAlerts: number) => ({
        numberOfAlerts,
        numberOfAlertsError: null,
      }),
      [AlertActions.GET_NUMBER_OF_ALERTS_FAILURE]: put('numberOfAlertsError'),
      ...requestChanges<NotificationsSlice>(requestTypes('GET_NOTIFICATION_TYPE_COUNT'), {
        reply: 'notificationTypeObject',
        loading: 'loadingNotificationTypeObject',
        error: 'notificationTypeObjectError',
      }),
      [AlertActions.DELETE_NOTIFICATION_REQUEST]: withoutNotification,

      [AlertActions.GET_EPISODES_REQUEST]: () => ({
        loadingEpisodes: true,
        episodesLimit: numOfItemsPerPage,
      }),
      [AlertActions.REFRESH_EPISODES]: () => ({
        refreshingEpisodes: true,
        episodesLimit: numOfItemsPerPage,
      }),
      [AlertActions.GET_EPISODES_SUCCESS]: (_: unknown, episodes: NotificationListEntry[]) => ({
        ...episodesLoaded,
        episodesArray: episodes,
        episodesUnreadDictionary: unreadByID(episodes),
      }),
      [AlertActions.GET_EPISODES_FAILURE]: () => episodesLoaded,
      [AlertActions.GET_MORE_EPISODES_REQUEST]: () => ({ loadingMoreEpisodes: true }),
      [AlertActions.GET_MORE_EPISODES_SUCCESS]: (
        { episodesLimit, episodesUnreadDictionary: known }: NotificationsSlice,
        episodes: NotificationListEntry[],
      ) => ({
        ...episodesLoaded,
        episodesArray: episodes,
        episodesLimit: episodesLimit + numOfItemsPerPage,
        // Entries that were unread when the list was opened stay highlighted as more are loaded.
        episodesUnreadDictionary: {
          ...known,
          ...unreadByID(episodes.filter(({ notification_id }) => !known[notification_id])),
        },
      }),
      [AlertActions.GET_MORE_EPISODES_FAILURE]: () => episodesLoaded,
      [AlertActions.CLEAR_LATEST_EPISODES_ARRAY]: () => ({
        ...episodesLoaded,
        episodesArray: [],
        episodesLimit: numOfItemsPerPage,
      }),

      [AlertActions.GET_FOLLOW_REQUESTS_REQUEST]: () => ({ loadingFollowRequestsArray: true }),
      [AlertActions.REFRESH_FOLLOW_REQUESTS]: () => ({ refreshingFollowRequestsArray: true }),
      [AlertActions.GET_FOLLOW_REQUESTS_SUCCESS]: (
        _: unknown,
        followRequestsArray: UserDetails[],
      ) => ({ ...followRequestsLoaded, followRequestsArray }),
      [AlertActions.GET_FOLLOW_REQUESTS_FAILURE]: () => followRequestsLoaded,
      [AlertActions.HANDLE_FOLLOW_REQUEST]: (
        { followRequestsArray }: NotificationsSlice,
        userID: number,
      ) => ({
        followRequestsArray: followRequestsArray.filter(({ user_id }) => user_id !== userID),
      }),

      ...requestChanges<NotificationsSlice>(requestTypes('GET_PENDING_GROUP_MEMBERS'), {
        reply: 'pendingGroupMemberRequests',
        loading: 'pendingGroupMemberRequestsLoading',
        error: 'pendingGroupMemberRequestsError',
      }),
      [AlertActions.REMOVE_USER_FROM_GROUP_REQUEST_LIST]: withoutJoinRequest,
    },
    ...Object.values(notificationLists).map(({ request, list, loading }) =>
      requestChanges<NotificationsSlice>(requestTypes(request), { reply: list, loading }),
    ),
  ),
);
