import { ToastMessageTypes } from '@/core/constants/notices';
import type { ID } from '@/core/records/ids';
import * as shape from '@/core/records/shapes';
import { latestRequest } from '@/core/requests/latestRequest';
import { loadIntoSlot } from '@/core/requests/loadIntoSlot';
import { isRefusal } from '@/core/requests/RequestResult';
import { sendServerRequestUtility } from '@/core/requests/sendServerRequestUtility';
import { withQuery } from '@/core/requests/withQuery';
import type { DeferredAction } from '@/core/store';
import { getLoggedInUserId } from '@/core/store/session';
import { requestTypes } from '@/core/store/slice';
import { showFailure, showToast } from '@/core/toast';
import { groupSlot, profileGroupsSlot } from '../slots';
import { GroupsActions } from './GroupsActions';
import {
  type GroupMember,
  groupDetails,
  groupMember,
  groupMembers,
  groupMembership,
} from './records';

export const clearGroupDetails = (groupId: ID) =>
  groupSlot.to(groupId, { type: GroupsActions.CLEAR_GROUP_DETAILS });

const { requestType, ...ends } = requestTypes('GET_GROUP_DETAILS');

export const detailsRequest = (groupId: ID) => ({
  path: withQuery('groups/details', { groupId }),
  answer: groupDetails,
  ...ends,
});

/**
 * Loads a group for its page; for an invitation, see `state/account/OnboardingActionCreators.ts`.
 * With `isSilent`, the pages show no loading state, and a failure no toast.
 */
export const getGroupDetails = (groupId: ID, isSilent = false) =>
  loadIntoSlot(groupSlot, groupId, {
    ...detailsRequest(groupId),
    requestType: isSilent ? undefined : requestType,
    toast: isSilent ? 'none' : 'all',
  });

/**
 * Loads a group after the server has refused an action in it, because the user may no longer be an
 * admin. If this is refused too, the group is gone, and its pages must say so.
 */
export const checkGroup =
  (groupId: ID): DeferredAction<Promise<void>> =>
  async (dispatch) => {
    const reply = await dispatch(getGroupDetails(groupId, true));
    if (isRefusal(reply)) dispatch(clearGroupDetails(groupId));
  };

export const membersRequest = (groupId: ID) => ({
  path: withQuery('groups/get-group-members', { groupId }),
  answer: groupMembers,
});

export const getGroupMembers = (groupId: ID, onMembers?: (members: GroupMember[]) => void) =>
  loadIntoSlot(groupSlot, groupId, {
    ...membersRequest(groupId),
    ...requestTypes('GET_GROUP_MEMBERS'),
    toast: 'all',
    showError: (reason) =>
      reason === undefined
        ? showFailure()
        : showToast(ToastMessageTypes.ERROR, 'An error occurred', reason),
    afterSuccess: ({ group_members }) => onMembers?.(group_members),
  });

export const getGroupAdmins = (groupId: ID) =>
  loadIntoSlot(groupSlot, groupId, {
    path: withQuery('groups/get-group-admins', { groupId }),
    ...requestTypes('GET_GROUP_ADMINS'),
    answer: shape.list(groupMember),
    toast: 'none',
  });

const friendsToInvite = shape.record({ friend_objs: shape.requestedList(groupMember) });

/** The user's friends who aren't in the group. */
export const getFriendsNotInGroup = (groupId: ID, onList?: (friends: GroupMember[]) => void) =>
  loadIntoSlot(groupSlot, groupId, {
    path: withQuery('groups/friends-not-in-group', { groupId }),
    ...requestTypes('GET_FRIENDS_TO_INVITE'),
    toast: 'none',
    answer: friendsToInvite,
    toPayload: ({ friend_objs }) => friend_objs,
    afterSuccess: ({ friend_objs }) => onList?.(friend_objs),
  });

const membershipPath = (user_id: number | undefined) =>
  withQuery('groups/get-user-group-membership', { user_id });

const startMembershipRequest = latestRequest();

/** Loads the groups of the signed-in user. */
export function getUserGroupMembership(
  userId = getLoggedInUserId(),
  toast: 'none' | 'all' = 'all',
) {
  startMembershipRequest();
  return sendServerRequestUtility({
    path: membershipPath(userId),
    ...requestTypes('GET_USER_GROUP_MEMBERSHIP'),
    answer: shape.list(groupMembership),
    toast,
  });
}

/**
 * Updates the user's groups when they are seen again, without a toast or a loading state. The response
 * is dropped if the groups have been requested since, because the user may have joined or left one.
 */
export const reloadUserGroupsSilently = () =>
  sendServerRequestUtility({
    path: membershipPath(getLoggedInUserId()),
    successType: GroupsActions.GET_USER_GROUP_MEMBERSHIP_SUCCESS,
    answer: shape.list(groupMembership),
    isStillWanted: startMembershipRequest(),
    toast: 'none',
  });

/** Updates the user's groups after a change, without a toast. */
export const reloadUserGroups = (userId?: number) => getUserGroupMembership(userId, 'none');

export const getOtherUserGroupMembership = (userId: number) =>
  loadIntoSlot(profileGroupsSlot, userId, {
    path: membershipPath(userId),
    ...requestTypes('GET_OTHER_USER_GROUP_MEMBERSHIP'),
    answer: shape.list(groupMembership),
    toast: 'all',
    toPayload: (json) => ({ json, userId }),
  });
