import { useIsFocused } from '@react-navigation/native';
import type { Reply } from '@/core/requests/sendAPIRequest';
import { dispatch, useSelector } from '@/core/store';
import * as groups from '@/state/groups/GroupsActionCreators';
import type { GroupsSlice } from '@/state/groups/groupsReducer';
import type { GroupDetails } from '@/state/groups/records';
import { groupSlot } from '@/state/slots';
import { useRequest } from '@/ui_kit/loading/useRequest';
import { useSlot } from '@/ui_kit/loading/useSlot';

const isGroup = (stored: Partial<GroupDetails>): stored is GroupDetails =>
  stored.group_id !== undefined;

/**
 * Loads the group that a page shows. Pages opened over the group's page reuse the record that it
 * loaded.
 */
export function useGroup(groupID: number, updates: 'onOpening' | 'never' = 'never') {
  const { record: group, ...loadStatus } = useSlot({
    slot: groupSlot,
    id: groupID,
    idIn: (state) => state.groups.groupDetails.group_id,
    recordIn: ({ groups: { groupDetails } }) => (isGroup(groupDetails) ? groupDetails : undefined),
    load: () => dispatch(groups.getGroupDetails(groupID)),
    updates,
  });
  return { group, loadStatus };
}

/** A group's record, undefined until it has loaded, with its load status. */
export type LoadedGroup = ReturnType<typeof useGroup>;

/** Selects from this group's copy of the groups slice. */
export const useGroupSelector = <Value>(groupID: number, select: (slice: GroupsSlice) => Value) =>
  useSelector((state) => select(groupSlot.seenBy(groupID, state).groups));

const loaders = {
  otherMembers: groups.getGroupMembers,
  currentGroupAdmins: groups.getGroupAdmins,
  friendsToInviteList: groups.getFriendsNotInGroup,
};

const nobody: never[] = [];

/** Loads one of a group's lists of people. The page must also call `useGroup`. */
export function useGroupPeople(list: keyof typeof loaders, groupID: number) {
  const stored = useGroupSelector(groupID, (slice) => slice[list]);
  // Some actions reload the list themselves after a change.
  const isReloading = useGroupSelector(groupID, (slice) => slice[`${list}Loading`]);
  const loadStatus = useRequest(groupID, () => dispatch<Promise<Reply>>(loaders[list](groupID)));

  // A covered page keeps its rows, and so its scroll position.
  const state = useIsFocused() && isReloading ? 'loading' : loadStatus.state;
  return { ...loadStatus, state, people: state === 'ready' ? stored : nobody } as const;
}
