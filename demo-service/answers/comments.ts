/*
 * Answers the commands for comments on posts and for discussions of shows. Lists are answered as
 * ids, and the records are then fetched by id in separate commands. Writing, liking and deleting
 * are left to the functions in acts, and the replies are built from the world after the change.
 * The connection also remembers which post's comments the client has open.
 */
import {
  comment,
  commentsByThread,
  deleteComment,
  deleteDiscussion,
  discuss,
  likeComment,
  likeDiscussion,
} from '../acts/comments.ts';
import { findPost } from '../acts/posts.ts';
import { latestFirst } from '../world/picks.ts';
import { canSee } from '../world/visibility.ts';
import { type Commands, firstIds, idOf, idsOf, mentionsOf, numberOf, textOf } from './call.ts';
import { commentRecord, discussionRecord } from './records/comments.ts';
import { reactionsTo } from './records/posts.ts';

export const commentCommands = {
  get_comments_for_ids(call) {
    const { world, me } = call;
    const ids = idsOf(call, 'id_array');
    // Unknown ids vanish here, as an empty array adds nothing to the result. The order of the
    // request is kept.
    const comments = ids
      .flatMap((id) => world.comments.get(id) ?? [])
      .filter(({ postId }) => {
        // A comment is only as visible as its post. If the post is gone or hidden from the caller,
        // the comment is left out, though its id still comes back in id_array.
        const post = world.posts.get(postId);
        return post !== undefined && canSee(world, me.id, post);
      });
    return {
      message_id: 19,
      feed_comments: comments.map((one) => commentRecord(call, one)),
      id_array: ids,
    };
  },
  get_comment_ids_for_feed_item(call) {
    // Looking up the post first refuses an unknown id, where listing comments directly would just
    // give an empty list.
    const { id } = findPost(call, numberOf(call, 'item_id'));
    return firstIds(call, 'comment_ids', commentsByThread(call.world, id).map(idOf));
  },
  add_comment_for_feed_item(call) {
    const said = { text: textOf(call, 'comment'), mentions: mentionsOf(call, 'tagged_people') };
    // Missing and 0 both become null, which stands for a comment on the post itself and not a
    // reply to another comment.
    const parentId = numberOf(call, 'comment_id') || null;
    const written = comment(call, numberOf(call, 'item_id'), said, parentId);
    // Looked up after writing and by the id stored in the comment, so the count in the reply
    // includes the new comment.
    const post = findPost(call, written.postId);
    return {
      message_id: 14,
      item_id: post.id,
      comment_count: reactionsTo(call.world, post).comment_count,
      comment: commentRecord(call, written),
    };
  },
  add_like_for_feed_comment: (call) => likeComment(call, numberOf(call, 'item_id')),
  delete_comment_with_id: (call) => deleteComment(call, numberOf(call, 'item_id')),
  /** Without a post, the client has closed its comments. */
  set_tracking_comments_feed_id(call) {
    const postId = numberOf(call, 'item_id');
    // Kept on the connection and not on the person, so each device has its own open post. There is
    // room for one: opening another post replaces it, and NaN from a missing id clears it.
    call.connection.watchedPostId = Number.isNaN(postId) ? null : findPost(call, postId).id;
    return { success: true };
  },

  get_podcast_discussions_for_ids(call) {
    const ids = idsOf(call, 'id_array');
    // Ids without a discussion are skipped, but id_array below repeats the whole request, so the
    // client can tell which ones gave no record.
    const discussions = ids.flatMap((id) => call.world.discussions.get(id) ?? []);
    return {
      message_id: 38,
      podcast_discussions: discussions.map((one) => discussionRecord(call, one)),
      id_array: ids,
    };
  },
  get_discussions_for_podcast_id(call) {
    const showId = numberOf(call, 'item_id');
    // Goes through all discussions to find those of the show. A missing id is NaN, which equals
    // nothing, so the answer is then an empty list.
    const discussions = [...call.world.discussions.values()].filter((one) => one.showId === showId);
    return firstIds(call, 'discussion_ids', latestFirst(discussions).map(idOf));
  },
  create_discussion_for_podcast(call) {
    // Only the new id is returned. The full record is available from the lookup by ids above.
    const { id } = discuss(call, numberOf(call, 'podcast_id'), {
      text: textOf(call, 'discussion'),
      mentions: mentionsOf(call, 'tagged_people'),
    });
    return { success: true, item_id: id };
  },
  delete_podcast_discussion_with_id(call) {
    deleteDiscussion(call, numberOf(call, 'item_id'));
    return { success: true };
  },
  // Passes on the result of the act as the reply, as liking a comment does, whereas deleting a
  // discussion builds its own.
  like_unlike_podcast_discussion: (call) => likeDiscussion(call, numberOf(call, 'item_id')),
} as const satisfies Commands;
