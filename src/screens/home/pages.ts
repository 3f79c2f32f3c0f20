// The page of every home tab. None of these modules runs before its tab is selected: see babel.config.js.
export { SearchTabPage as Search } from '../search/SearchTabPage';
export {
  AlertsTabPage as Alerts,
  FeedTabPage as Feed,
  LibraryTabPage as Library,
  ProfileTabPage as Profile,
} from '../standIns';
