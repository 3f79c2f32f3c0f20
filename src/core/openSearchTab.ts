import { StackActions } from '@react-navigation/native';
import { setHomeSearchMode, setHomeTabIndex } from './app_state/actions';
import { homePageTabs, navigablePages, type searchPageModes } from './constants/places';
import type { NavigationHandle } from './navigation';
import { dispatch } from './store';

type SearchMode = (typeof searchPageModes)[keyof typeof searchPageModes];

/** Shows the Search tab in one of its modes, also from a page that lies over the home tabs. */
export function openSearchTab(navigation: NavigationHandle, mode: SearchMode): void {
  navigation.dispatch(StackActions.popTo(navigablePages.tabController, { screen: 'Search' }));
  dispatch(setHomeTabIndex(homePageTabs.search));
  dispatch(setHomeSearchMode(mode));
}
