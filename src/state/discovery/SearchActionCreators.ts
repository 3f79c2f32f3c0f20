import { numOfItemsPerPage } from '@/core/constants/lists';
import { latestAsked } from '@/core/requests/latestAsked';
import { withQuery } from '@/core/requests/withQuery';
import { creator } from '@/core/slice';
import type { DeferredAction } from '@/core/store';
import { loadList } from './loadList';
import type { DiscoveryPerson } from './records';
import { SearchActions } from './SearchActions';

export * from './groupLists';
export { SearchActions };

export const getPeopleWhoLikeWhatYouLike = () =>
  loadList('peopleWhoLikeWhatYouLike', 'search/like-what-you-like');
export const getFeaturedPodcasters = () =>
  loadList('featuredPodcasters', 'search/featured-podcasters');
export const getPeopleGoodFor = () => loadList('peopleGoodFor', 'search/users-good-for');

export const getFriendsOfFriends = (limit = 50) =>
  loadList('friendsOfFriends', withQuery('search/friends-of-friends/', { limit }));
export const getFollowThemBack = (limit: number) =>
  loadList('followThemBack', withQuery('search/follow-them-back', { limit }));

/** People whom the service vouches for; `onLoaded` gets them once they are in the store. */
export const getVerifiedPeople =
  (limit = 50, onLoaded?: (people: DiscoveryPerson[]) => void): DeferredAction<Promise<void>> =>
  async (dispatch) => {
    const path = withQuery('search/verified-profiles/', { limit });
    const reply = await dispatch(loadList<DiscoveryPerson>('verifiedPeople', path));
    if (reply.ok) onLoaded?.(reply.body);
  };

/** Everybody gets the same answer to these, so the server needn't know who asks. */
const forEverybody = { withAuth: false };

export const getPeopleInTheKnow = () =>
  loadList('peopleInTheKnow', 'search/users-in-the-know', forEverybody);

const askForPicks = latestAsked();

/** The service's own picks. The full list asks for more and more of them, each time from the first. */
export const getSonaveraRecommendEpisodes = (limit = 10) =>
  loadList('sonaveraRecommendedEpisodes', withQuery('search/recommended-by-sonavera', { limit }), {
    ...forEverybody,
    isStillWanted: askForPicks(limit),
  });

export const getEpisodesListByLength = (episodeLength: string) =>
  loadList(
    'episodesByLength',
    withQuery('search/episodes-by-duration/', { duration: episodeLength }),
    { ...forEverybody, toPayload: (json) => ({ json, episodeLength }) },
  );

export const getJustForYouEpisodes = () =>
  loadList('justForYouEpisodes', 'search/recommended-for-user');
export const getPodcastsListenedToThisWeek = () =>
  loadList('podcastsListenedToThisWeek', 'search/episodes-most-listened');
export const getEditorsList = (limit: number, offset: number) =>
  loadList('editorsList', withQuery('search/editorial-lists', { limit, offset }));

const friendsListened = 'search/friends-most-listened';

export const getFriendsListenedTo = () =>
  loadList(
    'friendsListendTo',
    withQuery(friendsListened, { limit: numOfItemsPerPage, offset: 0 }),
    { toast: 'refusals' },
  );

/**
 * For a list that grows page by page: a page counts until the list is begun anew, so that no row of
 * another period or of a page before the refresh gets in.
 */
function pagesInTurn() {
  let beginning = {};
  return (offset: number): (() => boolean) => {
    if (offset === 0) beginning = {};
    const own = beginning;
    return () => own === beginning;
  };
}

const friendsListenedPages = pagesInTurn();

export const getFriendsListenedToList = (
  offset = 0,
  limit = numOfItemsPerPage,
  duration = 'week',
) =>
  loadList('friendsListendToList', withQuery(friendsListened, { limit, offset, duration }), {
    isStillWanted: friendsListenedPages(offset),
    toast: 'refusals',
  });

const peopleLeaderboard = (
  list: 'mostPopularPodcasters' | 'peopleWithTheMostListens' | 'peopleWithTheMostReviews',
  leaderboard: 'podcaster' | 'listener' | 'reviewer',
) => {
  const pages = pagesInTurn();
  return (limit: number, offset: number) =>
    loadList(list, withQuery('leaderboard/top-user-leaderboard', { leaderboard, limit, offset }), {
      isStillWanted: pages(offset),
    });
};

export const getMostPopularPodcasters = peopleLeaderboard('mostPopularPodcasters', 'podcaster');
export const getPeopleWithTheMostListens = peopleLeaderboard(
  'peopleWithTheMostListens',
  'listener',
);
export const getPeopleWithTheMostReviews = peopleLeaderboard(
  'peopleWithTheMostReviews',
  'reviewer',
);

export const clearFriendsListenedToList = creator(SearchActions.CLEAR_FRIENDS_LISTENED_TO_LIST);
export const clearMostPopularPodcasters = creator(SearchActions.CLEAR_MOST_POPULAR_PODCASTERS);
export const clearPeopleWithTheMostListens = creator(
  SearchActions.CLEAR_PODCASTERS_WITH_THE_MOST_LISTENS,
);
export const clearPeopleWithTheMostReviews = creator(
  SearchActions.CLEAR_PEOPLE_WITH_THE_MOST_REVIEWS,
);
export const clearEpisodesListByLength = creator(SearchActions.CLEAR_EPISODE_LIST_ARRAY);

export const setPeopleSearchResultsArray = creator<DiscoveryPerson[]>(
  SearchActions.SET_PEOPLE_SEARCH,
);

/** Asks the search page to empty its text and go to its top, or notes that it has. */
export const setClearSearchTrigger = creator<boolean>(SearchActions.SET_CLEAR_SEARCH_TRIGGER);
