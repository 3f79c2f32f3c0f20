import { number, partial } from '@/core/records/shapes';
import { withFields } from '../caches/arrivals';
import { changeRecord, dropRecords } from '../caches/entityCaches';
import { commentRecord, type FeedItemRecord } from '../caches/entityRecords';
import type { CommentsStatus } from '../caches/records';
import { idPage, unlessBlank } from './answers';
import { command } from './command';
import { likeCommand } from './likes';

/** Commands for the comments on a post. */

type CommentData = NonNullable<FeedItemRecord['comment_data']>;

/** An undefined field keeps the cached value. */
const changeCommentData = (feedItemID: number | undefined, changes: CommentData) =>
  changeRecord('feedItemDataCache', feedItemID, ({ comment_data }) =>
    comment_data ? { comment_data: withFields(comment_data, changes) } : {},
  );

export const addCommentForFeedItem = command('add_comment_for_feed_item', {
  offlineAlert: true,
  /** `text` and `mentions` are in the format that `getTaggedUserData` returns. */
  fields: (
    feedItemID: number,
    parentCommentID: number | null,
    text: string,
    mentions: Record<string, number>,
  ) => ({
    item_id: feedItemID,
    comment_id: parentCommentID,
    tagged_people: JSON.stringify(mentions),
    comment: text,
  }),
  answer: unlessBlank(partial({ comment_count: number, comment: commentRecord })),
  onAnswer: ({ comment_count }, feedItemID) =>
    changeCommentData(feedItemID, { commented: true, comment_count }),
});

export const getCommentIDsForFeedItem = command('get_comment_ids_for_feed_item', {
  fields: (feedItemID: number, count?: number) => ({ item_id: feedItemID, result_count: count }),
  answer: idPage('comment_ids'),
  onAnswer: ({ comment_ids, last_page }, feedItemID) => {
    changeRecord('feedItemDataCache', feedItemID, { comment_ids });
    if (last_page === false) return;
    // Only the complete list reveals deleted comments, including the replies to a deleted one.
    const left = new Set(comment_ids);
    dropRecords(
      'commentsDataCache',
      ({ id, feed_item }) => feed_item === feedItemID && !left.has(id),
    );
  },
});

export const addLikeForFeedComment = likeCommand('add_like_for_feed_comment', 'commentsDataCache');

export const deleteCommentWithID = command('delete_comment_with_id', {
  offlineAlert: true,
  fields: (commentID: number) => ({ item_id: commentID }),
  answer: partial({ feed_id: number, comment_count: number }),
  onAnswer: ({ feed_id, comment_count }) => changeCommentData(feed_id, { comment_count }),
});

/** Subscribes to live updates of a post's comments. Null unsubscribes. */
export const setTrackingCommentsFeedID = command('set_tracking_comments_feed_id', {
  fields: (feedItemID: number | null) => ({ item_id: feedItemID }),
});

/** Builds a comment status. A null argument falls back to `status`, then to the default. */
export function updateCommentStatus(
  status: Partial<CommentsStatus> | null,
  feedID: number | null,
  commentsUpdated: boolean | null,
  cacheVersionNumber: number | null,
): CommentsStatus {
  return {
    feedID: feedID ?? status?.feedID ?? 0,
    commentsUpdated: commentsUpdated ?? status?.commentsUpdated ?? true,
    cacheVersionNumber: cacheVersionNumber ?? status?.cacheVersionNumber ?? 0,
  };
}
