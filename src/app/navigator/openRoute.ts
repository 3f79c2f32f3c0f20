import { StackActions } from '@react-navigation/native';
import { navigablePages } from '@/core/constants/places';
import { topLevel } from '@/core/navigation';
import { homeTabRouteNames } from '@/core/navigation/homeTabs';

/** For tests: opens a route or a home tab by name, without tapping through the app. */
export function openRoute(name: string, params: object = {}): void {
  const isTab = homeTabRouteNames.some((tab) => tab === name);
  if (isTab) topLevel.dispatch(StackActions.popTo(navigablePages.tabController, { screen: name }));
  else if (name === navigablePages.tabController) openRoute('Search');
  else topLevel.dispatch(StackActions.push(name, params));
}
