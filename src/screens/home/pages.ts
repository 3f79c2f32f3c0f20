// The page of each home tab. A module runs only when its tab is first selected: see
// babel.config.js.
// biome-ignore-all assist/source/organizeImports: in the order of the tabs, from left to right

export { FeedTabPage as Feed } from '../feed/FeedTabPage';

export { LibraryTabPage as Library } from '../library/LibraryTabPage';

export { SearchTabPage as Search } from '../search/SearchTabPage';

export { AlertsTabPage as Alerts } from '../alerts/AlertsTabPage';

export { ProfileTabPage as Profile } from '../profile/ProfileTabPage';
