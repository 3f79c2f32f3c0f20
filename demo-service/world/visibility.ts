import type { Person, Post, World } from './types.ts';

type Shown = Pick<Post, 'authorId' | 'groupId' | 'isHidden'>;

/** Whether somebody can read a post, and so like it and comment on it. */
export function canSee(
  { people, groups, follows, blocks }: World,
  personId: number,
  { authorId, groupId, isHidden }: Shown,
): boolean {
  if (personId === authorId || isHidden) return personId === authorId;
  const isBlocked = blocks.some(
    ({ blockerId, blockedId }) =>
      (blockerId === personId && blockedId === authorId) ||
      (blockerId === authorId && blockedId === personId),
  );
  if (isBlocked) return false;

  const { isPrivate, members } = groups.get(groupId ?? 0) ?? {};
  if (members) return !isPrivate || members.some((member) => member.personId === personId);
  return (
    !people.get(authorId)?.isPrivate ||
    follows.some(
      ({ followerId, followeeId, isAccepted }) =>
        followerId === personId && followeeId === authorId && isAccepted,
    )
  );
}

export type Audience = ReturnType<typeof makeAudience>;

/** Finds who can see a post. It remembers, since an author's posts are mostly seen by the same people. */
export function makeAudience(world: World) {
  const active = [...world.people.values()].filter(({ isSuspended }) => !isSuspended);
  const audiences = new Map<string, Person[]>();
  return (post: Shown): Person[] => {
    const key = [post.authorId, post.groupId, post.isHidden].join();
    const audience = audiences.get(key) ?? active.filter(({ id }) => canSee(world, id, post));
    audiences.set(key, audience);
    return audience;
  };
}
