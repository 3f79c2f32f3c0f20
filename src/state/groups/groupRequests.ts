import type { ID } from '@/core/records/ids';
import * as shape from '@/core/records/shapes';
import { change, pendingValue } from '@/core/requests/changes';
import type { RequestResult } from '@/core/requests/RequestResult';
import type { Reply } from '@/core/requests/sendAPIRequest';
import { type Find, isSameText } from '@/core/requests/sendOnce';
import {
  type ServerRequest,
  sendServerRequestUtility,
} from '@/core/requests/sendServerRequestUtility';
import { withQuery } from '@/core/requests/withQuery';
import { type DeferredAction, dispatch, getState } from '@/core/store';
import { requestTypes } from '@/core/store/slice';
import { failureToast, showFailure } from '@/core/toast';
import { readPicture } from '@/server/pictures';
import { protect } from '@/server/protections';
import { groupSlot } from '../slots';
import { GroupsActions, PERSON_IN_GROUP_CHANGED } from './GroupsActions';
import {
  checkGroup,
  detailsRequest,
  getGroupAdmins,
  getGroupDetails,
  getGroupMembers,
  reloadUserGroups,
} from './groupLoaders';
import type { GroupTexts, InGroup, PersonChange, PersonInGroup } from './records';

interface GroupNaming {
  name: string;
  description: string;
}

/** Wraps a group loader so that it runs only while a page of that group is open. */
const ifGroupOpen =
  (load: (groupId: ID) => DeferredAction<Promise<unknown>>) =>
  (groupId: ID): void => {
    if (groupSlot.has(groupId)) dispatch(load(groupId));
  };

const reloadDetails = ifGroupOpen(getGroupDetails);
const reloadDetailsSilently = ifGroupOpen((groupId) => getGroupDetails(groupId, true));
const checkOpenGroup = ifGroupOpen(checkGroup);
const reloadMembers = ifGroupOpen(getGroupMembers);
const reloadAdminList = ifGroupOpen(getGroupAdmins);

function reloadPeople(groupId: ID): void {
  reloadMembers(groupId);
  reloadAdminList(groupId);
}

/** For `sendOnce`: finds a new group of the user's. Call it before the group is created. */
function groupFinder({ name, description }: GroupNaming): Find<{ group_id: number }> {
  const known = getState().groups.userGroupMembership.map(({ group_id }) => group_id);
  return async () => {
    const reply = await dispatch(reloadUserGroups());
    if (!reply.ok) return undefined;
    return reply.body.find(
      (group) =>
        isSameText(group.name, name) &&
        isSameText(group.description, description) &&
        !known.includes(group.group_id),
    );
  };
}

export const createGroup = (body: GroupNaming, onCreated?: () => void) =>
  sendServerRequestUtility({
    path: 'groups/create-new-group',
    showError: failureToast('The group could not be created.'),
    body,
    ...requestTypes('CREATE_NEW_GROUP'),
    answer: shape.record({ group_id: shape.number }),
    toast: 'all',
    find: groupFinder(body),
    toPayload: ({ group_id }) => group_id,
    afterSuccess: ({ group_id }) => {
      dispatch(getGroupDetails(group_id));
      onCreated?.();
    },
  });

/** What the requests that change a group have in common. */
const inGroup = <Body extends InGroup>(body: Body, reloadMore?: (groupId: ID) => void) => ({
  body,
  toast: 'all' as const,
  onRefusal: () => {
    checkOpenGroup(body.group_id);
    reloadMore?.(body.group_id);
  },
});

/** Its actions all carry the body, so that the reducers know which group is joined or left. */
export const membershipRequest = ({
  body,
  failureType,
  ...request
}: ServerRequest<unknown, unknown> & { body: InGroup; failureType: string }) =>
  sendServerRequestUtility({
    ...inGroup(body),
    ...request,
    toPayload: () => body,
    onFailure: () => dispatch({ type: failureType, payload: body }),
  });

