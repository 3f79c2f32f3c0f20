import type { ID } from '@/core/records';
import type { DeferredAction } from '@/core/store';
import { creator } from '@/core/store/slice';
import { GroupsActions } from './GroupsActions';
import { places } from './groupPlaces';
import type { GroupPostAttachment } from './records';

export * from './groupActs';
export * from './groupLoaders';
export * from './groupPosts';
export { GroupsActions };

/**
 * Empties a place and drops what is under way for it. A closing page names its group: the page beneath
 * may have asked for its own already, and then the place is left to that one.
 */
const clearing =
  (place: keyof typeof places, type: string) =>
  (groupId?: ID): DeferredAction =>
  (dispatch) => {
    if (groupId !== undefined && !places[place].isFor(groupId)) return;
    places[place].giveUp();
    dispatch({ type });
  };

export const clearGroupDetails = clearing('details', GroupsActions.CLEAR_GROUP_DETAILS);
export const clearGroupMembersList = clearing('members', GroupsActions.CLEAR_GROUP_MEMBERS_LIST);
export const clearGroupAdminList = clearing('admins', GroupsActions.CLEAR_GROUP_ADMIN_LIST);
export const clearGroupInviteFriendsList = clearing(
  'friendsToInvite',
  GroupsActions.CLEAR_GROUP_INVITE_FRIENDS_LIST,
);
export const clearGroupFeed = creator(GroupsActions.CLEAR_GROUP_FEED);

/** An empty record takes the attachment away. */
export const setGroupPostAttachment = creator<Partial<GroupPostAttachment>>(
  GroupsActions.SET_GROUP_POST_ATTACHMENT,
);
