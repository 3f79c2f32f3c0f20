import { type OwnCall, refuse } from '../answers/call.ts';
import type { Group, World } from '../world/types.ts';
import { notify } from './notifications.ts';

export const findGroup = ({ groups }: World, id: number): Group =>
  groups.get(id) ?? refuse('There is no such group.');

export const isMember = ({ me }: OwnCall, { members }: Group) =>
  members.some(({ personId }) => personId === me.id);

export const isAdmin = ({ me }: OwnCall, { members }: Group) =>
  members.some((member) => member.isAdmin && member.personId === me.id);

/** A group whose posts and members you may see. */
export function findReadableGroup(call: OwnCall, id: number): Group {
  const group = findGroup(call.world, id);
  return isMember(call, group) || !group.isPrivate
    ? group
    : refuse('Only members see what is posted here.');
}

/** Joins a group, or asks its admins to let you in when it is private. */
export function joinGroup(call: OwnCall, groupId: number) {
  const { world, me } = call;
  const group = findGroup(world, groupId);
  if (isMember(call, group) || group.requestIds.includes(me.id)) return;
  const admins = group.members.filter((member) => member.isAdmin);
  const told = group.isPrivate ? admins : [...group.members];
  if (group.isPrivate) group.requestIds.push(me.id);
  else {
    group.members.push({ personId: me.id, isAdmin: false, joinedAt: Date.now() });
    group.invitedIds = group.invitedIds.filter((id) => id !== me.id);
  }
  const kind = group.isPrivate ? 'group_join_request' : 'group_join';
  for (const { personId } of told) notify(call, personId, kind, { groupId });
}

/** Lets somebody into a group of yours who asked to join, or doesn't. */
export function answerJoinRequest(
  call: OwnCall,
  groupId: number,
  personId: number,
  isAccepted: boolean,
) {
  const { world } = call;
  const group = findGroup(world, groupId);
  if (!isAdmin(call, group)) refuse('Only admins let people in.');
  if (!group.requestIds.includes(personId)) refuse('Nobody asked to join under this name.');
  group.requestIds = group.requestIds.filter((id) => id !== personId);
  if (isAccepted) group.members.push({ personId, isAdmin: false, joinedAt: Date.now() });
  for (const notification of world.notifications.values()) {
    const { id, kind, senderId } = notification;
    const isAboutIt = kind === 'group_join_request' && notification.groupId === groupId;
    if (isAboutIt && senderId === personId) world.notifications.delete(id);
  }
}
