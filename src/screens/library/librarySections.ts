import { navigablePages } from '@/core/constants/places';
import { type NavigationHandle, topLevel } from '@/core/navigation';
import type { EpisodeGrid } from '@/core/navigation/params';
import type { RootState } from '@/core/store';
import { colours } from '@/core/theme';
import * as AppManager from '@/services/AppManager';
import { images } from '@/ui_kit/images/images';
import type { EmptyStateProps } from '@/ui_kit/lists/EmptyState';
import type { SectionName } from './libraryLists';
import { openPodcastDetailsWithEpisodeIDs } from './open';

export interface Section {
  name: SectionName;
  heading: string;
  link: string;
  viewAll: (navigation: NavigationHandle) => void;
  isGrey?: boolean;
  /** Episodes played offline are listed first. So far there are none, because nothing saves them. */
  hasOfflineListens?: boolean;
  /** Shows a blank tile for an item whose record hasn't loaded yet. */
  showsBlankTiles?: boolean;
  /** Overrides the default press action, which only opens the tile's item. */
  open?: (id: number, navigation: NavigationHandle) => void;
  /** The empty state. If omitted, a section without tiles is hidden. */
  empty?: EmptyStateProps;
  isHiddenIn?: (state: RootState) => boolean;
}

const page =
  (route: 'allContinueListens' | 'allBookmarks' | 'allLatestEpisodes' | 'allMyShows') =>
  (navigation: NavigationHandle) =>
    AppManager.gotoPage(navigablePages[route], {}, false, navigation);

/**
 * Opens an episode to rate. If it is opened from the "View all" grid, rating it removes it from the
 * grid.
 */
const openToRate =
  (navigation: NavigationHandle): EpisodeGrid['onPress'] =>
  (episodeID, _podcastID, episodes, setEpisodes) => {
    const remover = AppManager.getRemoveFromEpisodeArrayFunction(episodeID, episodes, setEpisodes);
    openPodcastDetailsWithEpisodeIDs(
      { episodeID, fromEpisodeToRate: true, removeFromEpisodeArrayFunction: remover },
      navigation,
    );
  };

const microphone = {
  imageSource: images['final-images/cartoon-microphone-icon.png'],
  imageBackgroundColour: colours.newEpisodesColor,
};

/** The sections of the Library tab, from top to bottom. */
export const librarySections: Section[] = [
  {
    name: 'continueListening',
    heading: 'Continue listening',
    link: 'View All',
    viewAll: page('allContinueListens'),
    isGrey: true,
    hasOfflineListens: true,
  },
  {
    name: 'bookmarks',
    heading: 'Bookmarks',
    link: 'View All',
    viewAll: page('allBookmarks'),
    showsBlankTiles: true,
    empty: {
      heading: 'You don’t have anything bookmarked!',
      subTitle:
        'There must be something that’s caught your eye! Save episodes from the feed or search pages and you’ll find them here when you’re ready.',
      imageSource: images['final-images/cartoon-bookmark-icon.png'],
      imageBackgroundColour: colours.emailIconColour,
    },
  },
  {
    name: 'latestEpisodes',
    heading: 'Latest episodes',
    link: 'View all',
    viewAll: page('allLatestEpisodes'),
    isGrey: true,
    empty: {
      heading: 'Hmm...looks like there are no new episodes.',
      subTitle:
        'The podcasts you subscribe to haven’t released any recent episodes. Maybe it’s time to try something new (check out the feed and search pages for ideas)',
      ...microphone,
    },
  },
  {
    name: 'subscriptions',
    heading: 'My subscriptions',
    link: 'View all',
    viewAll: page('allMyShows'),
    empty: {
      heading: 'No subscriptions yet?',
      subTitle:
        'If you subscribe to shows, we’ll let you know when new episodes are released. Just head over to the search page to find some good ones!',
      imageSource: images['final-images/cartoon-podcast-icon.png'],
      imageBackgroundColour: colours.usernameBlue,
    },
  },
  {
    name: 'episodesToRate',
    heading: 'Episodes to rate',
    link: 'View all',
    viewAll: (navigation) =>
      AppManager.gotoPage(
        navigablePages.allEpisodes,
        {
          episodesToLoad: 'getEpisodesToReviewIDs',
          pageTitle: 'Episodes to rate',
          // The grid may outlive this `navigation` when Android recreates its activity.
          onPress: openToRate(topLevel),
        },
        false,
        navigation,
      ),
    isGrey: true,
    open: (id, navigation) => openToRate(navigation)(id),
    empty: {
      heading: 'Hmm...looks like there are no episodes to rate.',
      subTitle: "Once you listen to an episode, you'll be able to rate it.",
      ...microphone,
    },
    // A user who has posted already knows how to rate, and needs no empty state.
    isHiddenIn: ({ feedItemOwnIDsCache, episodesToReviewIDCache }) =>
      feedItemOwnIDsCache.length > 0 && episodesToReviewIDCache.length === 0,
  },
];
