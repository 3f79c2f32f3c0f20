import { followStatuses } from '@/core/constants/server';
import { containsTyped } from '@/core/text/names';
import type { GroupMember } from '@/state/groups/records';
import type { Follows } from '@/state/user/follows';
import type { Person } from '@/ui_kit/people/person';

export interface MemberLine {
  person: GroupMember;
  kind: 'own' | 'request' | 'plain' | 'followable';
  /** The section heading, set only on the first row of a section. */
  heading?: string;
}

interface People extends Pick<Follows, 'follows'> {
  /** The signed-in user, if they are in the group. The server's list omits them. */
  own: (Person & { is_admin?: boolean }) | undefined;
  pending: readonly GroupMember[];
  members: readonly GroupMember[];
}

/** The rows of the members page, in display order. Each person appears in one section only. */
export function memberLines({ own, pending, members, follows }: People): MemberLine[] {
  const as = (kind: MemberLine['kind'], people: readonly GroupMember[]): MemberLine[] =>
    people.map((person) => ({ person, kind }));
  const headed = (heading: string, lines: MemberLine[]) =>
    lines.map((line, place) => (place === 0 ? { ...line, heading } : line));

  const others = members.filter(({ user_id }) => user_id !== own?.user_id);
  const admins = others.filter(({ is_admin }) => is_admin);
  const isFollowed = ({ user_id }: GroupMember) =>
    follows.get(user_id)?.status === followStatuses.following;
  const followed = others.filter((member) => !member.is_admin && isFollowed(member));
  const rest = others.filter((member) => !member.is_admin && !isFollowed(member));
  return [
    ...as('own', own && !own.is_admin ? [own] : []),
    ...headed('Pending members', as('request', pending)),
    ...headed('Admins', [...as('plain', own?.is_admin ? [own] : []), ...as('followable', admins)]),
    ...headed('People you follow', as('plain', followed)),
    ...headed('Other members', as('followable', rest)),
  ];
}

/**
 * Whether the search text is part of the member's full name, or of their handle including the "@".
 */
export function isMatch(member: GroupMember, typed: string): boolean {
  const { first_name = '', last_name = '', username = '' } = member;
  const spaced = (text: string) => text.trim().replace(/\s+/g, ' ');
  return [`${first_name} ${last_name}`, `@${username}`].some((name) =>
    containsTyped(spaced(name), spaced(typed)),
  );
}
