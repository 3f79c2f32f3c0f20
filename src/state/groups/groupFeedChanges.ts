import { withoutRows } from '@/core/records/changeRows';
import type { FeedItemRecord } from '@/server/caches/entityRecords';
import { GroupsActions } from './GroupsActions';

/** The posts of a group as loaded over the websocket, pinned posts first. */
export interface GroupFeed {
  // Not used by the app yet.

  groupFeedList: FeedItemRecord[];
  groupFeedLoading: boolean;
  /** The load was started by pull-to-refresh. */
  feedRefreshLoading: boolean;
  feedEndReached: boolean;
  groupFeedError: string | boolean | null | undefined;
}

export const emptyFeed: GroupFeed = {
  groupFeedList: [],
  groupFeedLoading: false,
  feedRefreshLoading: false,
  feedEndReached: false,
  groupFeedError: null,
};

const ended = { groupFeedLoading: false, feedRefreshLoading: false };

const isPinned = ({ group_data }: FeedItemRecord) => group_data?.is_pinned === true;

/** Returns the post with its pin set, and the other posts; null if the post isn't in the feed. */
function pinned({ groupFeedList }: GroupFeed, id: number, is_pinned: boolean) {
  const post = groupFeedList.find((item) => item.id === id);
  if (!post) return null;
  return {
    post: { ...post, group_data: { ...post.group_data, is_pinned } },
    others: groupFeedList.filter((item) => item !== post),
  };
}

export const groupFeedChanges = {
  [GroupsActions.GET_GROUP_FEED_LIST_REQUEST]: () => ({ groupFeedLoading: true }),
  [GroupsActions.PULL_TO_REFRESH_FEED]: () => ({ feedRefreshLoading: true }),
  [GroupsActions.FEED_END_REACHED]: (_: GroupFeed, feedEndReached: boolean) => ({ feedEndReached }),
  [GroupsActions.GET_GROUP_FEED_LIST_SUCCESS]: (_: GroupFeed, posts: FeedItemRecord[]) => ({
    ...ended,
    groupFeedList: [
      ...posts.filter(isPinned),
      ...posts.filter((post) => !isPinned(post)).reverse(),
    ],
    groupFeedError: false,
  }),
  [GroupsActions.GET_GROUP_FEED_LIST_ERROR]: (
    _: GroupFeed,
    groupFeedError: GroupFeed['groupFeedError'],
  ) => ({ ...ended, groupFeedError }),
  [GroupsActions.CLEAR_GROUP_FEED]: () => ({
    ...ended,
    groupFeedList: [],
    feedEndReached: false,
  }),

  [GroupsActions.PIN_POST_TO_TOP]: (feed: GroupFeed, id: number) => {
    const found = pinned(feed, id, true);
    return found ? { groupFeedList: [found.post, ...found.others] } : {};
  },
  [GroupsActions.UNPIN_POST]: (feed: GroupFeed, id: number) => {
    const found = pinned(feed, id, false);
    return found ? { groupFeedList: [...found.others, found.post] } : {};
  },
  [GroupsActions.POST_DELETED]: ({ groupFeedList }: GroupFeed, id: number) => ({
    ...ended,
    groupFeedList: withoutRows(groupFeedList, (post) => post.id === id),
  }),
};
