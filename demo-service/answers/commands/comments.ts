/*
 * Handles the commands for comments on posts and for discussions of shows. The handlers read
 * fields and shape answers, while the changes themselves are made by the functions from `acts/`.
 * Lists come as ids first, and the client then asks for the records by those ids. Following a
 * post's comments is kept on the connection, not in the world.
 */
import {
  comment,
  commentsByThread,
  deleteComment,
  deleteDiscussion,
  discuss,
} from '../../acts/comments.ts';
import { likeComment, likeDiscussion } from '../../acts/likes.ts';
import { findPost } from '../../acts/posts.ts';
import { idOf, latestFirst, withIds } from '../../collections.ts';
import { canSeeComment, isEitherBlocked } from '../../world/visibility.ts';
import type { OwnCall } from '../call.ts';
import { type Commands, mentionsOf, numberOf, textOf } from '../call.ts';
import { actionHandler, firstIds, recordsForIds } from '../forms.ts';
import { commentRecord, discussionRecord } from '../records/comments.ts';
import { reactionsTo } from '../records/posts.ts';

/**
 * Comments that the caller can't see are left out without an error, so a client may get fewer
 * records than it asked for.
 */
const readableComments = ({ world, me }: OwnCall, ids: number[]) =>
  withIds(world.comments, ids).filter((comment) => canSeeComment(world, me.id, comment));

export const commentCommands = {
  get_comments_for_ids: recordsForIds('feed_comments', readableComments, commentRecord, 19),
  get_comment_ids_for_feed_item(call) {
    // Looks the post up first and goes on with the id of the post that was found.
    const { id } = findPost(call, numberOf(call, 'item_id'));
    return firstIds(call, 'comment_ids', commentsByThread(call, id).map(idOf));
  },
  add_comment_for_feed_item(call) {
    const content = { text: textOf(call, 'comment'), mentions: mentionsOf(call, 'tagged_people') };
    // A missing id is NaN, which is falsy like 0, so both become null: a comment directly on the
    // post and not a reply.
    const parentId = numberOf(call, 'comment_id') || null;
    const written = comment(call, numberOf(call, 'item_id'), content, parentId);
    // Read after the comment was written, so the count includes it. The count is made for the
    // caller, without comments hidden from them.
    const post = findPost(call, written.postId);
    return {
      message_id: 14,
      item_id: post.id,
      comment_count: reactionsTo(call.world, call.me.id, post).comment_count,
      comment: commentRecord(call, written),
    };
  },
  add_like_for_feed_comment: (call) => likeComment(call, numberOf(call, 'item_id')),
  delete_comment_with_id: (call) => deleteComment(call, numberOf(call, 'item_id')),
  /** Clients send no `item_id` when they close the comments. */
  set_tracking_comments_feed_id: actionHandler((call) => {
    const postId = numberOf(call, 'item_id');
    // `findPost` runs before the assignment, so if it throws, the connection goes on watching the
    // post it had.
    call.connection.watchedPostId = Number.isNaN(postId) ? null : findPost(call, postId).id;
  }),

  get_podcast_discussions_for_ids: recordsForIds(
    'podcast_discussions',
    ({ world, me }, ids) =>
      withIds(world.discussions, ids).filter(
        ({ authorId }) => !isEitherBlocked(world, me.id, authorId),
      ),
    discussionRecord,
    38,
  ),
  get_discussions_for_podcast_id(call) {
    const showId = numberOf(call, 'item_id');
    // Without a numeric `item_id` this compares with NaN, which equals nothing, and the list is
    // empty.
    const discussions = [...call.world.discussions.values()].filter((one) => one.showId === showId);
    return firstIds(call, 'discussion_ids', latestFirst(discussions).map(idOf));
  },
  create_discussion_for_podcast(call) {
    const { id } = discuss(call, numberOf(call, 'podcast_id'), {
      text: textOf(call, 'discussion'),
      mentions: mentionsOf(call, 'tagged_people'),
    });
    return { success: true, item_id: id };
  },
  delete_podcast_discussion_with_id: actionHandler((call) =>
    deleteDiscussion(call, numberOf(call, 'item_id')),
  ),
  like_unlike_podcast_discussion: (call) => likeDiscussion(call, numberOf(call, 'item_id')),
} as const satisfies Commands;
