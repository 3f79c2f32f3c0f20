/*
 * Puts the player and the tab buttons under a pushed page, and turns a tab press into navigation
 * plus the side effects that belong to that tab. The unread count travels through the store: it is
 * requested here on mount, and the buttons read it there themselves.
 */
import { useEffect } from 'react';
import { homePageTabs } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { type HomeTabIndex, homeTabRouteNames, showHomeTab } from '@/core/navigation/homeTabs';
import { dispatch } from '@/core/store';
import { analytics } from '@/platform/analytics';
import { PlayerHost } from '@/player/views/PlayerHost';
import * as APIManager from '@/services/APIManager';
import { setClearSearchTrigger } from '@/state/discovery/SearchActionCreators';
import { getNumberOfAlerts } from '@/state/notifications/NotificationActionCreators';
import { HomeTabs } from './HomeTabs';

/**
 * The tab bar and the player, for a page pushed over the home tabs. Render it last, as a sibling of
 * the page's content.
 */
export function HomeTabBar({ navigation }: { navigation: NavigationHandle }) {
  // The empty dependency list makes this one request per mount, not one per render.
  useEffect(() => {
    dispatch(getNumberOfAlerts());
  }, []);

  return (
    <>
      <PlayerHost navigation={navigation} />
      <HomeTabs onPress={(tab) => leaveForTab(navigation, tab)} />
    </>
  );
}

/**
 * Navigation comes first, then the effects of the chosen tab, then the analytics event.
 */
function leaveForTab(navigation: NavigationHandle, tab: HomeTabIndex): void {
  showHomeTab(navigation, tab);

  if (tab === homePageTabs.search) dispatch(setClearSearchTrigger(true));
  if (tab === homePageTabs.notifications) {
    APIManager.resetNotificationsReduxState();
    APIManager.updateLastReadNotificationID();
    APIManager.updateNotificationScreenOpen(true);
  }
  // The alerts tab is logged as "Tabs: Notifications" and not by its route name. The other tabs
  // use the route name, as in "Tabs: Feed", so renaming a route also renames its event.
  const name = tab === homePageTabs.notifications ? 'Notifications' : homeTabRouteNames[tab];
  analytics.logEvent(`Tabs: ${name}`);
}
