import { creator } from '@/core/store/slice';
import { GroupsActions } from './GroupsActions';
import type { GroupPostAttachment } from './records';

export * from './groupActs';
export * from './groupLoaders';
export * from './groupPosts';
export { GroupsActions };

export const clearGroupDetails = creator(GroupsActions.CLEAR_GROUP_DETAILS);
export const clearGroupMembersList = creator(GroupsActions.CLEAR_GROUP_MEMBERS_LIST);
export const clearGroupInviteFriendsList = creator(GroupsActions.CLEAR_GROUP_INVITE_FRIENDS_LIST);
export const clearGroupAdminList = creator(GroupsActions.CLEAR_GROUP_ADMIN_LIST);
export const clearGroupFeed = creator(GroupsActions.CLEAR_GROUP_FEED);

/** An empty record takes the attachment away. */
export const setGroupPostAttachment = creator<Partial<GroupPostAttachment>>(
  GroupsActions.SET_GROUP_POST_ATTACHMENT,
);
