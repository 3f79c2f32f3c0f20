import { TabActions } from '@react-navigation/native';
import { setHomeTabIndex } from '@/core/appState/actions';
import { homePageTabs } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { type HomeTabIndex, homeTabRouteNames } from '@/core/navigation/homeTabs';
import { dispatch } from '@/core/store';
import { analytics } from '@/platform/analytics';
import * as AppManager from '@/services/AppManager';
import { setClearSearchTrigger } from '@/state/discovery/SearchActionCreators';
import { getNumberOfAlerts } from '@/state/notifications/NotificationActionCreators';
import { refreshLibrary } from '../library/libraryLists';

/** Switches to a tab of the home shell and refreshes that tab's data. */
export function selectHomeTab(navigation: NavigationHandle, tab: HomeTabIndex): void {
  if (tab === homePageTabs.search) dispatch(setClearSearchTrigger(true));
  if (tab === homePageTabs.library) refreshLibrary();

  const name = homeTabRouteNames[tab];
  navigation.dispatch(TabActions.jumpTo(name));
  // The same route name for all tabs: the event times the tab switch itself.
  AppManager.sentryInstumentEvent({ action: { routeName: 'Feed-Tab' } });
  dispatch(setHomeTabIndex(tab));
  dispatch(getNumberOfAlerts());
  analytics.logEvent(`Tabs: ${name}`);
}
