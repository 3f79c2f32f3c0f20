import { branchIODeeplinkTypes as kinds } from '@/core/constants/sharing';
import type { RequestResult } from '@/core/requests/RequestResult';
import { unchanged } from '@/core/requests/unchanged';
import { dispatch, getState } from '@/core/store';
import { getLoggedInUserAccessToken, getLoggedInUserId } from '@/core/store/session';
import { getUserProfilesForIDs } from '@/server/caches/fetchers';
import { joinAGroup } from '../groups/groupActs';
import { getUserGroupMembership } from '../groups/groupLoaders';
import { followMultipleUsers, joinMultipleGroups } from './OnboardingActionCreators';

/**
 * The invitation that has brought a newcomer. Sign-up accepts it as soon as there is an account; the
 * link stays, so that the home screen opens its page, and accepts it only if sign-up couldn't.
 */

/** What sign-up has sent, unless that has failed. */
let acceptance: { key: string; ending: Promise<RequestResult> } | undefined;

const keyOf = (kind: unknown, id: unknown) => `${getLoggedInUserId()} ${kind} ${id}`;

function send(): Promise<RequestResult> | undefined {
  const { deepLinkType, deepLinkID, groupDetailsObject: group } = getState().onBoarding;
  // Anybody can write a link.
  if (!/^\d{1,15}$/.test(String(deepLinkID))) return undefined;
  const id = Number(deepLinkID);

  if (deepLinkType === kinds.PROFILE) return dispatch(followMultipleUsers([id]));
  if (deepLinkType !== kinds.GROUP || group.group_id !== id) return undefined;
  return dispatch(
    joinAGroup({ ...group, group_id: id }, getLoggedInUserId(), group.is_group_private),
  );
}

/** Joins the group or follows the person, once however often it is called. */
export async function acceptInvitation(): Promise<void> {
  const { deepLinkType, deepLinkID } = getState().onBoarding;
  const key = keyOf(deepLinkType, deepLinkID);
  const ending = acceptance?.key === key ? undefined : send();
  if (!ending) return;

  acceptance = { key, ending };
  if (!(await ending).ok && acceptance?.ending === ending) acceptance = undefined;
}

/** It tells once: the same link, opened later, is a new invitation. */
export async function wasAcceptedAtSignUp(kind: string, id: number): Promise<boolean> {
  const sent = acceptance;
  acceptance = undefined;
  return sent?.key === keyOf(kind, id) && (await sent.ending).ok;
}

export type InvitationKind = typeof kinds.PROFILE | typeof kinds.GROUP;

/** The responses don't say whether a request now waits, so what the user has become is fetched. */
const invitations = {
  [kinds.PROFILE]: {
    accept: followMultipleUsers,
    refresh: (id: number) => getUserProfilesForIDs([id]),
  },
  [kinds.GROUP]: {
    accept: joinMultipleGroups,
    refresh: () => dispatch(getUserGroupMembership()),
  },
};

async function acceptUnlessDone(kind: InvitationKind, id: number): Promise<boolean> {
  const isSameUser = unchanged(getLoggedInUserAccessToken);
  if (await wasAcceptedAtSignUp(kind, id)) return true;
  if (!isSameUser()) return false;

  const { accept, refresh } = invitations[kind];
  const isAccepted = (await dispatch(accept([id]))).ok && isSameUser();
  if (isAccepted) refresh(id);
  return isAccepted;
}

const pending = new Map<string, Promise<boolean>>();

/** Follows the person or joins the group of a link that a signed-in user has opened. */
export function acceptLink(kind: InvitationKind, id: number): void {
  const key = keyOf(kind, id);
  const isOwnProfile = kind === kinds.PROFILE && id === getLoggedInUserId();
  if (isOwnProfile || pending.has(key)) return;
  const accepting = acceptUnlessDone(kind, id).finally(() => pending.delete(key));
  pending.set(key, accepting);
}

/** While a link is being accepted: resolves to whether the server has agreed. */
export const pendingAcceptance = (kind: InvitationKind, id: number) => pending.get(keyOf(kind, id));
