import { changeRows, withoutRows } from '@/core/records/changeRows';
import { type ID, isSameID } from '@/core/records/ids';
import { put, type Refusal, requestChanges, requestTypes, sliceReducer } from '@/core/store/slice';
import { GroupsActions, PERSON_IN_GROUP_CHANGED } from './GroupsActions';
import { emptyFeed, type GroupFeed, groupFeedChanges } from './groupFeedChanges';
import { membershipAfter } from './membershipStatus';
import type {
  GroupDetails,
  GroupMember,
  GroupMembers,
  GroupMembership,
  GroupPostAttachment,
  GroupTexts,
  InGroup,
  PersonChange,
  PersonInGroup,
} from './records';

/** The open group with its people, and the groups of the user and of one other user. */
export interface GroupsSlice extends GroupFeed {
  /** Empty until a group has been loaded. */
  groupDetails: Partial<GroupDetails>;
  /** The details are being loaded. */
  groupDetailsLoading: boolean;
  /** The users who have requested to join. */
  pendingMembers: GroupMember[];
  /** The members, including the admins. */
  otherMembers: GroupMember[];
  currentGroupAdmins: GroupMember[];
  friendsToInviteList: GroupMember[];

  userGroupMembership: GroupMembership[];
  userGroupMembershipLoading: boolean;
  otherUserGroupMembership: GroupMembership[];
  otherUserGroupMembershipUserId: number | null;

  /** The ids of the groups that are being joined or left. */
  pendingMembershipIDs: ID[];
  uploadGroupPhotoLoading: boolean;
  /** Empty when the post has no attachment. */
  groupPostAttachment: Partial<GroupPostAttachment>;

  // Not used by the app yet.

  groupDetailsError: Refusal;
  /** The group that the user created last. */
  currentGroupID: number | null;
  currentGroupAdminsLoading: boolean;
  otherMembersLoading: boolean;
  friendsToInviteListLoading: boolean;
  friendsToInviteListError: Refusal;
  userGroupMembershipError: Refusal;
  otherUserGroupMembershipLoading: boolean;
  otherUserGroupMembershipError: Refusal;
  /** Whether there are any `pendingMembershipIDs`. */
  isJoiningOrUnjoining: boolean;
  postToGroupLoading: boolean;
  /** A group is being created. */
  loading: boolean;
  /** Creating a group or loading its members has failed at least once since the app started. */
  error: boolean;
}

declare module '@/core/store' {
  interface RootState {
    groups: GroupsSlice;
  }
}

const defaults: GroupsSlice = {
  groupDetails: {},
  groupDetailsLoading: false,
  groupDetailsError: null,
  currentGroupID: null,
  pendingMembers: [],
  otherMembers: [],
  otherMembersLoading: false,
  currentGroupAdmins: [],
  currentGroupAdminsLoading: false,
  friendsToInviteList: [],
  friendsToInviteListLoading: false,
  friendsToInviteListError: null,
  userGroupMembership: [],
  userGroupMembershipLoading: false,
  userGroupMembershipError: null,
  otherUserGroupMembership: [],
  otherUserGroupMembershipUserId: null,
  otherUserGroupMembershipLoading: false,
  otherUserGroupMembershipError: null,
  pendingMembershipIDs: [],
  isJoiningOrUnjoining: false,
  uploadGroupPhotoLoading: false,
  postToGroupLoading: false,
  groupPostAttachment: {},
  loading: false,
  error: false,
  ...emptyFeed,
};

const isGroup =
  (groupId: ID) =>
  ({ group_id }: Partial<GroupMembership>) =>
    isSameID(group_id, groupId);

/**
 * Changes the open group if it has this id. `copies.ts` also changes it, but adds no field that the
 * server had left out.
 */
const changeGroup = (
  { groupDetails }: GroupsSlice,
  groupId: ID,
  change: Partial<GroupDetails>,
): Partial<GroupsSlice> =>
  isGroup(groupId)(groupDetails) ? { groupDetails: { ...groupDetails, ...change } } : {};

const setPending =
  (isPending: boolean) =>
  (slice: GroupsSlice, { group_id }: InGroup) => {
    const others = withoutRows(slice.pendingMembershipIDs, (id) => id === group_id);
    const pendingMembershipIDs = isPending ? [...others, group_id] : others;
    return { pendingMembershipIDs, isJoiningOrUnjoining: pendingMembershipIDs.length > 0 };
  };

const joined = (change: Partial<GroupDetails>) => (slice: GroupsSlice, group: InGroup) => ({
  ...changeGroup(slice, group.group_id, change),
  ...setPending(false)(slice, group),
});

const leaving = (isLeaving: boolean) => (slice: GroupsSlice, group: InGroup) => ({
  userGroupMembershipLoading: isLeaving,
  ...setPending(isLeaving)(slice, group),
});

const left = (slice: GroupsSlice, group: InGroup) => ({
  ...changeGroup(slice, group.group_id, membershipAfter.leaving),
  ...leaving(false)(slice, group),
  userGroupMembership: withoutRows(slice.userGroupMembership, isGroup(group.group_id)),
});

