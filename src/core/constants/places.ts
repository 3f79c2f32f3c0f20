import { keysAsValues } from './keysAsValues';

export { rootNavigators } from '../navigation/routeRow';
export { navigablePages } from '../navigation/routes';

// The indexes of the home tabs, and of the modes of the Search and Feed tabs.
export const homePageTabs = {
  feed: 0,
  library: 1,
  search: 2,
  notifications: 3,
  profile: 4,
} as const;
export const searchPageModes = { podcasts: 0, people: 1, groups: 2 } as const;
export const feedPageModes = { following: 0, everyone: 1, groups: 2 } as const;

/** Identifies a feed by where in the app it is shown. */
export const feedLocations = {
  FEED_FOLLOWING: 'feed_following',
  FEED_EVERYONE: 'feed_everyone',
  FEED_GROUPS: 'feed_groups',
  FEED_PROFILE: 'profile_feed',
  FEED_PARTICULAR_USER: 'particular_user',
  FEED_PARTICULAR_GROUP: 'particular_group',
  FEED_SINGLE_POST: 'single_feed_post',
} as const;

export const podcastDetailsTabs = keysAsValues('podcasts', 'discussions');
export const podcastEpisodeSearchTypes = keysAsValues(
  'both',
  'podcasts',
  'episodes',
  'suggestions',
);
