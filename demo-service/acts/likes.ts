import type { OwnCall } from '../answers/call.ts';
import { likeData } from '../answers/records/posts.ts';
import { toggle } from '../collections.ts';
import { likesOf } from '../world/picks.ts';
import { canSeePerson } from '../world/relations.ts';
import type { Like } from '../world/types.ts';
import { findComment, findDiscussion, pushCommentUpdate } from './comments.ts';
import { notify, withdrawNotification } from './notifications.ts';
import { findPost, pushReactions } from './posts.ts';

/** The messages that push a like to the caller's own clients. */
const messageIds = { post: 15, comment: 28 } as const;

/** The people who like a post and are visible to the caller, latest first. */
export const likerIds = ({ world, me }: OwnCall, postId: number): number[] =>
  likesOf(world, 'post', postId)
    .map(({ personId }) => personId)
    .filter((id) => canSeePerson(world, me.id, world.people.get(id)))
    .reverse();

/** Likes or unlikes; toggles without `isWanted`. Returns the new state and count. */
function like(call: OwnCall, kind: Like['kind'], id: number, isWanted?: boolean) {
  const personId = call.me.id;
  const matches = (one: Like) => one.personId === personId && one.kind === kind && one.id === id;
  toggle(call.world.likes, matches, { personId, kind, id }, isWanted);
  return likeData(call, kind, id);
}

export function likePost(call: OwnCall, id: number, isWanted?: boolean) {
  const target = findPost(call, id);
  const wasLiked = likeData(call, 'post', id).liked;
  const answer = { item_id: id, ...like(call, 'post', id, isWanted) };
  if (answer.liked && !wasLiked) notify(call, target.authorId, 'post_liked', { postId: id });
  if (!answer.liked) withdrawNotification(call, target.authorId, 'post_liked', id);
  call.sendTo(call.me.id, { message_id: messageIds.post, ...answer });
  pushReactions(call, target);
  return answer;
}

export function likeComment(call: OwnCall, id: number) {
  const target = findComment(call, id);
  const answer = { item_id: id, ...like(call, 'comment', id) };
  call.sendTo(call.me.id, { message_id: messageIds.comment, ...answer });
  pushCommentUpdate(call, target, { like_count: answer.like_count });
  return answer;
}

export const likeDiscussion = (call: OwnCall, id: number) =>
  like(call, 'discussion', findDiscussion(call, id).id);
