import { memberIn } from './members.ts';
import { activePeople } from './people.ts';
import type { Comment, Item, Person, Playlist, Post, World } from './types.ts';

type Shown = Pick<Post, 'authorId' | 'groupId' | 'isHidden' | 'item'>;

/** Whether either of two people blocks the other. */
export const isEitherBlocked = ({ blocks }: World, one: number, other: number) =>
  blocks.some(
    ({ blockerId, blockedId }) =>
      (blockerId === one && blockedId === other) || (blockerId === other && blockedId === one),
  );

export const canSeePlaylist = (world: World, personId: number, { ownerId, isPublic }: Playlist) =>
  ownerId === personId || (isPublic && !isEitherBlocked(world, personId, ownerId));

/** Whether a person can open an item. Only lists can be restricted. */
export function canOpen(world: World, personId: number, { kind, id }: Item): boolean {
  const playlist = kind === 'playlist' ? world.playlists.get(id) : undefined;
  return !playlist || canSeePlaylist(world, personId, playlist);
}

/** Whether a person can read a post, and therefore like it and comment on it. */
export function canSee(
  world: World,
  personId: number,
  { authorId, groupId, isHidden, item }: Shown,
): boolean {
  if (personId === authorId || isHidden) return personId === authorId;
  if (item && !canOpen(world, personId, item)) return false;
  if (isEitherBlocked(world, personId, authorId)) return false;

  const { people, groups, follows } = world;
  const group = groups.get(groupId ?? 0);
  if (group) return !group.isPrivate || memberIn(group, personId) !== undefined;
  return (
    !people.get(authorId)?.isPrivate ||
    follows.some(
      ({ followerId, followeeId, isAccepted }) =>
        followerId === personId && followeeId === authorId && isAccepted,
    )
  );
}

export function canSeeComment(world: World, personId: number, { postId, authorId }: Comment) {
  const post = world.posts.get(postId);
  return post && canSee(world, personId, post) && !isEitherBlocked(world, personId, authorId);
}

export type Audience = ReturnType<typeof makeAudience>;

/** Returns a memoised lookup of who can see a post; an author's posts mostly share one audience. */
export function makeAudience(world: World) {
  const active = activePeople(world);
  const audiences = new Map<string, Person[]>();
  return (post: Shown): Person[] => {
    const playlistId = post.item?.kind === 'playlist' ? post.item.id : null;
    const key = [post.authorId, post.groupId, post.isHidden, playlistId].join();
    const audience = audiences.get(key) ?? active.filter(({ id }) => canSee(world, id, post));
    audiences.set(key, audience);
    return audience;
  };
}
