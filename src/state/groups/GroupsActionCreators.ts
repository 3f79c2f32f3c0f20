import { GroupsActions } from './GroupsActions';
import type { GroupPostAttachment } from './records';

export * from './groupActs';
export * from './groupLoaders';
export * from './groupPosts';
export { GroupsActions };

const plain = (type: string) => () => ({ type });

export const clearGroupDetails = plain(GroupsActions.CLEAR_GROUP_DETAILS);
export const clearGroupMembersList = plain(GroupsActions.CLEAR_GROUP_MEMBERS_LIST);
export const clearGroupInviteFriendsList = plain(GroupsActions.CLEAR_GROUP_INVITE_FRIENDS_LIST);
export const clearGroupAdminList = plain(GroupsActions.CLEAR_GROUP_ADMIN_LIST);
export const clearGroupFeed = plain(GroupsActions.CLEAR_GROUP_FEED);

/** An empty record takes the attachment away. */
export const setGroupPostAttachment = (attachment: Partial<GroupPostAttachment>) => ({
  type: GroupsActions.SET_GROUP_POST_ATTACHMENT,
  payload: attachment,
});
