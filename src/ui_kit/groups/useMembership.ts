import { dispatch, getState, useSelector } from '@/core/store';
import { joinAGroup, leaveGroup } from '@/state/groups/GroupsActionCreators';
import { type GroupToJoin, membershipStatusIn } from '@/state/groups/membershipStatus';

/**
 * The user's membership of a group, with functions to change it. The store's records are all
 * updated once the server accepts a change, so `group` must come from the store, not from a copy.
 */
export function useMembership(group: GroupToJoin) {
  const { group_id, is_group_private } = group;
  const isBusy = useSelector(({ groups }) => groups.pendingMembershipIDs.includes(group_id));
  const isFree = () => !getState().groups.pendingMembershipIDs.includes(group_id);

  return {
    status: membershipStatusIn(group),
    isBusy,
    /**
     * Joins, or requests to. Like `leave`, it does nothing while busy and resolves to true on
     * success.
     */
    join: async () => isFree() && (await dispatch(joinAGroup({ group_id }, is_group_private))).ok,
    /** Also withdraws a join request. */
    leave: async () => isFree() && (await dispatch(leaveGroup({ group_id }))).ok,
  };
}
