/*
 * Gathers the request types of every discovery list, the clearing types of the paged lists and the
 * types written out here into one table. The action creators and the reducer both read it, so an
 * entry added to `listRequests` or `pagedLists` appears here by itself.
 */
import { keysAsValues } from '@/core/constants/keysAsValues';
import { type ListKey, listRequests, pagedLists } from './discoveryLists';

type ListRequests = (typeof listRequests)[ListKey];
type RequestType = ListRequests[keyof ListRequests];

/**
 * The cast names the literal types, so that misspelt keys are compile errors.
 */
export const SearchActions = keysAsValues(
  ...(Object.values(listRequests).flatMap(Object.values) as RequestType[]),
  ...Object.values(pagedLists),
  'CLEAR_EPISODE_LIST_ARRAY',
  'CLEAR_GROUP_SEARCH',
  'SET_PEOPLE_SEARCH',
  'SET_CLEAR_SEARCH_TRIGGER',
  'JOIN_A_GROUP_IN_LIST_REQUEST',
  'JOIN_A_PRIVATE_GROUP_IN_LIST_SUCCESS',
  'JOIN_A_PUBLIC_GROUP_IN_LIST_SUCCESS',
  'JOIN_A_GROUP_IN_LIST_FAILURE',
  'LEAVE_GROUP_IN_LIST_REQUEST',
  'LEAVE_GROUP_IN_LIST_SUCCESS',
  'LEAVE_GROUP_IN_LIST_FAILURE',
  // Declared, but never dispatched.
  'CLEAR_PEOPLE_SEARCH',
  'FOLLOW_FRIEND_OF_FRIEND_REQUEST',
  'FOLLOW_FRIEND_OF_FRIEND_SUCCESS',
  'FOLLOW_FRIEND_OF_FRIEND_FAIL',
);
