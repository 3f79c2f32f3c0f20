/*
 * Builds the websocket records for comments and discussions as the caller sees them. Both use the
 * same helpers for the author, the tagged people and the likes, and give their date as UTC text.
 */
import type { Comment, Discussion } from '../../world/types.ts';
import type { OwnCall } from '../call.ts';
import { dateText } from '../records.ts';
import { nestedPersonById, taggedUserData } from './people.ts';
import { likeData } from './posts.ts';

export function commentRecord(call: OwnCall, comment: Comment) {
  const { id, postId, authorId, threadId, parentId } = comment;
  // A comment without a parent is looked up under id 0, which relies on no comment having that id.
  // `parent_user_id` is then null, as it also is when the parent no longer exists.
  return {
    id,
    feed_item: postId,
    user_data: nestedPersonById(call, authorId),
    comment: comment.text,
    tagged_user_data: taggedUserData(call.world, comment),
    // A thread's root has its own id here, which is how clients tell it from a reply.
    parent_comment: threadId,
    parent_user_id: call.world.comments.get(parentId ?? 0)?.authorId ?? null,
    like_data: likeData(call, 'comment', id),
    created_date: dateText(comment.at),
  };
}

export const discussionRecord = (call: OwnCall, discussion: Discussion) => ({
  id: discussion.id,
  podcast: discussion.showId,
  user_data: nestedPersonById(call, discussion.authorId),
  discussion: discussion.text,
  tagged_user_data: taggedUserData(call.world, discussion),
  like_data: likeData(call, 'discussion', discussion.id),
  created_date: dateText(discussion.at),
});
