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
import { type Loaded, useLoader } from '@/ui_kit/loading/useLoader';

const loaders = {
  main: getMainNotifications,
  group: getGroupNotifications,
  new_episodes: getEpisodeNotifications,
};

/**
 * One of the three lists. It is loaded again whenever its page comes into view, and counts as read when
 * the page is left after a response. It grows by asking for a longer one, and never knows that it has ended.
 */
export function useNotifications(screen: NotificationScreen) {
  const sections = useSelector(
    ({ notifications }) => notifications[notificationLists[screen].list],
  );
  /** Whether a response has come since the page came into view. Older rows don't show what is unread. */
  const isAnswered = useRef(false);
  const loadList = async (page: number): Promise<Loaded<null>> => {
    const reply = await dispatch(loaders[screen](page * numOfItemsPerPage));
    if (!reply.ok) return reply;
    isAnswered.current = true;
    return { ok: true, value: null };
  };
  const loadStatus = useLoader(screen, (page) => {
    // The counters stand above the main list.
    if (screen === 'main') dispatch(getNotificationTypeCount());
    return loadList(page);
  });
  // As many rows as before, so that the list stays where it was scrolled to.
  const reload = () => loadStatus.loadPage(Math.max(1, loadStatus.pages));

  const isFocused = useIsFocused();
  const wasLeft = useRef(false);
  const catchUp = useEffectEvent(reload);
  useEffect(() => {
    if (!isFocused) return;
    AppManager.updateBackendPushNotificationData();
    isAnswered.current = false;
    if (wasLeft.current) catchUp();
    return () => {
      wasLeft.current = true;
      // Signing out closes the page too.
      if (isAnswered.current && getState().loginData) dispatch(setNotificationsToRead(screen));
    };
  }, [isFocused, screen]);

  const loadMore = () => loadStatus.loadNext(loadList);
  return {
    sections,
    state: loadStatus.state,
    reason: loadStatus.reason,
    refresh: loadStatus.refresh,
    loadMore,
    tryAgain: loadStatus.state === 'loadMoreFailed' ? loadMore : reload,
  };
}
