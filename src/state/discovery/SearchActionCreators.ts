import { numOfItemsPerPage } from '@/core/constants/lists';
import * as shape from '@/core/records/shapes';
import { latestRequest } from '@/core/requests/latestRequest';
import type { Reply } from '@/core/requests/sendAPIRequest';
import { sendServerRequestUtility } from '@/core/requests/sendServerRequestUtility';
import { withQuery } from '@/core/requests/withQuery';
import { type DeferredAction, unchanged } from '@/core/store';
import { creator } from '@/core/store/slice';
import { listedShow } from '../catalogue/records';
import { pagedLists } from './discoveryLists';
import { loadList } from './loadList';
import type { DiscoveryPerson } from './records';
import { SearchActions } from './SearchActions';

export * from './groupLists';
export { SearchActions };

export const getPeopleWhoLikeWhatYouLike = () =>
  loadList('peopleWhoLikeWhatYouLike', 'search/like-what-you-like');
export const getFeaturedPodcasters = () =>
  loadList('featuredPodcasters', 'search/featured-podcasters');

export const getFriendsOfFriends = (limit = 50) =>
  loadList('friendsOfFriends', withQuery('search/friends-of-friends/', { limit }));
export const getFollowThemBack = (limit: number) =>
  loadList('followThemBack', withQuery('search/follow-them-back', { limit }));

/** Loads the verified people. `onLoaded` runs once they are in the store. */
export const getVerifiedPeople = (limit = 50, onLoaded?: (people: DiscoveryPerson[]) => void) =>
  loadList('verifiedPeople', withQuery('search/verified-profiles/', { limit }), {
    afterSuccess: onLoaded,
  });

/** These responses are the same for every user, so no token is sent. */
const withoutAuth = { withAuth: false };

export const getPeopleInTheKnow = () =>
  loadList('peopleInTheKnow', 'search/users-in-the-know', withoutAuth);

const startPicksRequest = latestRequest();

/** Loads the service's own picks. The full list pages by raising `limit`, without an offset. */
export const getSonaveraRecommendEpisodes = (limit = 10) =>
  loadList('sonaveraRecommendedEpisodes', withQuery('search/recommended-by-sonavera', { limit }), {
    ...withoutAuth,
    isStillWanted: startPicksRequest(),
  });

export const getJustForYouEpisodes = () =>
  loadList('justForYouEpisodes', 'search/recommended-for-user');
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
 * Loads a list page by page. The first page replaces the rows once it has arrived, and drops
 * earlier pages still in flight, which may be for another period.
 */
function pagesOf(list: keyof typeof pagedLists, toast: 'none' | 'refusals') {
  /** How often the list has been started from its first page. */
  let starts = 0;
  return (path: string, offset: number): DeferredAction<Promise<Reply>> =>
    (dispatch) => {
      const isFirst = offset === 0;
      if (isFirst) starts += 1;
      const isStillWanted = unchanged(() => starts);
      const onSuccess = () => isFirst && dispatch({ type: pagedLists[list] });
      return dispatch(loadList(list, path, { isStillWanted, onSuccess, toast }));
    };
}

export const clearFriendsListenedToList = creator(SearchActions.CLEAR_FRIENDS_LISTENED_TO_LIST);

const friendsListenedPage = pagesOf('friendsListendToList', 'refusals');

/** The first page clears the chart immediately, so that its placeholders show. */
export const getFriendsListenedToList =
  (offset = 0, limit = numOfItemsPerPage, duration = 'week'): DeferredAction<Promise<Reply>> =>
  (dispatch) => {
    if (offset === 0) dispatch(clearFriendsListenedToList());
    return dispatch(
      friendsListenedPage(withQuery(friendsListened, { limit, offset, duration }), offset),
    );
  };

const peopleLeaderboard = (
  leaderboard: 'podcaster' | 'listener' | 'reviewer',
  list: keyof typeof pagedLists,
) => {
  const loadPage = pagesOf(list, 'none');
  return (limit: number, offset: number) =>
    loadPage(withQuery('leaderboard/top-user-leaderboard', { leaderboard, limit, offset }), offset);
};

export const getMostPopularPodcasters = peopleLeaderboard('podcaster', 'mostPopularPodcasters');
export const getPeopleWithTheMostListens = peopleLeaderboard(
  'listener',
  'peopleWithTheMostListens',
);
export const getPeopleWithTheMostReviews = peopleLeaderboard(
  'reviewer',
  'peopleWithTheMostReviews',
);

export const setPeopleSearchResultsArray = (people: DiscoveryPerson[], term = '') => ({
  type: SearchActions.SET_PEOPLE_SEARCH,
  payload: { peopleSearchResultsArray: people, peopleSearchTerm: term },
});

/** True makes the search page clear its text and scroll to the top; the page then resets it. */
export const setClearSearchTrigger = creator<boolean>(SearchActions.SET_CLEAR_SEARCH_TRIGGER);

/** Fetches the first shows of a category, without storing them. */
export const getPodcastsByTag = (tag: string, limit: number) =>
  sendServerRequestUtility({
    ...withoutAuth,
    path: withQuery('search/podcasts-by-tag', { tag, limit, offset: 0, idOnly: false }),
    answer: shape.list(listedShow),
    toast: 'all',
  });

// Not used by the app yet.

export const getPeopleGoodFor = () => loadList('peopleGoodFor', 'search/users-good-for');

export const getEpisodesListByLength = (episodeLength: string) =>
  loadList(
    'episodesByLength',
    withQuery('search/episodes-by-duration/', { duration: episodeLength }),
    { ...withoutAuth, toPayload: (json) => ({ json, episodeLength }) },
  );

export const getPodcastsListenedToThisWeek = () =>
  loadList('podcastsListenedToThisWeek', 'search/episodes-most-listened');

export const clearMostPopularPodcasters = creator(SearchActions.CLEAR_MOST_POPULAR_PODCASTERS);
export const clearPeopleWithTheMostListens = creator(
  SearchActions.CLEAR_PODCASTERS_WITH_THE_MOST_LISTENS,
);
export const clearPeopleWithTheMostReviews = creator(
  SearchActions.CLEAR_PEOPLE_WITH_THE_MOST_REVIEWS,
);
export const clearEpisodesListByLength = creator(SearchActions.CLEAR_EPISODE_LIST_ARRAY);
