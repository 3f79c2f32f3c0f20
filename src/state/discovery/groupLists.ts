/*
 * Creates the actions for finding groups and for changing membership from the results. Lists are
 * fetched through `loadList` and end up in the `search` slice, while joining and leaving go
 * through `membershipRequest` with action types that the reducer applies to the search results.
 */
import { latestRequest } from '@/core/requests/latestRequest';
import { withQuery } from '@/core/requests/withQuery';
import { creator, requestTypes } from '@/core/store/slice';
import { membershipRequest } from '../groups/groupRequests';
import type { InGroup } from '../groups/records';
import type { ListKey } from './discoveryLists';
import { loadList } from './loadList';
import { SearchActions } from './SearchActions';

/** Group discovery: the search, joining and leaving from its results, and the suggestions. */

const startGroupSearch = latestRequest();

/**
 * Each call starts a new search and makes the one before it unwanted. If "n" is answered after
 * "night", its groups are dropped.
 */
export const groupSearch = (body: { search_term: string }) =>
  loadList('groupSearchResultsArray', 'groups/search-for-groups', {
    body,
    isStillWanted: startGroupSearch(),
  });

export const clearGroupSearch = creator(SearchActions.CLEAR_GROUP_SEARCH);

export const getSonaveraRecommendedGroups = () =>
  loadList(
    'sonaveraRecommendedGroups',
    withQuery('groups/get-sonavera-recommended-groups', { limit: 30 }),
  );

/**
 * Fixes the list and path, and leaves the limit to the caller: `getMostActiveGroups(100)` asks for
 * `groups/most-active-groups?limit=100`. Unlike the other loaders here, these show toasts.
 */
const suggestedGroups = (list: ListKey, path: string) => (limit: number) =>
  loadList(list, withQuery(path, { limit }), { toast: 'all' });

export const getGroupsWithMostMembers = suggestedGroups(
  'groupsWithTheMostMembers',
  'groups/get-groups-with-most-members',
);
export const getNewlyCreatedGroups = suggestedGroups(
  'newlyCreatedGroups',
  'groups/newly-created-groups',
);
export const getMostActiveGroups = suggestedGroups('mostActiveGroups', 'groups/most-active-groups');
export const getDiscoverTheseGroups = suggestedGroups(
  'discoverTheseGroups',
  'groups/discover-these-groups',
);

// Not used by the app yet.

/** Joins a group from the search results, or requests to join if it is private. */
export const joinAGroupInList = (body: InGroup, isPrivate: boolean) =>
  membershipRequest({
    path: 'groups/join-a-group',
    body,
    requestType: SearchActions.JOIN_A_GROUP_IN_LIST_REQUEST,
    successType: isPrivate
      ? SearchActions.JOIN_A_PRIVATE_GROUP_IN_LIST_SUCCESS
      : SearchActions.JOIN_A_PUBLIC_GROUP_IN_LIST_SUCCESS,
    failureType: SearchActions.JOIN_A_GROUP_IN_LIST_FAILURE,
  });

/**
 * One base name gives all three types here; joining spells them out because its success type
 * depends on `isPrivate`.
 */
export const leaveGroupInList = (body: InGroup) =>
  membershipRequest({ path: 'groups/leave-group', body, ...requestTypes('LEAVE_GROUP_IN_LIST') });
