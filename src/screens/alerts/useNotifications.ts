import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { numOfItemsPerPage } from '@/core/constants/lists';
import { dispatch, getState, useSelector } from '@/core/store';
import { selectIsSignedIn } from '@/core/store/session';
import * as AppManager from '@/services/AppManager';
import {
  getNotificationTypeCount,
  notificationLoaders,
  setNotificationsToRead,
} from '@/state/notifications/NotificationActionCreators';
import {
  type NotificationScreen,
  notificationLists,
} from '@/state/notifications/notificationLists';
import { useLoader } from '@/ui_kit/loading/useLoader';

/**
 * Loads one of the three notification lists. Reloads whenever the page gains focus, and marks the
 * list as read when the page loses focus after a response. Paginates by requesting a longer list,
 * and never detects the end.
 */
export function useNotifications(screen: NotificationScreen) {
  const sections = useSelector(
    ({ notifications }) => notifications[notificationLists[screen].list],
  );
  /**
   * Whether a response has arrived since the page gained focus. Stale rows don't show what is
   * unread.
   */
  const hasResponse = useRef(false);
  /**
   * What a reload requests: all loaded pages, so that the list keeps its scroll position, and a further
   * one that is on its way or has failed.
   */
  const wantedPages = useRef(1);
  const loadRows = async (page: number) => {
    wantedPages.current = Math.max(wantedPages.current, page);
    const reply = await dispatch(notificationLoaders[screen](page * numOfItemsPerPage));
    if (reply.ok) {
      wantedPages.current = page;
      hasResponse.current = true;
    }
    return reply;
  };
  const loadList = (page: number) => {
    // The counters are the main list's header, so they reload with it.
    if (screen === 'main') dispatch(getNotificationTypeCount());
    return loadRows(page);
  };
  const loadStatus = useLoader(screen, loadList);
  const reload = () => loadStatus.loadPage(wantedPages.current);

  const isFocused = useIsFocused();
  const wasBlurred = useRef(false);
  const reloadOnFocus = useEffectEvent(reload);
  useEffect(() => {
    if (!isFocused) return;
    AppManager.updateBackendPushNotificationData();
    hasResponse.current = false;
    if (wasBlurred.current) reloadOnFocus();
    return () => {
      wasBlurred.current = true;
      // Signing out also unmounts the page, and then no request must be sent.
      if (hasResponse.current && selectIsSignedIn(getState()))
        dispatch(setNotificationsToRead(screen));
    };
  }, [isFocused, screen]);

  // What arrives while the list is open must be seen before leaving marks it as read.
  const newest = useSelector(({ notificationsIDCache }) => notificationsIDCache[0]);
  const reloadForNews = useEffectEvent(() => {
    if (!isFocused || loadStatus.pages === 0) return;
    hasResponse.current = false;
    if (loadStatus.isRequesting()) reload();
    // The user hasn't asked for this, so no spinner appears, and after a failure the list stays.
    else loadList(wantedPages.current);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new notification is what it waits for
  useEffect(() => reloadForNews(), [newest]);

  const loadMore = () => loadStatus.loadNext(loadRows);
  return {
    sections,
    state: loadStatus.state,
    reason: loadStatus.reason,
    refresh: loadStatus.refresh,
    loadMore,
    tryAgain: loadStatus.state === 'loadMoreFailed' ? loadMore : reload,
  };
}
