import * as kinds from '@/core/constants/server';
import { getState } from '@/core/store';
import type { CacheState } from '../caches/cacheSlices';
import { putSlice } from '../caches/slices';
import { idPage } from './answers';
import { command } from './command';

const pageSize = 10;

/** The slice that holds each feed's paging state. */
const metaDataSlices = {
  [kinds.EVERY_FEED_ITEMS]: 'everyFeedMetaData',
  [kinds.FOLLOW_FEED_ITEMS]: 'followFeedMetaData',
  [kinds.OWN_FEED_ITEMS]: 'ownFeedMetaData',
  [kinds.ALL_GROUPS_FEED_ITEMS]: 'allGroupsFeedMetaData',
} as const satisfies Record<string, keyof CacheState>;

type PagedFeed = keyof typeof metaDataSlices;

type FeedKind = PagedFeed | typeof kinds.FRIEND_FEED_ITEMS | typeof kinds.GROUPS_FEED_ITEMS;

/** For these feeds, a request covers all pages that have been loaded so far. */
const requestsAllPages = (kind: FeedKind): kind is PagedFeed =>
  kind !== kinds.EVERY_FEED_ITEMS && kind in metaDataSlices;

/** `id` is a user id, or the group id for a group's feed. */
export const getFeedItemIDs = command('get_feed_ids', {
  fields: (kind: FeedKind, id?: number | null, tags?: string[] | null, count?: number | null) => {
    const isGroup = kind === kinds.GROUPS_FEED_ITEMS;
    return {
      feed_type: kind,
      user_id: isGroup ? null : id,
      result_count: requestsAllPages(kind)
        ? pageSize * (getState()[metaDataSlices[kind]].pageCount || 1)
        : (count ?? pageSize),
      feed_tags: JSON.stringify(tags),
      group_id: isGroup ? id : undefined,
    };
  },
  alwaysAnswered: true,
  answer: idPage('feed_ids'),
});

// Not used by the app yet.

export function updateFeedMetaData(
  kind: FeedKind,
  pageCount: number,
  lastPage: boolean,
  isReset = false,
): void {
  if (!(kind in metaDataSlices)) return;
  putSlice(
    metaDataSlices[kind as PagedFeed],
    isReset ? { lastPage: false, pageCount: 1 } : { lastPage, pageCount },
  );
}
