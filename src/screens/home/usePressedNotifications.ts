import { useEffect, useEffectEvent } from 'react';
import { homePageTabs } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { showHomeTab } from '@/core/navigation/homeTabs';
import { useSelector } from '@/core/store';
import { push } from '@/platform/push';
import { putSlice } from '@/server/caches/slices';
import { afterSocketJoined } from './afterSocketJoined';

/** Pressing a push notification opens the Alerts tab, whatever the notification is about. */
export function usePressedNotifications(navigation: NavigationHandle): void {
  const showAlerts = useEffectEvent(() => showHomeTab(navigation, homePageTabs.notifications));
  useEffect(() => push.watchPresses(() => showAlerts()), []);

  // The notification's payload is therefore never used, and is only cleared from the store.
  const hasData = useSelector(({ pushNotificationData }) => pushNotificationData !== null);
  useEffect(() => {
    if (!hasData) return;
    return afterSocketJoined(0, () => putSlice('pushNotificationData', null));
  }, [hasData]);
}
