import { dispatch, getState, useSelector } from '@/core/store';
import { joinAGroup, leaveGroup } from '@/state/groups/GroupsActionCreators';
import { type GroupToJoin, standingIn } from '@/state/groups/standing';

/**
 * What the user is to a group, and the ways to change that. The store's records change once the server
 * has agreed, all of them, so `group` has to be one of those, not a copy.
 */
export function useMembership(group: GroupToJoin) {
  const { group_id, is_group_private } = group;
  const isBusy = useSelector(({ groups }) => groups.membershipsUnderWay.includes(group_id));
  const isFree = () => !getState().groups.membershipsUnderWay.includes(group_id);

  return {
    standing: standingIn(group),
    isBusy,
    /** Joins, or asks to. Both give whether the server has agreed, and do nothing while busy. */
    join: async () =>
      isFree() && (await dispatch(joinAGroup({ group_id }, undefined, is_group_private))).ok,
    /** Takes a request back too. */
    leave: async () => isFree() && (await dispatch(leaveGroup({ group_id }))).ok,
  };
}
