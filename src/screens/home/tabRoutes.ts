import { StackActions } from '@react-navigation/native';
import { type homePageTabs, navigablePages } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';

/** The tab routes in the order of `homePageTabs`; each name is the tab's label too. */
export const homeTabRouteNames = ['Feed', 'Library', 'Search', 'Alerts', 'Profile'] as const;

export type HomeTabRoute = (typeof homeTabRouteNames)[number];
export type HomeTabIndex = (typeof homePageTabs)[keyof typeof homePageTabs];

/** Leaves the pages that lie over the home shell and shows one of its tabs. */
export function showHomeTab(navigation: NavigationHandle, tab: HomeTabIndex): void {
  const screen = homeTabRouteNames[tab];
  navigation.dispatch(StackActions.popTo(navigablePages.tabController, { screen }));
}