export const groupsReducer = sliceReducer<GroupsSlice>(defaults, {
  ...requestChanges<GroupsSlice>(requestTypes('GET_GROUP_DETAILS'), {
    reply: 'groupDetails',
    loading: 'groupDetailsLoading',
    error: 'groupDetailsError',
  }),
  [GroupsActions.CLEAR_GROUP_DETAILS]: () => ({ groupDetails: {}, groupDetailsLoading: false }),
  [GroupsActions.UPDATE_GROUP_DETAILS_SUCCESS]: (
    slice,
    { group_id, ...texts }: InGroup & GroupTexts,
  ) => changeGroup(slice, group_id, texts),
  [GroupsActions.CHANGE_GROUP_VISIBILITY_SUCCESS]: (
    slice,
    { group_id, is_private }: InGroup & { is_private: boolean },
  ) => changeGroup(slice, group_id, { is_group_private: is_private }),
  ...requestChanges<GroupsSlice>(requestTypes('UPLOAD_GROUP_PHOTO'), {
    loading: 'uploadGroupPhotoLoading',
  }),

  [GroupsActions.JOIN_A_GROUP_REQUEST]: setPending(true),
  [GroupsActions.JOIN_A_GROUP_PRIVATE_SUCCESS]: joined(membershipAfter.asking),
  [GroupsActions.JOIN_A_GROUP_PUBLIC_SUCCESS]: joined(membershipAfter.joining),
  [GroupsActions.JOIN_A_GROUP_FAILURE]: setPending(false),
  [GroupsActions.LEAVE_GROUP_REQUEST]: leaving(true),
  [GroupsActions.LEAVE_GROUP_SUCCESS]: left,
  [GroupsActions.LEAVE_GROUP_FAILURE]: leaving(false),
  [GroupsActions.DELETE_GROUP_REQUEST]: () => ({ userGroupMembershipLoading: true }),
  [GroupsActions.DELETE_GROUP_SUCCESS]: left,
  [GroupsActions.DELETE_GROUP_FAILURE]: leaving(false),

  ...requestChanges<GroupsSlice>(requestTypes('GET_USER_GROUP_MEMBERSHIP'), {
    reply: 'userGroupMembership',
    loading: 'userGroupMembershipLoading',
    error: 'userGroupMembershipError',
  }),
  ...requestChanges<GroupsSlice>(requestTypes('GET_OTHER_USER_GROUP_MEMBERSHIP'), {
    loading: 'otherUserGroupMembershipLoading',
    error: 'otherUserGroupMembershipError',
  }),
  [GroupsActions.GET_OTHER_USER_GROUP_MEMBERSHIP_SUCCESS]: (
    _,
    { json, userId }: { json: GroupMembership[]; userId: number },
  ) => ({
    otherUserGroupMembership: json,
    otherUserGroupMembershipUserId: userId,
    otherUserGroupMembershipLoading: false,
    otherUserGroupMembershipError: null,
  }),

  ...requestChanges<GroupsSlice>(requestTypes('CREATE_NEW_GROUP'), {
    reply: 'currentGroupID',
    loading: 'loading',
  }),
  [GroupsActions.CREATE_NEW_GROUP_FAILURE]: () => ({ loading: false, error: true }),

  [GroupsActions.GET_GROUP_MEMBERS_REQUEST]: () => ({ otherMembersLoading: true }),
  [GroupsActions.GET_GROUP_MEMBERS_SUCCESS]: (
    _,
    { pending_members, group_members }: GroupMembers,
  ) => ({
    pendingMembers: pending_members,
    otherMembers: group_members,
    otherMembersLoading: false,
  }),
  [GroupsActions.GET_GROUP_MEMBERS_FAILURE]: () => ({ otherMembersLoading: false, error: true }),

  ...requestChanges<GroupsSlice>(requestTypes('GET_GROUP_ADMINS'), {
    reply: 'currentGroupAdmins',
    loading: 'currentGroupAdminsLoading',
  }),
  [PERSON_IN_GROUP_CHANGED]: (slice, person: PersonChange) => {
    const isTarget = ({ user_id }: GroupMember) => user_id === person.user_id;
    return {
      otherMembers: changeRows(slice.otherMembers, isTarget, person),
      friendsToInviteList: changeRows(slice.friendsToInviteList, isTarget, person),
    };
  },
  [GroupsActions.DEMOTE_GROUP_ADMIN_SUCCESS]: (
    { currentGroupAdmins },
    { user_id: adminID }: PersonInGroup,
  ) => ({
    currentGroupAdmins: withoutRows(currentGroupAdmins, ({ user_id }) => user_id === adminID),
  }),

  ...requestChanges<GroupsSlice>(requestTypes('GET_FRIENDS_TO_INVITE'), {
    reply: 'friendsToInviteList',
    loading: 'friendsToInviteListLoading',
    error: 'friendsToInviteListError',
  }),

  ...requestChanges<GroupsSlice>(requestTypes('POST_FEED_ITEM_TO_GROUP', 'FAIL'), {
    loading: 'postToGroupLoading',
  }),
  [GroupsActions.SET_GROUP_POST_ATTACHMENT]: put('groupPostAttachment'),
  ...groupFeedChanges,
});