/** Joins a public group, or requests to join a private one. */
export const joinAGroup = (body: InGroup, isPrivate = false) =>
  membershipRequest({
    path: 'groups/join-a-group',
    body,
    requestType: GroupsActions.JOIN_A_GROUP_REQUEST,
    successType: isPrivate
      ? GroupsActions.JOIN_A_GROUP_PRIVATE_SUCCESS
      : GroupsActions.JOIN_A_GROUP_PUBLIC_SUCCESS,
    failureType: GroupsActions.JOIN_A_GROUP_FAILURE,
    afterSuccess: () => {
      if (isPrivate) return;
      reloadDetailsSilently(body.group_id);
      dispatch(reloadUserGroups());
    },
  });

export const leaveGroup = (body: InGroup, onLeft?: () => void) =>
  membershipRequest({
    path: 'groups/leave-group',
    showError: failureToast('You could not leave the group.'),
    // The last admin can't leave, and the others may have left just now.
    ...inGroup(body, reloadAdminList),
    ...requestTypes('LEAVE_GROUP'),
    afterSuccess: () => {
      reloadDetailsSilently(body.group_id);
      dispatch(reloadUserGroups());
      onLeft?.();
    },
  });

export const deleteGroup = (body: InGroup, onDeleted?: () => void) =>
  membershipRequest({
    path: 'groups/delete-group',
    showError: failureToast('The group could not be deleted.'),
    body,
    ...requestTypes('DELETE_GROUP'),
    afterSuccess: () => onDeleted?.(),
  });

const textsOf = ({ name, description, long_description }: GroupTexts): GroupTexts => ({
  name,
  description,
  long_description,
});

/**
 * Updates the texts that an admin has edited, optimistically. The server replaces all of a group's
 * texts, so the others are first loaded: another admin may have changed them.
 */
export const updateGroupDetails =
  ({ group_id, ...edited }: InGroup & GroupTexts): DeferredAction<Promise<RequestResult>> =>
  (dispatch) => {
    const [thing, part] = [`group ${group_id}`, 'texts'];
    /** What a failure brings back. `send` updates it, since another admin may have written something. */
    const before = textsOf(groupSlot.seenBy(group_id).groups.groupDetails);
    const value = { ...pendingValue<GroupTexts>(thing, part), ...edited };
    const showError = failureToast('The group could not be saved.');

    const send = async (): Promise<RequestResult> => {
      const request = {
        ...detailsRequest(group_id),
        toast: 'all' as const,
        showError,
        onRefusal: () => checkOpenGroup(group_id),
      };
      const latest = await dispatch(groupSlot.to(group_id, sendServerRequestUtility(request)));
      if (!latest.ok) return latest;
      Object.assign(before, textsOf(latest.body));
      const texts = { ...latest.body, ...value };
      const body = {
        group_id,
        updated_group_name: texts.name ?? '',
        updated_group_description: texts.description ?? '',
        updated_long_description: texts.long_description ?? '',
      };
      return dispatch(
        sendServerRequestUtility({
          path: 'groups/update-group-details',
          ...inGroup(body),
          showError,
          afterSuccess: () => dispatch(reloadUserGroups()),
        }),
      );
    };
    return change<GroupTexts, RequestResult>({
      thing,
      part,
      before,
      value,
      show: (texts) =>
        dispatch({
          type: GroupsActions.UPDATE_GROUP_DETAILS_SUCCESS,
          payload: { group_id, ...texts },
        }),
      send,
    });
  };

/** Without a user action, a failure isn't reported. */
export const changeGroupVisibility =
  (
    body: InGroup & { is_private: boolean },
    isAutomatic = false,
  ): DeferredAction<Promise<RequestResult>> =>
  (dispatch) => {
    const { group_id, is_private: value } = body;
    const type = GroupsActions.CHANGE_GROUP_VISIBILITY_SUCCESS;
    return protect({ kind: 'group', id: Number(group_id) }, value, () =>
      change({
        thing: `group ${group_id}`,
        part: 'privacy',
        before: !value,
        value,
        show: (is_private) => dispatch({ type, payload: { group_id, is_private } }),
        send: () =>
          dispatch(
            sendServerRequestUtility({
              path: 'groups/change-group-visibility',
              body,
              toast: isAutomatic ? 'none' : 'all',
              showError: failureToast('The group’s privacy could not be changed.'),
              // Not only after a refusal: the server may have made the change, and its response was lost.
              onFailure: () => checkOpenGroup(group_id),
              // A group that becomes public takes in whoever has requested to join.
              afterSuccess: () => {
                if (body.is_private) return;
                reloadMembers(group_id);
                dispatch(reloadUserGroups());
              },
            }),
          ),
      }),
    );
  };

