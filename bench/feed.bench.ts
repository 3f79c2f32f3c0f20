import '@/testing/phone';
import { dispatch, getState } from '@/core/store';
import { likeUnlikeFeedItem } from '@/state/feed/FeedActionCreators';
import { feedEntries } from '@/state/feed/feeds';
import type { FeedItem } from '@/state/feed/records';
import { serve } from '@/testing/service';
import { putSlices, resetStore, signIn } from '@/testing/store';
import { report } from './report';

const posts = (first: number, count: number) =>
  Array.from({ length: count }, (_, index) => ({ feed_item_id: first + index }) as FeedItem);

test('a like changes one post and the feeds that hold it', async () => {
  resetStore();
  signIn();
  serve({ 'v2/feed/like-feed-item': {} });
  const everyoneFeedItems = posts(1, 2000);
  putSlices({
    newFeed: {
      ...getState().newFeed,
      everyoneFeedItems,
      followingFeedItems: everyoneFeedItems.slice(990, 1010),
      groupsFeedItems: posts(3000, 2000),
    },
  });
  const before = getState().newFeed;
  await dispatch(likeUnlikeFeedItem(1000, true));
  const after = getState().newFeed;
  expect(after.everyoneFeedItems[999]?.is_liked).toBe(true);

  const changed = after.everyoneFeedItems.filter((post, at) => post !== everyoneFeedItems[at]);
  report({
    what: 'Posts that one like in a feed of 2,000 replaces',
    value: changed.length,
    limit: 1,
  });
  report({
    what: 'Feeds that it replaces, of six, two of which hold the post',
    value: feedEntries.filter(([, { list }]) => after[list] !== before[list]).length,
    limit: 2,
  });
});
