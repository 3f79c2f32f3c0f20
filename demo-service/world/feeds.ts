import { idOf, latestFirst } from '../collections.ts';
import { groupsOf } from './members.ts';
import { followeeIds } from './relations.ts';
import type { Post, World } from './types.ts';
import { canSee } from './visibility.ts';

/** Selects a feed: everybody's posts, or those of certain people or groups. */
export type Feed =
  { of: 'everybody' | 'followees' | 'groups' } | { of: 'person' | 'group'; id: number };

function selects(world: World, personId: number, feed: Feed): (post: Post) => boolean {
  if (feed.of === 'everybody') return ({ groupId }) => groupId === null;
  if (feed.of === 'person') return (post) => post.groupId === null && post.authorId === feed.id;
  if (feed.of === 'group') return ({ groupId }) => groupId === feed.id;
  if (feed.of === 'followees') {
    const authorIds = new Set(followeeIds(world, personId));
    return ({ groupId, authorId }) => groupId === null && authorIds.has(authorId);
  }
  const groupIds = new Set(groupsOf(world, personId).map(idOf));
  return ({ groupId }) => groupId !== null && groupIds.has(groupId);
}

/** The feed's posts that a person can see, newest first. In a group, pinned posts come first. */
export function postsOf(world: World, personId: number, feed: Feed): Post[] {
  const isSelected = selects(world, personId, feed);
  const pinned = ({ isPinned }: Post) => Number(feed.of === 'group' && isPinned);
  const seen = [...world.posts.values()].filter(
    (post) => isSelected(post) && canSee(world, personId, post),
  );
  return latestFirst(seen).sort((a, b) => pinned(b) - pinned(a));
}