/** Updates only this group's slot: the person may also be in the lists of other open groups. */
const showPerson = (groupID: ID, payload: PersonChange) =>
  dispatch(groupSlot.to(groupID, { type: PERSON_IN_GROUP_CHANGED, payload }));

/** Shows the person as invited at once. */
export const inviteToJoin =
  (body: PersonInGroup): DeferredAction<Promise<RequestResult>> =>
  (dispatch) =>
    change({
      thing: `group ${body.group_id}`,
      part: `invitation of ${body.user_id}`,
      before: false,
      value: true,
      show: (is_already_invited) =>
        showPerson(body.group_id, { user_id: body.user_id, is_already_invited }),
      send: () =>
        dispatch(
          sendServerRequestUtility({
            path: 'notifications/invite-to-join',
            ...inGroup(body),
            showError: failureToast('Your invitation could not be sent.'),
          }),
        ),
    });

export const acceptOrRejectJoinRequest = (body: PersonInGroup & { accept_request: boolean }) =>
  sendServerRequestUtility({
    path: 'groups/accept-or-reject-join-request',
    showError: failureToast('The request to join could not be answered.'),
    ...inGroup(body, reloadMembers),
    ...requestTypes('ACCEPT_OR_REJECT_JOIN_REQUEST'),
    afterSuccess: () => {
      reloadMembers(body.group_id);
      dispatch(reloadUserGroups());
    },
  });

/** Updates a member's role optimistically. */
const changeRole =
  (
    body: PersonInGroup,
    isAdmin: boolean,
    request: Pick<ServerRequest<unknown, unknown>, 'path' | 'showError' | 'afterSuccess'>,
  ): DeferredAction<Promise<RequestResult>> =>
  (dispatch) =>
    change({
      thing: `group ${body.group_id}`,
      part: `role of ${body.user_id}`,
      before: !isAdmin,
      value: isAdmin,
      show: (is_admin) => showPerson(body.group_id, { user_id: body.user_id, is_admin }),
      send: () =>
        dispatch(sendServerRequestUtility({ ...request, ...inGroup(body, reloadPeople) })),
    });

export const addGroupAdmin = (body: PersonInGroup) =>
  changeRole(body, true, {
    path: 'groups/add-group-admin',
    showError: failureToast('The member could not be promoted.'),
    afterSuccess: () => reloadAdminList(body.group_id),
  });

export const demoteAdmin = (body: PersonInGroup, reloadAdmins = true) =>
  changeRole(body, false, {
    path: 'groups/demote-user',
    showError: failureToast('The admin could not be demoted.'),
    afterSuccess: () => {
      const type = GroupsActions.DEMOTE_GROUP_ADMIN_SUCCESS;
      dispatch(groupSlot.to(body.group_id, { type, payload: body }));
      if (reloadAdmins) reloadAdminList(body.group_id);
    },
  });

/** `image` is the result of the image picker. */
export const uploadGroupPhoto =
  (groupId: ID, image: { path: string; mime: string }): DeferredAction<Promise<Reply>> =>
  async (dispatch) => {
    const { requestType, ...ends } = requestTypes('UPLOAD_GROUP_PHOTO');
    dispatch({ type: requestType });
    const picture = await readPicture(image.path, image.mime).catch(() => null);
    if (!picture) {
      dispatch({ type: ends.failureType });
      showFailure();
      return { ok: false };
    }

    const form = new FormData();
    form.append('imageFile', picture, 'groupImage');
    return dispatch(
      sendServerRequestUtility({
        path: withQuery('groups/upload-group-photo', { groupId }),
        body: form,
        ...ends,
        toast: 'all',
        onRefusal: () => checkOpenGroup(groupId),
        afterSuccess: () => {
          reloadDetails(groupId);
          dispatch(reloadUserGroups());
        },
      }),
    );
  };
