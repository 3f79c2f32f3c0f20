import { getField, notNull } from '@/core/records';
import { changeRecord } from '../caches/entityCaches';
import type { FeedItemRecord } from '../caches/entityRecords';
import { command } from './command';
import { toggleLike } from './likes';

/** The comments on a post. */

type CommentData = NonNullable<FeedItemRecord['comment_data']>;

const changeCommentData = (feedItemID: number | undefined, changes: CommentData) =>
  changeRecord('feedItemDataCache', feedItemID, ({ comment_data }) =>
    comment_data ? { comment_data: { ...comment_data, ...changes } } : {},
  );

const byID = (commentID: number) => ({ item_id: commentID });

export const addCommentForFeedItem = command('add_comment_for_feed_item', {
  offlineAlert: true,
  /** The text and its mentions as `getTaggedUserData` encodes them. */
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
  onAnswer: (answer, feedItemID) => {
    // An answer without it hasn't posted anything.
    const comment_count = getField<number | undefined>(answer, 'comment_count');
    if (notNull(comment_count)) changeCommentData(feedItemID, { commented: true, comment_count });
  },
});

export const getCommentIDsForFeedItem = command('get_comment_ids_for_feed_item', {
  fields: (feedItemID: number, count?: number) => ({ item_id: feedItemID, result_count: count }),
  onAnswer: (answer, feedItemID) =>
    changeRecord('feedItemDataCache', feedItemID, {
      comment_ids: getField<number[]>(answer, 'comment_ids', []),
    }),
});

export const addLikeForFeedComment = command('add_like_for_feed_comment', {
  offlineAlert: true,
  fields: byID,
  atOnce: (commentID) => toggleLike('commentsDataCache', commentID),
});

export const deleteCommentWithID = command('delete_comment_with_id', {
  offlineAlert: true,
  fields: byID,
  onAnswer: (answer) =>
    changeCommentData(getField(answer, 'feed_id'), {
      comment_count: getField(answer, 'comment_count', 0),
    }),
});

/** Tells the server whose comments are open; it reports what happens to them. Null ends that. */
export const setTrackingCommentsFeedID = command('set_tracking_comments_feed_id', {
  fields: (feedItemID: number | null) => ({ item_id: feedItemID }),
});
