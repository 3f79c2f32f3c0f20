import * as kinds from '@/core/constants/server';
import { getState } from '@/core/store';
import { mergeRecords, refreshRecords } from '../caches/arrivals';
import { cachedRecord, changeRecord, putRecords } from '../caches/entityCaches';
import type { CommentRecord, FeedItemRecord, UserProfileRecord } from '../caches/entityRecords';
import { putSlice } from '../caches/slices';
import { getFeedItemIDs } from '../commands/feed';
import { updateCommentStatus } from '../commentStatus';
import type { Effects } from './messages';

/** How people react to a post; what a message leaves out hasn't changed. */
interface Reactions {
  liked?: boolean;
  like_count?: number;
  comment_count?: number;
  latest_comment?: unknown;
}

type OfItem<Fields> = Fields & { item_id?: number };

const given = <Fields extends object>(fields: Fields): Fields =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== undefined)) as Fields;

function changeReactions(postID: number | undefined, reactions: Reactions): void {
  const { liked, like_count, comment_count, latest_comment } = reactions;
  changeRecord('feedItemDataCache', postID, ({ like_data, comment_data }) => ({
    like_data: like_data && { ...like_data, ...given({ liked, like_count }) },
    comment_data: comment_data && { ...comment_data, ...given({ comment_count, latest_comment }) },
  }));
}

/** The feeds that may show an own new post. */
const ownFeeds = [
  kinds.OWN_FEED_ITEMS,
  kinds.EVERY_FEED_ITEMS,
  kinds.FOLLOW_FEED_ITEMS,
  kinds.ALL_GROUPS_FEED_ITEMS,
] as const;

/** Messages that change one record. */
export const recordChanges: Effects = {
  [kinds.COMMENT_ADDED_RESPONSE]: ({
    item_id,
    comment_count,
    comment,
  }: OfItem<{ comment_count?: number; comment?: CommentRecord }>) => {
    changeReactions(item_id, { comment_count });
    if (comment && cachedRecord('commentsDataCache', comment.id)) {
      putRecords('commentsDataCache', [comment]);
    }
  },
  [kinds.LIKE_ADDED_RESPONSE]: ({ item_id, liked, like_count }: OfItem<Reactions>) =>
    changeReactions(item_id, { liked, like_count }),
  [kinds.FEED_ITEM_UPDATE_RESPONSE]: ({
    item_id,
    feed_update,
  }: OfItem<{ feed_update?: Reactions }>) => {
    const { like_count, comment_count, latest_comment } = feed_update ?? {};
    changeReactions(item_id, { like_count, comment_count, latest_comment });
  },

  [kinds.COMMENT_LIKE_ADDED_RESPONSE]: ({ item_id, liked, like_count }: OfItem<Reactions>) =>
    changeRecord('commentsDataCache', item_id, { like_data: { liked, like_count } }),
  [kinds.COMMENT_PAGE_UPDATE_RESPONSE]: ({
    item_id,
    comment_update: update,
  }: OfItem<{
    comment_update?: { new_comment?: boolean; delete_comment?: boolean; like_count?: number };
  }>) => {
    if (update?.new_comment || update?.delete_comment) {
      putSlice('commentsStatus', updateCommentStatus(getState().commentsStatus, null, true, null));
    }
    changeRecord('commentsDataCache', item_id, ({ like_data }) => ({
      like_data: like_data && { ...like_data, ...given({ like_count: update?.like_count }) },
    }));
  },

  [kinds.USER_PROFILE_INFO_RESPONSE]: ({ user_profile }: { user_profile?: UserProfileRecord }) =>
    mergeRecords('userProfileDataCache', [user_profile]),

  [kinds.NEW_FEED_ITEM_RESPONSE]: ({ feed_item: post }: { feed_item?: FeedItemRecord }) => {
    if (post?.item_type !== 'review') return;
    refreshRecords('feedItemDataCache', [post]);
    const episode = cachedRecord('feedItemDataCache', post.id)?.episode_data;
    refreshRecords('episodesDataCache', [episode]);
    if (post.owner) for (const feed of ownFeeds) getFeedItemIDs(feed);
  },
};
