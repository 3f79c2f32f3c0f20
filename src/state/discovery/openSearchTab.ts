import { setHomeSearchMode } from '@/core/appState/actions';
import { homePageTabs, type searchPageModes } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { showHomeTab } from '@/core/navigation/homeTabs';
import { dispatch } from '@/core/store';
import { setClearSearchTrigger } from './SearchActionCreators';

type SearchMode = (typeof searchPageModes)[keyof typeof searchPageModes];

/**
 * Opens the Search tab in a mode with an empty search bar, even from a page above the home tabs.
 */
export function openSearchTab(navigation: NavigationHandle, mode: SearchMode): void {
  dispatch(setClearSearchTrigger(true));
  showHomeTab(navigation, homePageTabs.search);
  dispatch(setHomeSearchMode(mode));
}
