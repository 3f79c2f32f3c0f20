import '@/testing/phone';
import { dispatch, getState } from '@/core/store';
import { likeUnlikeFeedItem } from '@/state/feed/FeedActionCreators';
import { feedEntries } from '@/state/feed/feeds';
import type { FeedItem } from '@/state/feed/records';
import { feedSlots } from '@/state/slots';
import { serve } from '@/testing/service';
import { openPageOn } from '@/testing/slots';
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

test('a like leaves the pages alone that don’t show the post', async () => {
  resetStore();
  signIn();
  serve({ 'v2/feed/like-feed-item': {} });
  const { particular_user: slot } = feedSlots;
  for (let userID = 1; userID <= 10; userID++) {
    openPageOn(slot, userID);
    const payload = posts(userID * 1000, 500);
    dispatch(slot.to(userID, { type: 'GET_PARTICULAR_USER_FEED_SUCCESS', payload }));
  }
  const before = getState().slots.particular_user;
  await dispatch(likeUnlikeFeedItem(5000, true));
  const after = getState().slots.particular_user;
  expect(slot.seenBy(5).newFeed.particularUserFeedItems[0]?.is_liked).toBe(true);
  report({
    what: 'Copies that a like replaces with ten profiles open, one of which shows the post',
    value: after?.filter((copy, at) => copy !== before?.[at]).length ?? 0,
    limit: 1,
  });
});
