/*
 * Deletes records from the world along with the records that refer to them by id, because neither
 * the Maps nor the arrays cascade. Control runs downwards: removing a person or group removes
 * posts, removing posts removes their comments, and both steps end by dropping likes and
 * notifications. Ids are collected before anything is deleted, since the later steps still need
 * them. Maps are changed in place, while arrays are replaced on `world`, so an array reference
 * taken before a call goes stale.
 */
import { idOf } from '../collections.ts';
import type { NotificationPlace } from './notificationKinds.ts';
import { isSame, showsHostedBy } from './picks.ts';
import type { Item, Like, Notification, World } from './types.ts';

export function removeNotifications(
  { notifications }: World,
  isGone: (notification: Notification) => boolean,
) {
  // Deleting the current entry doesn't disturb the iteration of a Map, so no copy is needed.
  for (const notification of notifications.values()) {
    if (isGone(notification)) notifications.delete(notification.id);
  }
}

/** Removes the likes of deleted records, and the notifications that lead to them. */
function forget(world: World, kind: Like['kind'], place: NotificationPlace, goneIds: number[]) {
  const gone = new Set(goneIds);
  // The kind has to match as well as the id, so a post's removal leaves the likes of comments and
  // discussions alone.
  world.likes = world.likes.filter((like) => like.kind !== kind || !gone.has(like.id));
  // A place without an id is looked up as 0, so it matches only if 0 is among the gone ids.
  removeNotifications(world, (one) => one.place.kind === place && gone.has(one.place.id ?? 0));
}

/** Deletes comments, including the whole thread of any root comment. */
export function removeComments(world: World, ids: number[]) {
  // A root has its own id as `threadId`. If 5 is a root with replies 6 and 7, then [5] selects 5,
  // 6 and 7, but [6] selects just 6.
  const goneIds = [...world.comments.values()]
    .filter(({ id, threadId }) => ids.includes(id) || ids.includes(threadId))
    .map(idOf);
  for (const id of goneIds) world.comments.delete(id);
  forget(world, 'comment', 'comment', goneIds);
}

/** Deletes posts with their comments. */
export function removePosts(world: World, ids: number[]) {
  const comments = [...world.comments.values()].filter(({ postId }) => ids.includes(postId));
  const commentIds = comments.map(idOf);
  removeComments(world, commentIds);
  for (const id of ids) world.posts.delete(id);
  // Posts go by two names: 'post' in likes and 'feed_post' in notification places.
  forget(world, 'post', 'feed_post', ids);
}

/** Deletes a list and everything that refers to it. */
export function removePlaylist(world: World, id: number) {
  const { posts, recommendations } = world;
  const isAboutIt = ({ item }: { item: Item | null }) => isSame(item, { kind: 'playlist', id });
  removePosts(world, [...posts.values()].filter(isAboutIt).map(idOf));
  for (const one of [...recommendations.values()].filter(isAboutIt)) recommendations.delete(one.id);
  world.bookmarks = world.bookmarks.filter((bookmark) => !isAboutIt(bookmark));
  removeNotifications(world, ({ place }) => place.kind === 'playlist' && place.id === id);
  world.playlists.delete(id);
}

/** Deletes a group with its posts and notifications. */
export function removeGroup(world: World, groupId: number) {
  const posts = [...world.posts.values()].filter((post) => post.groupId === groupId);
  removePosts(world, posts.map(idOf));
  // Matches by group rather than by place, so it also catches notifications that lead to no post.
  removeNotifications(world, (notification) => notification.groupId === groupId);
  world.groups.delete(groupId);
}

/** Deletes a person with all their content and relations. */
export function removePerson(world: World, personId: number) {
  const writtenBy = <Written extends { id: number; authorId: number }>(all: Map<number, Written>) =>
    [...all.values()].filter(({ authorId }) => authorId === personId).map(idOf);
  for (const { id, ownerId } of world.playlists.values()) {
    if (ownerId === personId) removePlaylist(world, id);
  }
  // Runs before the comments are collected, so the next line finds just the person's comments on
  // posts that remain.
  removePosts(world, writtenBy(world.posts));
  removeComments(world, writtenBy(world.comments));
  for (const id of writtenBy(world.discussions)) world.discussions.delete(id);

  const isForeign = (owner: { personId: number }) => owner.personId !== personId;
  world.subscriptions = world.subscriptions.filter(isForeign);
  world.bookmarks = world.bookmarks.filter(isForeign);
  world.listens = world.listens.filter(isForeign);
  world.likes = world.likes.filter(isForeign);
  // Drops both directions: the people followed and the followers.
  world.follows = world.follows.filter(
    ({ followerId, followeeId }) => followerId !== personId && followeeId !== personId,
  );
  world.blocks = world.blocks.filter(
    ({ blockerId, blockedId }) => blockerId !== personId && blockedId !== personId,
  );
  for (const records of [world.notifications, world.recommendations]) {
    for (const { id, senderId, receiverId } of records.values()) {
      if (senderId === personId || receiverId === personId) records.delete(id);
    }
  }
  for (const group of world.groups.values()) {
    group.members = group.members.filter(isForeign);
    const [first] = group.members;
    // If the person was the last admin, the first remaining member takes over. An empty group
    // stays, without an admin.
    if (first && !group.members.some(({ isAdmin }) => isAdmin)) first.isAdmin = true;
    group.requestIds = group.requestIds.filter((id) => id !== personId);
    group.invitedIds = group.invitedIds.filter((id) => id !== personId);
  }
  for (const show of showsHostedBy(world, personId)) show.hostId = null;
  for (const chart of Object.values(world.charts.people)) {
    // An entry's index is its rank, so the splice moves the lower ranks up: with index 2 gone, 3
    // becomes 2.
    const place = chart.findIndex(({ id }) => id === personId);
    if (place >= 0) chart.splice(place, 1);
  }
  for (const [token, session] of world.sessions) {
    if (session.personId === personId) world.sessions.delete(token);
  }
  world.people.delete(personId);
}
