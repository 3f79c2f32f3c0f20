import { homePageTabs, navigablePages } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import { type HomeTabIndex, showHomeTab } from '@/core/navigation/homeTabs';
import type { RouteName, RouteParams } from '@/core/navigation/routes';
import { dispatch } from '@/core/store';
import * as AppManager from '@/services/AppManager';
import { setIndieOnly } from '@/state/charts/LeaderboardActionCreators';
import type { NotificationListEntry } from '@/state/notifications/records';

type Location = NonNullable<NotificationListEntry['location']>;
type Open = <Name extends RouteName>(name: Name, params: RouteParams[Name]) => void;

/** Opens the page for each kind of item that a notification or a share link points at. */
export const itemPages = {
  user_profile: (open, userID) => open(navigablePages.userProfile, { userID }),
  group: (open, groupID) => open(navigablePages.GroupPage, { groupID }),
  episode: (open, episodeID) => open(navigablePages.episodeDetails, { episodeID }),
  podcast: (open, podcastID) => open(navigablePages.podcastDetails, { podcastID }),
  playlist: (open, playlistID) => open(navigablePages.listDetails, { playlistID }),
  feed_post: (open, feedItemID, title?) =>
    open(navigablePages.SingleFeedPage, { feedItemID, headerTitle: title || 'Post' }),
  comment: (open, commentID, title?) =>
    open(navigablePages.taggedComment, { commentID, headerTitle: title || 'Comment' }),
} satisfies Partial<Record<Location, (open: Open, id: number, title?: string) => void>>;

export type ItemKind = keyof typeof itemPages;

const isItem = (location: Location): location is ItemKind => location in itemPages;

const otherTargets = {
  feed_tab: { tab: homePageTabs.feed },
  library_tab: { tab: homePageTabs.library },
  search_tab: { tab: homePageTabs.search },
  profile_tab: { tab: homePageTabs.profile },
  all_episode_leaderboard: { chart: navigablePages.TopEpisodesPage },
  all_episode_leaderboard_indie: { chart: navigablePages.TopEpisodesPage, isIndie: true },
  all_podcast_leaderboard: { chart: navigablePages.SonaveraTop100Page },
  all_podcast_leaderboard_indie: { chart: navigablePages.SonaveraTop100Page, isIndie: true },
  podcaster_leaderboard: { chart: navigablePages.MostPopularPodcastersPage },
  most_listens_leaderboard: { chart: navigablePages.PeopleWithTheMostListensPage },
  most_reviews_leaderboard: { chart: navigablePages.PeopleWithTheMostReviewsPage },
  leaderboard_categories: { chart: navigablePages.TopShowsByCategoryPage },
} as const satisfies Record<
  Exclude<Location, ItemKind>,
  { tab: HomeTabIndex } | { chart: RouteName; isIndie?: true }
>;

/** Opens the target of a tapped notification. Does nothing if its location or id is missing. */
export function navigateToNotificationLocation(
  navigation: NavigationHandle,
  { location, location_id, location_title }: NotificationListEntry,
): void {
  if (!location) return;
  const open: Open = (name, params) => AppManager.gotoPage(name, params, false, navigation);
  if (isItem(location)) {
    if (location_id !== undefined) itemPages[location](open, location_id, location_title);
    return;
  }

  const target = otherTargets[location];
  if ('tab' in target) {
    showHomeTab(navigation, target.tab);
    return;
  }
  if ('isIndie' in target) dispatch(setIndieOnly(true));
  open(target.chart, {});
}
