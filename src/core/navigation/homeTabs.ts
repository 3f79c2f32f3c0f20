import { StackActions } from '@react-navigation/native';
import { setHomeSearchMode, setHomeTabIndex } from '../appState/actions';
import { homePageTabs, navigablePages, type searchPageModes } from '../constants/places';
import { dispatch } from '../store';
import type { NavigationHandle } from '.';

/** The tab routes in the order of `homePageTabs`; each name is the tab's label too. */
export const homeTabRouteNames = ['Feed', 'Library', 'Search', 'Alerts', 'Profile'] as const;

export type HomeTabRoute = (typeof homeTabRouteNames)[number];
export type HomeTabIndex = (typeof homePageTabs)[keyof typeof homePageTabs];

/** Leaves the pages that lie over the home shell and shows one of its tabs. */
export function showHomeTab(navigation: NavigationHandle, tab: HomeTabIndex): void {
  const screen = homeTabRouteNames[tab];
  navigation.dispatch(StackActions.popTo(navigablePages.tabController, { screen }));
  dispatch(setHomeTabIndex(tab));
}

type SearchMode = (typeof searchPageModes)[keyof typeof searchPageModes];

/** Shows the Search tab in one of its modes, also from a page that lies over the home tabs. */
export function openSearchTab(navigation: NavigationHandle, mode: SearchMode): void {
  showHomeTab(navigation, homePageTabs.search);
  dispatch(setHomeSearchMode(mode));
}
