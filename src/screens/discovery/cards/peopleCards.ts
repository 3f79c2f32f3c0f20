/*
 * Configures the cards for people, mostly from two shared bases: short leaderboards and longer
 * series of personal cards. Each export adds its heading, its list and the page behind its link,
 * and listCard makes a component of them.
 */
import { navigablePages } from '@/core/constants/places';
import { leaderRows, personCards, personRows } from '../looks/peopleLooks';
import { storedLists } from '../storedLists';
import { listCard } from './ListCard';

const lists = storedLists.people;
/**
 * Without clearsOnFailure, the people of an earlier load stay after a failed refresh.
 */
const leaders = { look: leaderRows, most: 4 };
const carousel = { look: personCards, most: 10 };

export const MostPopularPodcastersCard = listCard({
  ...leaders,
  heading: 'Most popular podcasters',
  link: ['View more', navigablePages.MostPopularPodcastersPage],
  list: lists.podcasters,
});

export const PeopleWhoLikeWhatYouLikeCard = listCard({
  ...carousel,
  heading: 'People who like what you like',
  link: ['View more', navigablePages.PeopleWhoLikeWhatYouLikePage],
  list: lists.alike,
});

export const PeopleWithTheMostListensCard = listCard({
  ...leaders,
  heading: 'People with the most listens',
  link: ['View more', navigablePages.PeopleWithTheMostListensPage],
  list: lists.listeners,
});

export const FeaturedPodcastersCard = listCard({
  ...carousel,
  heading: "We're excited about",
  link: ['View more', navigablePages.FeaturedPodcastersPage],
  list: lists.featured,
});

export const PeopleWithTheMostReviewsCard = listCard({
  ...leaders,
  heading: 'People with the most reviews',
  link: ['View more', navigablePages.PeopleWithTheMostReviewsPage],
  list: lists.reviewers,
});

/**
 * Reads a stored list, whereas TopFollowersCard, with the same heading, takes its ids from
 * topFollowerUsersIDCache.
 */
export const FollowThemBackCarousel = listCard({
  ...carousel,
  heading: 'Follow them back',
  link: ['View more', navigablePages.FollowThemBackPage],
  list: lists.followers,
});

/**
 * With "never" the card stays away during a first load. A failure can still bring it up, because
 * ListCard checks for an error before it looks at withoutEntries again.
 */
export const FriendsOfFriendsCard = listCard({
  heading: 'People you may know',
  link: ['View more', navigablePages.FriendsOfFriendsPage],
  list: lists.friendsOfFriends,
  look: personRows({ shows: 'bio' }),
  most: 4,
  withoutEntries: 'never',
  clearsOnFailure: true,
});
