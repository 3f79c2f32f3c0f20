import { latestAsked } from '@/core/requests/latestAsked';
import { requestTypes } from '@/core/requests/requestTypes';
import {
  type ServerRequest,
  sendServerRequestUtility,
} from '@/core/requests/sendServerRequestUtility';
import { withQuery } from '@/core/requests/withQuery';
import type { DeferredAction } from '@/core/store';
import { getLoggedInUserId } from '@/core/store/session';
import { places } from './groupPlaces';
import type { GroupDetails, GroupMember, GroupMembership, ID } from './records';

interface OfGroup<Body, Payload> extends Partial<ServerRequest<Body, Payload>> {
  place: keyof typeof places;
  path: string;
  groupId: ID;
}

/** Loads something of a group into its place. */
function loadOfGroup<Body, Payload = Body>({
  place,
  path,
  groupId,
  ...request
}: OfGroup<Body, Payload>) {
  places[place].takeFor(groupId);
  return sendServerRequestUtility<Body, Payload>({
    path: withQuery(path, { groupId }),
    isStillWanted: () => places[place].isFor(groupId),
    ...request,
  });
}

/** Silent, it leaves the pages as they are until the answer has come. */
export function getGroupDetails(groupId: ID, isSilent = false) {
  const { requestType, ...ends } = requestTypes('GET_GROUP_DETAILS');
  return loadOfGroup<GroupDetails>({
    place: 'details',
    path: 'groups/details',
    groupId,
    requestType: isSilent ? undefined : requestType,
    ...ends,
    toast: 'all',
  });
}

interface Members {
  pending_members?: GroupMember[];
  group_members?: GroupMember[];
}

export const getGroupMembers =
  (groupId: ID, onMembers?: (members: GroupMember[]) => void): DeferredAction<Promise<void>> =>
  async (dispatch) => {
    const reply = await dispatch(
      loadOfGroup<Members>({
        place: 'members',
        path: 'groups/get-group-members',
        groupId,
        ...requestTypes('GET_GROUP_MEMBERS'),
        toast: 'all',
      }),
    );
    if (reply.ok) onMembers?.(reply.body.group_members ?? []);
  };

export const getGroupAdmins = (groupId: ID) =>
  loadOfGroup<GroupMember[]>({
    place: 'admins',
    path: 'groups/get-group-admins',
    groupId,
    ...requestTypes('GET_GROUP_ADMINS'),
    isList: true,
    toast: 'none',
  });

/** The user's friends who aren't in the group. */
export const getFriendsNotInGroup =
  (groupId: ID, onList?: (friends: GroupMember[]) => void): DeferredAction<Promise<void>> =>
  async (dispatch) => {
    const friendsOf = ({ friend_objs = [] }: { friend_objs?: GroupMember[] }) => friend_objs;
    const reply = await dispatch(
      loadOfGroup({
        place: 'friendsToInvite',
        path: 'groups/friends-not-in-group',
        groupId,
        ...requestTypes('GET_FRIENDS_TO_INVITE'),
        toast: 'none',
        toPayload: friendsOf,
      }),
    );
    if (reply.ok) onList?.(friendsOf(reply.body));
  };

const membershipPath = (user_id: number | undefined) =>
  withQuery('groups/get-user-group-membership', { user_id });

/** The groups of the signed-in user. */
export const getUserGroupMembership = (userId = getLoggedInUserId()) =>
  sendServerRequestUtility<GroupMembership[]>({
    path: membershipPath(userId),
    ...requestTypes('GET_USER_GROUP_MEMBERSHIP'),
    isList: true,
    toast: 'all',
  });

const askForOther = latestAsked();

export const getOtherUserGroupMembership = (userId: number) =>
  sendServerRequestUtility({
    path: membershipPath(userId),
    ...requestTypes('GET_OTHER_USER_GROUP_MEMBERSHIP'),
    isList: true,
    isStillWanted: askForOther(userId),
    toast: 'all',
    toPayload: (json: GroupMembership[]) => ({ json, userId }),
  });
