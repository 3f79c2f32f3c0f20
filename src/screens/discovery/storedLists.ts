import { shallowEqual } from 'react-redux';
import type { RequestResult } from '@/core/requests/RequestResult';
import { type DeferredAction, dispatch, type RootState, useSelector } from '@/core/store';
import type { Refusal } from '@/core/store/slice';
import * as charts from '@/state/charts/LeaderboardActionCreators';
import { type ListKey, stateKeys } from '@/state/discovery/discoveryLists';
import * as discovery from '@/state/discovery/SearchActionCreators';
import type { SearchSlice } from '@/state/discovery/SearchReducer';
import type { LoadStatus } from '@/ui_kit/loading/LoadStatus';

type Status = Pick<LoadStatus, 'state' | 'reason'>;

/** `error` is null if the server's last answer was the rows, undefined if it hasn't answered yet. */
function statusOf(isLoading: boolean, error: Refusal): Status {
  if (isLoading) return { state: 'loading' };
  return error === null ? { state: 'ready' } : { state: 'failed', reason: error };
}

/**
 * A list that the Search tab loads into the store, for a card and the page that the card links to.
 */
export interface StoredList<Row = unknown> {
  listStateIn: (state: RootState) => Status & { rows: readonly Row[] };
  load: () => DeferredAction<Promise<RequestResult>>;
}

function searchList<Key extends ListKey>(
  key: Key,
  load: StoredList['load'],
): StoredList<SearchSlice[Key][number]> {
  const [loading, error] = stateKeys[key];
  return {
    listStateIn: ({ search }) => ({
      rows: search[key],
      ...statusOf(search[loading], error ? search[error] : null),
    }),
    load,
  };
}

function chartList<Key extends 'sonavera100Shows' | 'mostListenedEpisodes' | 'categoriesList'>(
  key: Key,
  load: StoredList['load'],
): StoredList<RootState['leaderboard'][Key][number]> {
  const [loading, error] = chartKeys[key];
  return {
    listStateIn: ({ leaderboard }) => ({
      rows: leaderboard[key],
      ...statusOf(leaderboard[loading], leaderboard[error]),
    }),
    load,
  };
}

const chartKeys = {
  sonavera100Shows: ['sonavera100ShowsLoading', 'sonavera100ShowsError'],
  mostListenedEpisodes: ['mostListenedEpisodesLoading', 'mostListenedEpisodesError'],
  categoriesList: ['loadingCategories', 'categoriesError'],
} as const;

/** Grouped by the Search tab's mode, in the order in which they are requested. */
export const storedLists = {
  podcasts: {
    featured: searchList('editorsList', () => discovery.getEditorsList(15, 0)),
    justForYou: searchList('justForYouEpisodes', discovery.getJustForYouEpisodes),
    inTheKnow: searchList('peopleInTheKnow', discovery.getPeopleInTheKnow),
    recommended: searchList('sonaveraRecommendedEpisodes', () =>
      discovery.getSonaveraRecommendEpisodes(10),
    ),
    topShows: chartList('sonavera100Shows', charts.getSonavera100Shows),
    topEpisodes: chartList('mostListenedEpisodes', charts.getMostListenedEpisodes),
    categories: chartList('categoriesList', charts.getCategories),
    ofFriends: searchList('friendsListendTo', discovery.getFriendsListenedTo),
  },
  people: {
    friendsOfFriends: searchList('friendsOfFriends', () => discovery.getFriendsOfFriends(50)),
    alike: searchList('peopleWhoLikeWhatYouLike', discovery.getPeopleWhoLikeWhatYouLike),
    featured: searchList('featuredPodcasters', discovery.getFeaturedPodcasters),
    reviewers: searchList('peopleWithTheMostReviews', () =>
      discovery.getPeopleWithTheMostReviews(10, 0),
    ),
    listeners: searchList('peopleWithTheMostListens', () =>
      discovery.getPeopleWithTheMostListens(10, 0),
    ),
    podcasters: searchList('mostPopularPodcasters', () =>
      discovery.getMostPopularPodcasters(10, 0),
    ),
    followers: searchList('followThemBack', () => discovery.getFollowThemBack(100)),
  },
  groups: {
    recommended: searchList('sonaveraRecommendedGroups', discovery.getSonaveraRecommendedGroups),
    largest: searchList('groupsWithTheMostMembers', () => discovery.getGroupsWithMostMembers(100)),
    mostActive: searchList('mostActiveGroups', () => discovery.getMostActiveGroups(100)),
    toDiscover: searchList('discoverTheseGroups', () => discovery.getDiscoverTheseGroups(100)),
    newest: searchList('newlyCreatedGroups', () => discovery.getNewlyCreatedGroups(100)),
  },
};

type Mode = keyof typeof storedLists;

const listsOf = (mode: Mode): StoredList[] => Object.values(storedLists[mode]);

/** Requests all lists of a mode in parallel. Resolves to whether at least one has arrived. */
export async function loadLists(mode: Mode): Promise<boolean> {
  const results = await Promise.all(listsOf(mode).map(({ load }) => dispatch(load())));
  return results.some(({ ok }) => ok);
}

/** True when no list of a mode could be loaded, which usually means that the phone is offline. */
export const haveAllFailed = (state: RootState, mode: Mode) =>
  listsOf(mode).every(({ listStateIn }) => listStateIn(state).state === 'failed');

export function useStoredList<Row>({ listStateIn, load }: StoredList<Row>) {
  const { rows, ...status } = useSelector(listStateIn, shallowEqual);
  const loadStatus: LoadStatus = { ...status, tryAgain: () => void dispatch(load()) };
  return { rows, loadStatus };
}
