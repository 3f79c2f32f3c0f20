import { useEffect, useEffectEvent } from 'react';
import { homePageTabs } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { showHomeTab } from '@/core/navigation/homeTabs';
import { dispatch, useSelector } from '@/core/store';
import { push } from '@/platform/push';
import { DataCacheActions } from '@/server/caches/DataCacheActions';
import { onceJoined } from './onceJoined';

/** A notification of the system leads to the Alerts tab, whatever it is about. */
export function usePressedNotifications(navigation: NavigationHandle): void {
  const showAlerts = useEffectEvent(() => showHomeTab(navigation, homePageTabs.notifications));
  useEffect(() => {
    push.openingNotification().then((opening) => opening && showAlerts());
    return push.watch(({ foreground }) => foreground || showAlerts());
  }, []);

  // So nobody needs the data that it came with.
  const hasData = useSelector(({ pushNotificationData }) => pushNotificationData !== null);
  useEffect(() => {
    if (!hasData) return;
    return onceJoined(0, () => dispatch(DataCacheActions.pushNotificationDataUpdated(null)));
  }, [hasData]);
}
