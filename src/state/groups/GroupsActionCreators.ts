import { creator } from '@/core/store/slice';
import { GroupsActions } from './GroupsActions';
import type { GroupPostAttachment } from './records';

export * from './groupLoaders';
export * from './groupPosts';
export * from './groupRequests';
export { GroupsActions };

/** Pass an empty object to remove the attachment. */
export const setGroupPostAttachment = creator<Partial<GroupPostAttachment>>(
  GroupsActions.SET_GROUP_POST_ATTACHMENT,
);

// Not used by the app yet.

export const clearGroupFeed = creator(GroupsActions.CLEAR_GROUP_FEED);
