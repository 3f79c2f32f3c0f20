import { FOLLOW_FEED_ITEMS, type reportContentTypes } from '@/core/constants/server';
import type { AnswerCallback } from '../socket/messages';
import { command } from './command';
import { getFeedItemIDs } from './feed';

/** Keeping people and what they write away. */

const blocking = (name: string) =>
  command(name, {
    offlineAlert: true,
    fields: (userID: number) => ({ user_id: userID }),
    onAnswer: () => getFeedItemIDs(FOLLOW_FEED_ITEMS),
  });

const block = blocking('block_user_with_user_id');
const unblock = blocking('unblock_user_with_user_id');

export const blockUnblockUserWithUserID = (
  userID: number,
  isUnblocked = false,
  callback?: AnswerCallback,
): void => (isUnblocked ? unblock : block)(userID, callback);

export const getBlockedUserIDs = command('get_blocked_user_ids', {
  fields: (count: number | null = 10) => ({ result_count: count }),
});

export const reportContentWithIDAndType = command('report_content_with_id_and_type', {
  offlineAlert: true,
  fields: (itemID: number, itemType: keyof typeof reportContentTypes, comment: string) => ({
    item_id: itemID,
    item_type: itemType,
    comment,
  }),
});
