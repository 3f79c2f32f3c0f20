import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { numOfItemsPerPage } from '@/core/constants/lists';
import { dispatch, getState, useSelector } from '@/core/store';
import * as AppManager from '@/services/AppManager';
import {
  getEpisodeNotifications,
  getGroupNotifications,
  getMainNotifications,
  getNotificationTypeCount,
  setNotificationsToRead,
} from '@/state/notifications/NotificationActionCreators';
import {
  type NotificationScreen,
  notificationLists,
} from '@/state/notifications/notificationLists';
import { useCourse } from '@/ui_kit/loading/useCourse';

const loaders = {
  main: getMainNotifications,
  group: getGroupNotifications,
  new_episodes: getEpisodeNotifications,
};

/**
 * One of the three lists. It begins anew whenever its page comes into view and counts as read when the
 * page is left. It grows by asking for a longer one, and never knows that it has ended.
 */
export function useNotifications(screen: NotificationScreen) {
  const sections = useSelector(
    ({ notifications }) => notifications[notificationLists[screen].list],
  );
  const course = useCourse(screen, async (page) => {
    // The counters stand above the main list.
    if (screen === 'main' && page === 1) dispatch(getNotificationTypeCount());
    const reply = await dispatch(loaders[screen](page * numOfItemsPerPage));
    return reply.ok ? { ok: true, value: null } : reply;
  });

  const isFocused = useIsFocused();
  const wasLeft = useRef(false);
  const refresh = useEffectEvent(course.refresh);
  useEffect(() => {
    if (!isFocused) return;
    AppManager.updateBackendPushNotificationData();
    if (wasLeft.current) refresh();
    return () => {
      wasLeft.current = true;
      // Signing out closes the page too.
      if (getState().loginData) dispatch(setNotificationsToRead(screen));
    };
  }, [isFocused, screen]);

  const loadMore = () => course.loadNext();
  return {
    sections,
    state: course.state,
    reason: course.reason,
    refresh: course.refresh,
    loadMore,
    tryAgain: course.state === 'moreLost' ? loadMore : () => course.loadPage(1),
  };
}
