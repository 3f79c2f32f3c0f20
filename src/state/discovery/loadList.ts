/*
 * Sends the request for any discovery list and has its answer checked against that list's row
 * shape. The list's key selects both the action types and the shape, so callers give just a path.
 * Their options are spread last and can override the defaults, such as the toast.
 */
import * as shape from '@/core/records/shapes';
import {
  type ServerRequest,
  sendServerRequestUtility,
} from '@/core/requests/sendServerRequestUtility';
import { type ListKey, listRequests } from './discoveryLists';
import {
  discoveryEpisode,
  discoveryPerson,
  editorialList,
  groupListItem,
  inTheKnowPerson,
  rankedPerson,
} from './records';

/** The row shape of each list. */
const rows = {
  peopleWhoLikeWhatYouLike: discoveryPerson,
  featuredPodcasters: discoveryPerson,
  friendsOfFriends: discoveryPerson,
  verifiedPeople: discoveryPerson,
  followThemBack: discoveryPerson,
  peopleGoodFor: discoveryPerson,
  peopleInTheKnow: inTheKnowPerson,
  mostPopularPodcasters: rankedPerson,
  peopleWithTheMostListens: rankedPerson,
  peopleWithTheMostReviews: rankedPerson,

  justForYouEpisodes: discoveryEpisode,
  sonaveraRecommendedEpisodes: discoveryEpisode,
  friendsListendTo: discoveryEpisode,
  friendsListendToList: discoveryEpisode,
  podcastsListenedToThisWeek: shape.anything,
  episodesByLength: shape.anything,
  editorsList: editorialList,

  groupSearchResultsArray: groupListItem,
  sonaveraRecommendedGroups: groupListItem,
  groupsWithTheMostMembers: groupListItem,
  newlyCreatedGroups: groupListItem,
  mostActiveGroups: groupListItem,
  discoverTheseGroups: groupListItem,
};

/**
 * The row types are read from the shapes, so changing a shape changes the slice's type too.
 */
type Rows = { [List in ListKey]: shape.Read<(typeof rows)[List]> };

export type Lists = { [List in ListKey]: Rows[List][] };

/**
 * The same table typed key by key, which lets the compiler match `rowOf[list]` to `Rows[List]`
 * while `List` is still generic.
 */
const rowOf: { [List in ListKey]: shape.Shape<Rows[List]> } = rows;

/**
 * Loads a list of the `search` slice. No toast by default: a page without rows shows the error
 * itself.
 */
export const loadList = <List extends ListKey>(
  list: List,
  path: string,
  options?: Partial<ServerRequest<Rows[List][], unknown>>,
) =>
  sendServerRequestUtility({
    path,
    ...listRequests[list],
    answer: shape.list<Rows[List]>(rowOf[list]),
    toast: 'none',
    ...options,
  });
