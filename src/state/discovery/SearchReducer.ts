/*
 * Holds the `search` slice: the rows, loading flag and error of each discovery list, the people
 * found by search, and the state of joining or leaving a group. The defaults and most handlers are
 * generated from the tables in `discoveryLists`, one set for each list. The handlers written by
 * hand are merged last, so they win where a type occurs twice. A handler returns just the fields
 * that it changes.
 */
import { changeRows } from '@/core/records/changeRows';
import { fromKeys } from '@/core/records/fromKeys';
import { isSameID } from '@/core/records/ids';
import { put, type Refusal, requestChanges, sliceReducer } from '@/core/store/slice';
import { GroupsActions } from '../groups/GroupsActions';
import { membershipAfter } from '../groups/membershipStatus';
import type { InGroup } from '../groups/records';
import {
  type ErrorKey,
  type ListKey,
  type LoadingKey,
  listRequests,
  pagedLists,
  stateKeys,
} from './discoveryLists';
import type { Lists } from './loadList';
import type { DiscoveryPerson, GroupListItem } from './records';
import { SearchActions } from './SearchActions';

/** Search results, and the suggested people, episodes, playlists and groups. */
export interface SearchSlice extends Lists, Record<LoadingKey, boolean>, Record<ErrorKey, Refusal> {
  peopleSearchResultsArray: DiscoveryPerson[];
  /** The search term of `peopleSearchResultsArray`. */
  peopleSearchTerm: string | null;
  /** Makes the search page clear its text and scroll to the top. */
  clearSearchTrigger: boolean;

  // Not used by the app yet.

  /** The length that `episodesByLength` was requested for. */
  episodeLength: string;
  /** A group of the search results is being joined or left. */
  isJoiningOrUnjoiningInList: boolean;
}

/**
 * Adds the slice to the store's own state type, which is what types `getState().search` elsewhere.
 */
declare module '@/core/store' {
  interface RootState {
    search: SearchSlice;
  }
}

/**
 * `Object.keys` returns plain strings; the cast restores the list keys.
 */
const lists = Object.keys(listRequests) as ListKey[];

/**
 * `friendsListendToList` has no error key, so `?? []` leaves it out instead of creating a field
 * named "undefined".
 */
const defaults: SearchSlice = {
  ...fromKeys(lists, []),
  ...fromKeys(
    lists.map((list) => stateKeys[list][0]),
    false,
  ),
  ...fromKeys(
    lists.flatMap((list) => stateKeys[list][1] ?? []),
    undefined,
  ),
  peopleSearchResultsArray: [],
  peopleSearchTerm: null,
  episodeLength: '',
  isJoiningOrUnjoiningInList: false,
  clearSearchTrigger: false,
};

/**
 * Serves joining and leaving alike: true when a request starts, false when it fails. The rows stay
 * untouched in both cases.
 */
const joining = (isJoiningOrUnjoiningInList: boolean) => () => ({ isJoiningOrUnjoiningInList });

/** Updates the user's membership in the group search results, the only list here that shows it. */
const inResults =
  (membership: Partial<GroupListItem>) =>
  ({ groupSearchResultsArray }: SearchSlice, { group_id: joinedID }: InGroup) => ({
    groupSearchResultsArray: changeRows(
      groupSearchResultsArray,
      ({ group_id }) => isSameID(group_id, joinedID),
      membership,
    ),
  });

/**
 * A success changes the group's row and ends the busy state in one update.
 */
const joined = (membership: Partial<GroupListItem>) => (slice: SearchSlice, group: InGroup) => ({
  ...inResults(membership)(slice, group),
  isJoiningOrUnjoiningInList: false,
});

export const SearchReducer = sliceReducer<SearchSlice>(
  defaults,
  Object.assign(
    {},
    ...lists.map((list) => {
      // `error` is undefined for `friendsListendToList`.
      const [loading, error] = stateKeys[list];
      // An appended list grows with each answer, so reloading it needs its clearing action first;
      // other lists are replaced.
      const isAppended = list in pagedLists;
      return requestChanges<SearchSlice>(listRequests[list], {
        reply: list,
        isAppended,
        loading,
        error,
      });
    }),
    ...Object.entries(pagedLists).map(([list, clear]) => ({ [clear]: () => ({ [list]: [] }) })),
    {
      [SearchActions.CLEAR_EPISODE_LIST_ARRAY]: () => ({ episodesByLength: [] }),
      [SearchActions.CLEAR_GROUP_SEARCH]: () => ({ groupSearchResultsArray: [] }),
      // Takes the place of the generated handler, because this payload is an object of rows and
      // length, not the bare rows. It must therefore reset the loading flag and the error itself.
      [SearchActions.GET_EPISODE_LIST_BY_LENGTH_SUCCESS]: (
        _: SearchSlice,
        { json, episodeLength }: { json: unknown[]; episodeLength: string },
      ) => ({
        episodesByLength: json,
        episodeLength,
        episodeByLengthLoading: false,
        episodeByLengthError: null,
      }),
      // The payload already uses the slice's field names, so it is the change as it stands.
      [SearchActions.SET_PEOPLE_SEARCH]: (_: SearchSlice, found: Partial<SearchSlice>) => found,
      [SearchActions.SET_CLEAR_SEARCH_TRIGGER]: put('clearSearchTrigger'),

      [SearchActions.JOIN_A_GROUP_IN_LIST_REQUEST]: joining(true),
      [SearchActions.JOIN_A_PRIVATE_GROUP_IN_LIST_SUCCESS]: joined(membershipAfter.asking),
      [SearchActions.JOIN_A_PUBLIC_GROUP_IN_LIST_SUCCESS]: joined(membershipAfter.joining),
      [SearchActions.JOIN_A_GROUP_IN_LIST_FAILURE]: joining(false),
      [SearchActions.LEAVE_GROUP_IN_LIST_REQUEST]: joining(true),
      [SearchActions.LEAVE_GROUP_IN_LIST_SUCCESS]: joined({ is_user_member: false }),
      [SearchActions.LEAVE_GROUP_IN_LIST_FAILURE]: joining(false),
      [GroupsActions.JOIN_A_GROUP_PRIVATE_SUCCESS]: inResults(membershipAfter.asking),
      [GroupsActions.JOIN_A_GROUP_PUBLIC_SUCCESS]: inResults(membershipAfter.joining),
      [GroupsActions.LEAVE_GROUP_SUCCESS]: inResults(membershipAfter.leaving),
    },
  ),
);
