import * as kinds from '@/core/constants/server';
import { flag, number, partial, record } from '@/core/records/shapes';
import { getState } from '@/core/store';
import { mergeRecords, updateRecords, withFields } from '../caches/arrivals';
import { cachedRecord, changeRecord, putRecords } from '../caches/entityCaches';
import {
  commentFields,
  commentRecord,
  feedItemRecord,
  likeFields,
  ownProfileRecord,
} from '../caches/entityRecords';
import { putSlice } from '../caches/slices';
import { updateCommentStatus } from '../commands/comments';
import { getFeedItemIDs } from '../commands/feed';
import { ownPostsAmong } from '../ownPosts/knownPosts';
import { showPostChange } from '../ownPosts/postRequests';
import type { Effects } from './messages';
import { effect } from './messages';

/** The likes and comments of a post. A field that a message omits is unchanged. */
interface Reactions {
  liked?: boolean;
  like_count?: number;
  comment_count?: number;
  latest_comment?: unknown;
}

const item_id = number;
const like = record({ item_id }, likeFields);

function changeReactions(postID: number | undefined, reactions: Reactions): void {
  const { liked, like_count, comment_count, latest_comment } = reactions;
  changeRecord('feedItemDataCache', postID, ({ like_data, comment_data }) => ({
    like_data: like_data && withFields(like_data, { liked, like_count }),
    comment_data: comment_data && withFields(comment_data, { comment_count, latest_comment }),
  }));
}

/** The feeds in which a new post by the user may appear. */
const ownFeeds = [
  kinds.OWN_FEED_ITEMS,
  kinds.EVERY_FEED_ITEMS,
  kinds.FOLLOW_FEED_ITEMS,
  kinds.ALL_GROUPS_FEED_ITEMS,
] as const;

/** Messages that change one record. */
export const recordChanges: Effects = {
  [kinds.COMMENT_ADDED_RESPONSE]: effect(
    partial({ item_id, comment_count: number, comment: commentRecord }),
    ({ item_id, comment_count, comment }) => {
      changeReactions(item_id, { comment_count });
      if (comment && cachedRecord('commentsDataCache', comment.id)) {
        putRecords('commentsDataCache', [comment]);
      }
    },
  ),
  [kinds.LIKE_ADDED_RESPONSE]: effect(like, ({ item_id, liked, like_count }) =>
    changeReactions(item_id, { liked, like_count }),
  ),
  [kinds.FEED_ITEM_UPDATE_RESPONSE]: effect(
    record({ item_id, feed_update: partial({ like_count: number, ...commentFields }) }),
    ({ item_id, feed_update: { like_count, comment_count, latest_comment } }) =>
      changeReactions(item_id, { like_count, comment_count, latest_comment }),
  ),

  [kinds.COMMENT_LIKE_ADDED_RESPONSE]: effect(like, ({ item_id, liked, like_count }) =>
    updateRecords('commentsDataCache', [{ id: item_id, like_data: { liked, like_count } }]),
  ),
  [kinds.COMMENT_PAGE_UPDATE_RESPONSE]: effect(
    record(
      { comment_update: partial({ new_comment: flag, delete_comment: flag, like_count: number }) },
      { item_id },
    ),
    ({ item_id, comment_update: { new_comment, delete_comment, like_count } }) => {
      if (new_comment || delete_comment) {
        putSlice(
          'commentsStatus',
          updateCommentStatus(getState().commentsStatus, null, true, null),
        );
      }
      changeRecord('commentsDataCache', item_id, ({ like_data }) => ({
        like_data: like_data && withFields(like_data, { like_count }),
      }));
    },
  ),

  [kinds.USER_PROFILE_INFO_RESPONSE]: effect(
    record({ user_profile: ownProfileRecord }),
    ({ user_profile }) => mergeRecords('userProfileDataCache', [user_profile]),
  ),

  [kinds.NEW_FEED_ITEM_RESPONSE]: effect(
    record({ feed_item: feedItemRecord }),
    ({ feed_item: post }) => {
      // Possibly from another of the user's devices.
      for (const own of ownPostsAmong([post])) showPostChange(own);
      if (post.item_type !== 'review') return;
      updateRecords('feedItemDataCache', [post]);
      const episode = cachedRecord('feedItemDataCache', post.id)?.episode_data;
      updateRecords('episodesDataCache', [episode]);
      if (post.owner) for (const feed of ownFeeds) getFeedItemIDs(feed);
    },
  ),
};
