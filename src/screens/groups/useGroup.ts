import { useEffect } from 'react';
import type { Reply } from '@/core/requests/sendAPIRequest';
import { dispatch, type RootState, useSelector } from '@/core/store';
import * as groups from '@/state/groups/GroupsActionCreators';
import type { GroupDetails } from '@/state/groups/records';
import { useAnswer } from '@/ui_kit/loading/useAnswer';
import { useSlot } from '@/ui_kit/loading/useSlot';

const isGroup = (held: Partial<GroupDetails>): held is GroupDetails => held.group_id !== undefined;

/** A page's own group. The pages that lie over a group's page take the record that it has loaded. */
export const useGroup = (groupID: number, updates: 'onOpening' | 'never' = 'never') =>
  useSlot({
    id: groupID,
    idIn: (state) => state.groups.groupDetails.group_id,
    recordIn: ({ groups: { groupDetails } }) => (isGroup(groupDetails) ? groupDetails : undefined),
    load: () => dispatch(groups.getGroupDetails(groupID)),
    updates,
  });

export type GroupSlot = ReturnType<typeof useGroup>;

const lists = {
  otherMembers: { load: groups.getGroupMembers, clear: groups.clearGroupMembersList },
  currentGroupAdmins: { load: groups.getGroupAdmins, clear: groups.clearGroupAdminList },
  friendsToInviteList: {
    load: groups.getFriendsNotInGroup,
    clear: groups.clearGroupInviteFriendsList,
  },
};

const nobody: never[] = [];

/**
 * One of a group's lists of people, which is there while the caller is. All groups share its place in
 * the store, so the caller is drawn only while `useGroup` gives the record: it goes when another
 * group's page opens, and loads anew when the user is back.
 */
export function useGroupPeople(list: keyof typeof lists, groupID: number) {
  const { load, clear } = lists[list];
  const held = useSelector((state: RootState) => state.groups[list]);
  // The store loads them again by itself after some changes.
  const isReloading = useSelector((state) => state.groups[`${list}Loading`]);
  const course = useAnswer(groupID, () => dispatch<Promise<Reply>>(load(groupID)));
  useEffect(() => () => dispatch(clear(groupID)), [clear, groupID]);

  const state = isReloading ? 'loading' : course.state;
  return { ...course, state, people: state === 'ready' ? held : nobody } as const;
}
