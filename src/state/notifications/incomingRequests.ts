import { changeRows, withRowRestored } from '@/core/records/changeRows';
import * as shape from '@/core/records/shapes';
import { change } from '@/core/requests/changes';
import { latestRequest } from '@/core/requests/latestRequest';
import { type RequestResult, succeedIfDone } from '@/core/requests/RequestResult';
import { isMissing, sendServerRequestUtility } from '@/core/requests/sendServerRequestUtility';
import type { DeferredAction } from '@/core/store';
import { requestTypes } from '@/core/store/slice';
import { failureToast } from '@/core/toast';
import { reloadUserGroups } from '../groups/groupLoaders';
import { type ListedPerson, userDetails } from '../user/records';
import { AlertActions } from './NotificationActions';
import { type GroupJoinRequests, groupJoinRequests } from './records';

/**
 * Requests to follow the user or to join one of their groups. Accepting or declining removes the
 * row optimistically. A failure restores it, unless somebody has answered or withdrawn the request.
 * The refusal is shown even then, because the answer may have been the opposite one.
 */

type Request = DeferredAction<Promise<RequestResult>>;

const followRequests = {
  path: 'notifications/follow-requests',
  answer: shape.list(userDetails),
};

const startFollowRequestsLoad = latestRequest();

export const getFollowRequests = () =>
  sendServerRequestUtility({
    ...followRequests,
    ...requestTypes('GET_FOLLOW_REQUESTS'),
    isStillWanted: startFollowRequestsLoad(),
  });

export const handleFollowRequest =
  (requesting_user_id: number, accept_request: boolean): Request =>
  (dispatch, getState) => {
    const people = () => getState().notifications.followRequestsArray;
    const before = people();
    const isTarget = ({ user_id }: ListedPerson) => user_id === requesting_user_id;

    return change({
      thing: `follow request ${requesting_user_id}`,
      part: 'answer',
      before: false,
      value: true,
      show: (isAnswered) =>
        dispatch(
          isAnswered
            ? { type: AlertActions.HANDLE_FOLLOW_REQUEST, payload: requesting_user_id }
            : {
                type: AlertActions.GET_FOLLOW_REQUESTS_SUCCESS,
                payload: withRowRestored(people(), before, isTarget),
              },
        ),
      send: () =>
        succeedIfDone(
          () =>
            dispatch(
              sendServerRequestUtility({
                path: 'notifications/action-follow-request',
                showError: failureToast('The request to follow you could not be answered.'),
                body: { requesting_user_id, accept_request },
                toast: 'all',
              }),
            ),
          () => isMissing(followRequests, (rows) => rows.some(isTarget)),
        ),
    });
  };

const joinRequests = {
  path: 'notifications/pending-group-members',
  answer: shape.list(groupJoinRequests),
};

const startJoinRequestsLoad = latestRequest();

export const getGroupPendingRequests = () =>
  sendServerRequestUtility({
    ...joinRequests,
    ...requestTypes('GET_PENDING_GROUP_MEMBERS'),
    isStillWanted: startJoinRequestsLoad(),
  });

export const acceptOrRejectJoinGroupRequest =
  (body: { group_id: number; user_id: number; accept_request: boolean }): Request =>
  (dispatch, getState) => {
    const groups = () => getState().notifications.pendingGroupMemberRequests;
    const isGroup = ({ group_id }: GroupJoinRequests) => group_id === body.group_id;
    const isMember = ({ user_id }: ListedPerson) => user_id === body.user_id;
    const membersIn = (rows: GroupJoinRequests[]) => rows.find(isGroup)?.pending_members ?? [];
    const before = membersIn(groups());
    const putBack = () => {
      const pending_members = withRowRestored(membersIn(groups()), before, isMember);
      dispatch({
        type: AlertActions.GET_PENDING_GROUP_MEMBERS_SUCCESS,
        payload: changeRows(groups(), isGroup, { pending_members }),
      });
    };

    return change({
      thing: `request ${body.user_id} to join ${body.group_id}`,
      part: 'answer',
      before: false,
      value: true,
      show: (isAnswered) =>
        isAnswered
          ? dispatch({ type: AlertActions.REMOVE_USER_FROM_GROUP_REQUEST_LIST, payload: body })
          : putBack(),
      send: () =>
        succeedIfDone(
          () =>
            dispatch(
              sendServerRequestUtility({
                path: 'groups/accept-or-reject-join-request',
                showError: failureToast('The request to join could not be answered.'),
                body,
                toast: 'all',
                // The response has no member count, so the user's groups are reloaded to get it.
                afterSuccess: () => body.accept_request && dispatch(reloadUserGroups()),
              }),
            ),
          () => isMissing(joinRequests, (rows) => membersIn(rows).some(isMember)),
        ),
    });
  };

// Not used by the app yet.

export const refreshFollowRequests = (): Request => (dispatch) => {
  dispatch({ type: AlertActions.REFRESH_FOLLOW_REQUESTS });
  return dispatch(getFollowRequests());
};
