/*
 * Builds group records in layers: the simplified one needs no signed-in caller, the listed one
 * adds the caller's standing in the group, and the detailed one adds the rules. Further fields for
 * a group page belong in the outermost layer, so that lists stay small.
 */
import { isAdmin, isMember } from '../../acts/groups.ts';
import { isAdminOf } from '../../world/members.ts';
import type { Group, Person } from '../../world/types.ts';
import type { Call, OwnCall } from '../call.ts';
import { pictureUrl } from '../records.ts';
import { listedPerson } from './people.ts';

const facesShown = 3;

/** The fields of a group that are visible without signing in. */
export const simplifiedGroup = (call: Call, group: Group) => ({
  group_id: group.id,
  name: group.name,
  group_photo: pictureUrl(call, group.picture),
  is_group_private: group.isPrivate,
  member_count: group.members.length,
  member_pictures: group.members
    .slice(0, facesShown)
    .map(({ personId }) => pictureUrl(call, call.world.people.get(personId)?.picture ?? null)),
});

/**
 * The three flags describe the caller and not the group, so this record can't be reused for
 * another person.
 */
export const listedGroup = (call: OwnCall, group: Group) => ({
  ...simplifiedGroup(call, group),
  description: group.description,
  is_user_member: isMember(call, group),
  is_user_admin: isAdmin(call, group),
  is_user_pending: group.requestIds.includes(call.me.id),
});

/**
 * The group's rules are sent to clients under the name `long_description`.
 */
export const groupDetails = (call: OwnCall, group: Group) => ({
  ...listedGroup(call, group),
  long_description: group.rules,
});

/** A person in a group's list of members, join requests or people to invite. */
export const groupMember = (call: OwnCall, group: Group, person: Person) => ({
  ...listedPerson(call, person),
  is_admin: isAdminOf(group, person.id),
});
