import {
  FOLLOW_FEED_ITEMS,
  followStatuses,
  type reportContentTypes,
} from '@/core/constants/server';
import { injected } from '@/core/injected';
import { flag, partial } from '@/core/records/shapes';
import { dropRecords } from '../caches/entityCaches';
import { ids } from '../caches/entityRecords';
import { protect } from '../protections';
import { confirmation, unlessBlank } from './answers';
import { command, type Outcome } from './command';
import { getFeedItemIDs } from './feed';
import { changeFollowStatusForUserIDArray } from './people';
import { updateSuggestedFriendsIDLists } from './suggestions';

/** Commands for blocking users and reporting content. */

const blocking = (name: string, afterwards: (userID: number) => void) =>
  command(name, {
    offlineAlert: true,
    fields: (userID: number) => ({ user_id: userID }),
    answer: confirmation,
    onAnswer: (_, userID) => {
      getFeedItemIDs(FOLLOW_FEED_ITEMS);
      afterwards(userID);
    },
  });

const writings = ['feedItemDataCache', 'commentsDataCache', 'discussionsDataCache'] as const;

const block = blocking('block_user_with_user_id', (userID) => {
  for (const cache of writings) dropRecords(cache, ({ user_data }) => user_data?.id === userID);
  changeFollowStatusForUserIDArray([userID], followStatuses.notFollowing);
  injected.onBlock(userID);
  updateSuggestedFriendsIDLists([userID]);
});
const unblock = blocking('unblock_user_with_user_id', (userID) => injected.onUnblock(userID));

export const blockUnblockUserWithUserID = (userID: number, isUnblocked = false): Promise<Outcome> =>
  protect({ kind: 'person', id: userID }, !isUnblocked, () =>
    (isUnblocked ? unblock : block).ask(userID),
  );

export const getBlockedUserIDs = command('get_blocked_user_ids', {
  fields: (count: number | null = 10) => ({ result_count: count }),
  // The server has two names for the list.
  answer: unlessBlank(partial({ blocked_user_ids: ids, block_user_ids: ids, last_page: flag })),
});

export const reportContentWithIDAndType = command('report_content_with_id_and_type', {
  offlineAlert: true,
  fields: (itemID: number, itemType: keyof typeof reportContentTypes, comment: string) => ({
    item_id: itemID,
    item_type: itemType,
    comment,
  }),
  answer: confirmation,
});
