import { setHomeSearchMode } from '@/core/appState/actions';
import { homePageTabs, type searchPageModes } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { showHomeTab } from '@/core/navigation/homeTabs';
import { dispatch } from '@/core/store';
import { setClearSearchTrigger } from './SearchActionCreators';

type SearchMode = (typeof searchPageModes)[keyof typeof searchPageModes];

/** Shows the Search tab in one of its modes, with an empty bar, also from a page over the home tabs. */
export function openSearchTab(navigation: NavigationHandle, mode: SearchMode): void {
  dispatch(setClearSearchTrigger(true));
  showHomeTab(navigation, homePageTabs.search);
  dispatch(setHomeSearchMode(mode));
}
