/*
 * Configures the cards for shows, episodes and lists of them. Each pairs a stored list with a look
 * that can draw its rows; the optional settings decide how many entries appear and what is left of
 * the card when it is empty or has failed.
 */
import { appName } from '@/core/constants/appInfo';
import { navigablePages } from '@/core/constants/places';
import {
  categoryTiles,
  episodeRows,
  episodeTiles,
  inTheKnowBlocks,
  listTiles,
  showRows,
} from '../looks/podcastLooks';
import { storedLists } from '../storedLists';
import { listCard } from './ListCard';

const lists = storedLists.podcasts;

export const JustForYouCard = listCard({
  heading: 'Just for you',
  link: ['View all', navigablePages.JustForYouPage],
  list: lists.justForYou,
  look: episodeTiles,
  clearsOnFailure: true,
});

/**
 * The limit also sets the number of placeholders: four on a first load, unless the look is a
 * carousel.
 */
export const FriendsListenedToCard = listCard({
  heading: 'This week your friends listened to',
  isOneLine: true,
  link: ['View all', navigablePages.YourFriendsListenedToPage],
  list: lists.ofFriends,
  look: episodeRows,
  most: 4,
});

export const FeaturedListsCard = listCard({
  heading: 'Featured lists',
  list: lists.featured,
  look: listTiles,
  clearsOnFailure: true,
});

/**
 * With "always", the heading and the link to the full page remain even when the list comes back
 * empty.
 */
export const TopShowsCard = listCard({
  heading: 'Sonavera top 100 shows',
  link: ['View all', navigablePages.SonaveraTop100Page],
  list: lists.topShows,
  look: showRows,
  most: 4,
  withoutEntries: 'always',
});

export const TopShowsByCategoryCard = listCard({
  heading: 'Top shows by category',
  link: ['View all', navigablePages.TopShowsByCategoryPage],
  list: lists.categories,
  look: categoryTiles,
});

export const TopEpisodesCard = listCard({
  heading: 'Sonavera top 100 episodes',
  isOneLine: true,
  link: ['View all', navigablePages.TopEpisodesPage],
  list: lists.topEpisodes,
  look: episodeRows,
  most: 4,
  withoutEntries: 'always',
});

/**
 * Keeps its old episodes after a failed refresh, unlike JustForYouCard with the same look.
 */
export const RecommendedEpisodesCard = listCard({
  heading: `${appName} recommends`,
  list: lists.recommended,
  look: episodeTiles,
});

/**
 * Shows no placeholder on a first load. A refresh does show one, as there are rows already.
 */
export const PeopleInTheKnowCard = listCard({
  heading: 'People in the know like',
  list: lists.inTheKnow,
  look: inTheKnowBlocks,
  withoutEntries: 'never',
});
