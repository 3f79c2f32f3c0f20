import { type OwnCall, refuse } from '../answers/call.ts';
import { storePicture } from '../answers/uploads.ts';
import { adminIds, isAdminOf, memberIds, memberIn } from '../world/members.ts';
import { removeGroup, removeNotifications } from '../world/removal.ts';
import type { Group, World } from '../world/types.ts';
import { newId } from '../world/world.ts';
import { notify } from './notifications.ts';
import { findPerson } from './people.ts';

const longest = { name: 30, description: 3000, rules: 12_000 } as const;

export const findGroup = ({ groups }: World, id: number): Group =>
  groups.get(id) ?? refuse('There is no such group.');

export const isMember = ({ me }: OwnCall, group: Group) => memberIn(group, me.id) !== undefined;

export const isAdmin = ({ me }: OwnCall, group: Group) => isAdminOf(group, me.id);

/** Finds a group, and refuses unless the caller may see its posts and members. */
export function findReadableGroup(call: OwnCall, id: number): Group {
  const group = findGroup(call.world, id);
  return isMember(call, group) || !group.isPrivate
    ? group
    : refuse('Only members see what is posted here.');
}

function ownGroup(call: OwnCall, id: number): Group {
  const group = findGroup(call.world, id);
  return isAdmin(call, group) ? group : refuse('Only the group’s admins can do this.');
}

/** Removes a join request, along with the admins' notifications about it. */
function endRequest(world: World, group: Group, personId: number) {
  group.requestIds = group.requestIds.filter((id) => id !== personId);
  removeNotifications(
    world,
    ({ kind, senderId, groupId }) =>
      kind === 'group_join_request' && senderId === personId && groupId === group.id,
  );
}

function addMember(world: World, group: Group, personId: number) {
  group.members.push({ personId, isAdmin: false, joinedAt: Date.now() });
  group.invitedIds = group.invitedIds.filter((id) => id !== personId);
  endRequest(world, group, personId);
}

/** Joins a public group, or sends a join request to a private one. */
export function joinGroup(call: OwnCall, groupId: number) {
  const { world, me } = call;
  const group = findGroup(world, groupId);
  if (isMember(call, group) || group.requestIds.includes(me.id)) return;
  const told = group.isPrivate ? adminIds(group) : memberIds(group);
  if (group.isPrivate) group.requestIds.push(me.id);
  else addMember(world, group, me.id);
  const kind = group.isPrivate ? 'group_join_request' : 'group_join';
  for (const personId of told) notify(call, personId, kind, { groupId });
}

/** Accepts or declines a join request. Admins only. */
export function answerJoinRequest(
  call: OwnCall,
  groupId: number,
  personId: number,
  isAccepted: boolean,
) {
  const group = ownGroup(call, groupId);
  if (!group.requestIds.includes(personId)) refuse('Nobody asked to join under this name.');
  if (isAccepted) addMember(call.world, group, personId);
  else endRequest(call.world, group, personId);
}

/** Refuses a change that would leave the group without an admin. */
function checkIsNotLastAdmin(group: Group, personId: number) {
  const [admin, ...others] = adminIds(group);
  if (admin === personId && others.length === 0)
    refuse('Please make somebody else an admin first.');
}

function dropMember(group: Group, personId: number) {
  checkIsNotLastAdmin(group, personId);
  group.members = group.members.filter((member) => member.personId !== personId);
}

export function leaveGroup({ world, me }: OwnCall, groupId: number) {
  dropMember(findGroup(world, groupId), me.id);
}

/** Admins only. */
export function removeMember(call: OwnCall, groupId: number, personId: number) {
  const group = ownGroup(call, groupId);
  if (!memberIn(group, personId)) refuse('There is no such member.');
  dropMember(group, personId);
}

/** Promotes a member to admin, or demotes them. Admins only. */
export function setAdmin(call: OwnCall, groupId: number, personId: number, isWanted: boolean) {
  const group = ownGroup(call, groupId);
  const member = memberIn(group, personId) ?? refuse('There is no such member.');
  if (member.isAdmin === isWanted) return;
  if (!isWanted) checkIsNotLastAdmin(group, personId);
  member.isAdmin = isWanted;
  if (isWanted) notify(call, personId, 'group_member_status', { groupId });
}

export function inviteToGroup(call: OwnCall, groupId: number, personId: number) {
  const group = findGroup(call.world, groupId);
  const { id } = findPerson(call, personId);
  if (memberIn(group, id)) refuse('They’re in this group already.');
  if (!group.invitedIds.includes(id)) group.invitedIds.push(id);
  notify(call, id, 'group_invitation', { groupId });
}

type Texts = Pick<Group, 'name' | 'description'> & { rules: string };

function checkTexts(texts: Texts) {
  if (!texts.name.trim() || !texts.description.trim()) {
    refuse('A group needs a name and a description.');
  }
  for (const key of ['name', 'description', 'rules'] as const) {
    if (texts[key].length > longest[key]) refuse(`The ${key} can’t be that long.`);
  }
}

/** Creates a public group with the caller as its admin. */
export function createGroup({ world, me }: OwnCall, name: string, description: string): Group {
  checkTexts({ name, description, rules: '' });
  const id = newId(world);
  const now = Date.now();
  const group: Group = {
    id,
    name,
    description,
    rules: null,
    picture: `media/groups/${id}.png`,
    isPrivate: false,
    isRecommended: false,
    members: [{ personId: me.id, isAdmin: true, joinedAt: now }],
    requestIds: [],
    invitedIds: [],
    createdAt: now,
  };
  world.groups.set(id, group);
  return group;
}

export function editGroup(call: OwnCall, groupId: number, texts: Texts) {
  const group = ownGroup(call, groupId);
  checkTexts(texts);
  Object.assign(group, texts, { rules: texts.rules || null });
}

/** Admins only. Making a group public also accepts all its pending join requests. */
export function setGroupPrivacy(call: OwnCall, groupId: number, isPrivate: boolean) {
  const group = ownGroup(call, groupId);
  group.isPrivate = isPrivate;
  if (!isPrivate) for (const id of group.requestIds) addMember(call.world, group, id);
}

export async function setGroupPicture(call: OwnCall, groupId: number, picture: File) {
  const group = ownGroup(call, groupId);
  group.picture = (await storePicture(call.world, 'groups', picture)).path;
}

export function deleteGroup(call: OwnCall, groupId: number) {
  removeGroup(call.world, ownGroup(call, groupId).id);
}
