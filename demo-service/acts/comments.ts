import { type OwnCall, refuse } from '../answers/call.ts';
import { reactionsTo } from '../answers/records/posts.ts';
import { commentsOn } from '../world/picks.ts';
import { removeComments } from '../world/removal.ts';
import type { Comment, Discussion, TaggedText } from '../world/types.ts';
import { canSee, canSeeComment } from '../world/visibility.ts';
import { newId } from '../world/world.ts';
import { notify } from './notifications.ts';
import { findPost, isWritten, mentionedIn, pushReactions } from './posts.ts';

const pageUpdatedMessageId = 29;

const emptyTextError = 'There is nothing to post.';

/** A post's comments grouped by thread, oldest first, so replies follow their thread's root. */
export function commentsByThread({ world, me }: OwnCall, postId: number): Comment[] {
  const threads = Map.groupBy(commentsOn(world, me.id, postId), ({ threadId }) => threadId);
  return [...threads.values()].flat();
}

export function findComment({ world, me }: OwnCall, id: number): Comment {
  const found = world.comments.get(id);
  return found && canSeeComment(world, me.id, found)
    ? found
    : refuse('This comment isn’t there any more.');
}

/** Pushes a new, deleted or liked comment to the clients that have the post's comments open. */
export function pushCommentUpdate(
  { sendTo }: OwnCall,
  { id, postId }: Comment,
  update: Record<string, unknown>,
) {
  const message = { message_id: pageUpdatedMessageId, item_id: id, comment_update: update };
  sendTo({ watchedPostId: postId }, message);
}

/** Adds a comment to a post, or a reply to the comment `parentId`. */
export function comment(
  call: OwnCall,
  postId: number,
  content: TaggedText,
  parentId: number | null,
): Comment {
  const { world, me } = call;
  const post = findPost(call, postId);
  if (!isWritten(content)) refuse(emptyTextError);
  const parent = parentId === null ? null : findComment(call, parentId);
  if (parent && parent.postId !== postId) refuse('This comment is on another post.');

  const id = newId(world);
  const threadId = parent?.threadId ?? id;
  const written = { ...content, id, postId, authorId: me.id, threadId, parentId, at: Date.now() };
  world.comments.set(id, written);

  const mentioned = new Set(mentionedIn(content));
  for (const personId of mentioned) {
    if (canSee(world, personId, post)) notify(call, personId, 'comment_mention', { commentId: id });
  }
  if (!mentioned.has(post.authorId)) notify(call, post.authorId, 'new_comment', { postId });
  pushReactions(call, post);
  pushCommentUpdate(call, written, { new_comment: true });
  return written;
}

/** Deletes a comment, and its thread if it is the root. Allowed for its author and the post's. */
export function deleteComment(call: OwnCall, id: number) {
  const { world, me } = call;
  const target = findComment(call, id);
  const post = findPost(call, target.postId);
  if (![target.authorId, post.authorId].includes(me.id)) refuse('This comment isn’t yours.');

  removeComments(world, [id]);
  pushReactions(call, post);
  pushCommentUpdate(call, target, { delete_comment: true });
  return { feed_id: post.id, comment_count: reactionsTo(world, me.id, post).comment_count };
}

export function findDiscussion({ world }: OwnCall, id: number): Discussion {
  return world.discussions.get(id) ?? refuse('This discussion isn’t there any more.');
}

/** Starts a discussion on a show's board. */
export function discuss(call: OwnCall, showId: number, content: TaggedText): Discussion {
  const { world, me } = call;
  if (!world.shows.has(showId)) refuse('There is no such show.');
  if (!isWritten(content)) refuse(emptyTextError);
  const id = newId(world);
  const written = { ...content, id, showId, authorId: me.id, at: Date.now() };
  world.discussions.set(id, written);
  for (const personId of new Set(mentionedIn(content))) {
    notify(call, personId, 'discussion_mention', { showId });
  }
  return written;
}

export function deleteDiscussion(call: OwnCall, id: number) {
  const { world, me } = call;
  if (findDiscussion(call, id).authorId !== me.id) refuse('This discussion isn’t yours.');
  world.discussions.delete(id);
  world.likes = world.likes.filter((one) => one.kind !== 'discussion' || one.id !== id);
}
