// The page of every home tab. None of these modules runs before its tab is selected: see babel.config.js.
// biome-ignore-all assist/source/organizeImports: a line a tab, from left to right

export { FeedTabPage as Feed } from '../feed/FeedTabPage';

export { LibraryTabPage as Library } from '../library/LibraryTabPage';

export { SearchTabPage as Search } from '../search/SearchTabPage';

export { AlertsTabPage as Alerts } from '../alerts/AlertsTabPage';

export { ProfileTabPage as Profile } from '../profile/ProfileTabPage';
