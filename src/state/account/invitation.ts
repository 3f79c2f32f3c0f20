import { branchIODeeplinkTypes as kinds } from '@/core/constants/sharing';
import type { RequestResult } from '@/core/requests/RequestResult';
import { dispatch, getState } from '@/core/store';
import { getLoggedInUserId, watchSession } from '@/core/store/session';
import { getUserProfilesForIDs } from '@/server/caches/fetchers';
import { reloadUserGroups } from '../groups/groupLoaders';
import { joinAGroup } from '../groups/groupRequests';
import { followMultipleUsers, joinMultipleGroups } from './OnboardingActionCreators';

/**
 * Accepts invitation links. Sign-up accepts a new user's invitation as soon as the account exists.
 * The link stays pending so that the home screen opens its page; the home screen accepts it only if
 * sign-up couldn't.
 */

/**
 * The invitations that are being accepted, by user and link. One that sign-up has accepted stays
 * until the home screen opens its link: opened again later, the link is a new invitation.
 */
const acceptances = new Map<string, Promise<boolean>>();

const keyOf = (kind: unknown, id: unknown) => `${getLoggedInUserId()} ${kind} ${id}`;

function send(): Promise<RequestResult> | undefined {
  const { deepLinkType, deepLinkID, groupDetailsObject: group } = getState().onBoarding;
  // The id comes from a link, which anyone can craft.
  if (!/^\d{1,15}$/.test(String(deepLinkID))) return undefined;
  const id = Number(deepLinkID);

  if (deepLinkType === kinds.PROFILE) return dispatch(followMultipleUsers([id]));
  if (deepLinkType !== kinds.GROUP || group.group_id !== id) return undefined;
  return dispatch(joinAGroup({ ...group, group_id: id }, group.is_group_private));
}

/** Joins the invitation's group or follows its sender. Repeated calls send only one request. */
export async function acceptInvitation(): Promise<void> {
  const { deepLinkType, deepLinkID } = getState().onBoarding;
  const key = keyOf(deepLinkType, deepLinkID);
  const request = acceptances.has(key) ? undefined : send();
  if (!request) return;

  const accepting = request.then(({ ok }) => ok);
  acceptances.set(key, accepting);
  if (!(await accepting) && acceptances.get(key) === accepting) acceptances.delete(key);
}

export type InvitationKind = typeof kinds.PROFILE | typeof kinds.GROUP;

/** The responses don't say whether approval is pending, so the new status is fetched afterwards. */
const invitations = {
  [kinds.PROFILE]: {
    accept: followMultipleUsers,
    refresh: (id: number) => getUserProfilesForIDs([id]),
  },
  [kinds.GROUP]: {
    accept: joinMultipleGroups,
    refresh: () => dispatch(reloadUserGroups()),
  },
};

async function acceptUnlessDone(
  kind: InvitationKind,
  id: number,
  earlier: Promise<boolean> | undefined,
): Promise<boolean> {
  const isSameUser = watchSession();
  if (await earlier) return true;
  if (!isSameUser()) return false;

  const { accept, refresh } = invitations[kind];
  const isAccepted = (await dispatch(accept([id]))).ok && isSameUser();
  if (isAccepted) refresh(id);
  return isAccepted;
}

/** Follows the person or joins the group of a link that a signed-in user has opened. */
export function acceptLink(kind: InvitationKind, id: number): void {
  if (kind === kinds.PROFILE && id === getLoggedInUserId()) return;
  const key = keyOf(kind, id);
  const accepting = acceptUnlessDone(kind, id, acceptances.get(key)).finally(() =>
    acceptances.delete(key),
  );
  acceptances.set(key, accepting);
}

/** Resolves to whether the server accepted the link. Undefined if no such request is in flight. */
export const pendingAcceptance = (kind: InvitationKind, id: number) =>
  acceptances.get(keyOf(kind, id));
