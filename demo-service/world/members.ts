/*
 * Answers membership questions by scanning a group's member list on each call. `isAdminOf` and
 * `groupsOf` both go through `memberIn`, so a person who isn't in the group is no admin either.
 */
import type { Group, World } from './types.ts';

export const memberIn = ({ members }: Group, id: number) =>
  members.find(({ personId }) => personId === id);

export const isAdminOf = (group: Group, id: number) => memberIn(group, id)?.isAdmin === true;

export const memberIds = ({ members }: Group) => members.map(({ personId }) => personId);

export const adminIds = ({ members }: Group) =>
  members.filter(({ isAdmin }) => isAdmin).map(({ personId }) => personId);

export const groupsOf = ({ groups }: World, personId: number): Group[] =>
  [...groups.values()].filter((group) => memberIn(group, personId));
