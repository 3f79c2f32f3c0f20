import { StackActions } from '@react-navigation/native';
import { setHomeTabIndex } from '../appState/actions';
import { type homePageTabs, navigablePages } from '../constants/places';
import { dispatch } from '../store';
import type { NavigationHandle } from '.';
import { uncoverPages } from './uncover';

/** The tab routes in the order of `homePageTabs`; each name is the tab's label too. */
export const homeTabRouteNames = ['Feed', 'Library', 'Search', 'Alerts', 'Profile'] as const;

export type HomeTabRoute = (typeof homeTabRouteNames)[number];
export type HomeTabIndex = (typeof homePageTabs)[keyof typeof homePageTabs];

/** Closes the pages, sheets and full player above the home shell, and selects one of its tabs. */
export function showHomeTab(navigation: NavigationHandle, tab: HomeTabIndex): void {
  const screen = homeTabRouteNames[tab];
  uncoverPages();
  navigation.dispatch(StackActions.popTo(navigablePages.tabController, { screen }));
  dispatch(setHomeTabIndex(tab));
}
