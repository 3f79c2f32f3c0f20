import { type ID, isSameID } from '@/core/records';

/**
 * A place of the slice that holds something of one group. Pages of several groups may be open above
 * one another, so the place belongs to the group that was asked for last: answers about others are
 * too late for it, and so is every answer once it has been cleared.
 */
function groupPlace() {
  let owner: ID | undefined;
  return {
    takeFor: (groupId: ID): void => {
      owner = groupId;
    },
    giveUp: (): void => {
      owner = undefined;
    },
    isFor: (groupId: ID): boolean => isSameID(owner, groupId),
  };
}

/** What the slice holds of a group. */
export const places = {
  details: groupPlace(),
  members: groupPlace(),
  admins: groupPlace(),
  friendsToInvite: groupPlace(),
};
