/*
 * Checks how feeds, posts, notifications and the cards above the feed move between the store and
 * the server. Tests seed the store's slices, send a command, and compare the frames on the fake
 * socket or the slices after an answer. Several changes show before the server has agreed, so
 * these tests look at the store twice: right after the call, and again after a refusal has rolled
 * the change back. Phone and store are reset before each test.
 */
import '@/testing/phone';
import { RecordMap } from '@/core/records/RecordMap';
import { getState } from '@/core/store';
import { joinNetwork } from '@/testing/joined';
import { phone, resetPhone } from '@/testing/phone';
import { putSlices, resetStore } from '@/testing/store';
import { cachedRecord } from '../caches/entityCaches';
import { getFeedItemsForIDs } from '../caches/fetchers';
import { deleteUserLoginInfo } from '../LocalDataManager';
import { disconnectWebsocket } from '../socket/connection';
import { getFeedItemIDs, updateFeedMetaData } from './feed';
import { deleteNotificationWithID, getNotificationIDsList } from './notifications';
import { addListenToFeed, createFeedItem, deleteFeedItemWithID, hideFeedItemWithID } from './posts';
import { setResetTopOfFeedStats, updateTopOfFeedStats } from './topOfFeed';

/**
 * Id of the profile whose `review_count` goes down when the user's own review is deleted.
 */
const dana = 7;

beforeEach(() => {
  resetPhone();
  resetStore();
});

// The follow feed has 3 loaded pages of 10, so it asks for 30 and ignores the given 50; the groups
// feed asks for 2 × 10 = 20. The feed of everyone takes the 50 as given, and a single group falls
// back to one page of 10. Tags that are left out are omitted from the frame, whereas null is sent
// as the string 'null'. A group's id travels as `group_id`, with `user_id` null.
test('feeds are asked for as far as they have been read', async () => {
  const socket = await joinNetwork();
  updateFeedMetaData('follow', 3, false);
  updateFeedMetaData('all_my_groups', 2, true);
  getFeedItemIDs('follow', undefined, undefined, 50);
  getFeedItemIDs('all_my_groups');
  getFeedItemIDs('every', null, ['funny'], 50);
  getFeedItemIDs('group', 9, null, null);
  putSlices({ notificationsMetaData: { ...getState().notificationsMetaData, pageCount: 2 } });
  getNotificationIDsList();

  // Request ids are taken out, since only the fields that the commands build matter here.
  expect(socket.sent.map(({ request_id, ...frame }) => frame)).toEqual([
    { command: 'get_feed_ids', feed_type: 'follow', result_count: 30 },
    { command: 'get_feed_ids', feed_type: 'all_my_groups', result_count: 20 },
    {
      command: 'get_feed_ids',
      feed_type: 'every',
      user_id: null,
      result_count: 50,
      feed_tags: '["funny"]',
    },
    {
      command: 'get_feed_ids',
      feed_type: 'group',
      user_id: null,
      result_count: 10,
      feed_tags: 'null',
      group_id: 9,
    },
    { command: 'get_notification_ids_list', result_count: 20 },
  ]);
});

test('a review carries what is given, and brings what it changes up to date', async () => {
  const socket = await joinNetwork();
  const review = { kind: 'review', episodeID: 4, playlistID: null, isHidden: false } as const;
  createFeedItem({ ...review, text: 'Good', stars: 5, tags: ['funny'], mentions: { 0: 20 } });
  expect(socket.sent[0]?.data).toEqual({
    episode_id: 4,
    item_type: 'review',
    auto_hide: false,
    review_text: 'Good',
    review_stars: 5,
    feed_tags: '["funny"]',
    tagged_people: '{"0":20}',
  });

  socket.answer('create_feed_item');
  // Without the first frame, which is the review itself, these are the lists and figures that a
  // new review can change.
  expect(socket.commands().slice(1)).toEqual([
    'get_episodes_to_review_ids',
    'get_feed_ids',
    'get_feed_ids',
    'get_reviewed_episode_ids',
    'get_top_of_feed_stats',
  ]);
});

test('a posted listen takes the episode out of the latest ones, a refused one doesn’t', async () => {
  const socket = await joinNetwork();
  putSlices({ latestEpisodesIDCache: [3, 4, 5] });
  const refusedListen = addListenToFeed(4, null, true);
  socket.answer('create_feed_item', { message_id: 0 });
  // A listen to a playlist is sent without the episode's id, so episode 4 stays among the latest
  // ones even though the server accepts it.
  const listenOfList = addListenToFeed(4, 30, true);
  expect(socket.sent.at(-1)?.data).toEqual({
    playlist_id: 30,
    item_type: 'listen',
    auto_hide: true,
  });
  socket.answer('create_feed_item');
  // Both must have settled before the list is compared, or a removal that comes late would go
  // unnoticed.
  await Promise.all([refusedListen, listenOfList]);
  expect(getState().latestEpisodesIDCache).toEqual([3, 4, 5]);

  const listen = addListenToFeed(4, null, true);
  socket.answer('create_feed_item');
  await listen;
  expect(getState().latestEpisodesIDCache).toEqual([3, 5]);
});

// The user's hidden listen of episode 4 decides: the review of that episode goes out with
// `auto_hide: true` although the call says `isHidden: false`. This must hold whichever way the
// post reached the app.
test.each(['asked for', 'pushed'])(
  'a review stays hidden after a hidden post was %s',
  async (how) => {
    const socket = await joinNetwork();
    const post = {
      id: 1,
      owner: true,
      item_type: 'listen',
      episode: 4,
      podcast: 2,
      is_hidden: true,
    };
    if (how === 'pushed') {
      socket.receive({ message_id: 27, feed_item: post });
    } else {
      getFeedItemsForIDs([1]);
      socket.answer('get_feed_items_for_ids', { message_id: 3, feed_items: [post] });
    }

    const review = createFeedItem({ kind: 'review', episodeID: 4, isHidden: false, stars: 5 });
    // Lets pending promise callbacks run before the last frame is read.
    await new Promise(setImmediate);
    expect(socket.sent.at(-1)?.data).toMatchObject({ review_stars: 5, auto_hide: true });
    socket.answer('create_feed_item');
    await review;
  },
);

/** Two posts of the user's own, the first a review that also stands in the feed of the followed. */
const withPosts = (review_count = 1) =>
  putSlices({
    feedItemDataCache: RecordMap.of([{ id: 1, item_type: 'review' as const }, { id: 2 }]),
    feedItemFollowIDsCache: [1, 8],
    feedItemOwnIDsCache: [2, 1],
    userProfileDataCache: RecordMap.of([{ id: dana, review_count }]),
  });

/**
 * Gives the followed feed, the user's own feed and the review count, in that order.
 */
const shownPosts = () => {
  const { feedItemFollowIDsCache, feedItemOwnIDsCache } = getState();
  const reviews = cachedRecord('userProfileDataCache', dana)?.review_count;
  return [feedItemFollowIDsCache, feedItemOwnIDsCache, reviews];
};

test('a deleted post goes at once, and returns when the server refuses', async () => {
  const socket = await joinNetwork();
  withPosts();
  deleteFeedItemWithID(1);
  expect(shownPosts()).toEqual([[8], [2], 0]);
  // An empty answer counts as a refusal. The undo restores the positions too: post 1 is again
  // first in one feed and last in the other, and the review count goes from 0 back to 1.
  socket.answer('delete_feed_item_with_id', {});
  expect(shownPosts()).toEqual([[1, 8], [2, 1], 1]);
  await new Promise(setImmediate);
  expect(phone.alerts).toEqual([expect.stringContaining('Oops')]);

  // With a cached count of 0, deleting a review must leave 0, not -1.
  withPosts(0);
  deleteFeedItemWithID(1);
  socket.answer('delete_feed_item_with_id', { success: true });
  expect(shownPosts()).toEqual([[8], [2], 0]);
  expect(socket.commands().at(-1)).toBe('get_notification_ids_list');
});

test('a rollback after a sign-out doesn’t touch the next user’s lists', async () => {
  await joinNetwork();
  withPosts();
  putSlices({ notificationsIDCache: [11] });
  deleteFeedItemWithID(1);
  deleteNotificationWithID(11);
  // Both deletions are still unanswered, so their undos are outstanding when the lists are
  // emptied. An undo that put its old list back would show posts 1 and 2 or notification 11 to
  // whoever signs in next.
  deleteUserLoginInfo();
  expect(shownPosts()).toEqual([[], [], undefined]);
  expect(getState().notificationsIDCache).toEqual([]);
});

test('hiding shows while there is a connection, and goes back when refused', async () => {
  const socket = await joinNetwork();
  putSlices({ feedItemDataCache: RecordMap.of([{ id: 1, is_hidden: false }]) });
  const isHidden = () => cachedRecord('feedItemDataCache', 1)?.is_hidden;

  hideFeedItemWithID(1, true);
  expect(isHidden()).toBe(true);
  socket.answer('hide_feed_item_with_id', { success: false });
  expect(isHidden()).toBe(false);

  // Without a connection the command is queued, and its update is applied only once the server has
  // accepted it, so the post still shows as not hidden.
  disconnectWebsocket();
  hideFeedItemWithID(1, true);
  expect(isHidden()).toBe(false);
});

test('the cards above the feed', async () => {
  const socket = await joinNetwork();
  putSlices({ episodesToReviewIDCache: [4, 5], recommendationIDsCache: [] });
  const stats = () => getState().topOfFeedStats;

  setResetTopOfFeedStats({ episodesToReviewCount: 2, lastEpisodeToReviewID: 9 });
  expect(stats()).toMatchObject({ episodesToReviewCount: 2, lastEpisodeToReviewID: null });
  expect(stats().welcomeToSonaveraOn).toBe(true);

  setResetTopOfFeedStats({ searchFriendsOn: true, newRecommendationsCount: null });
  expect(stats()).toMatchObject({ searchFriendsOn: true, searchFriendsCount: 0 });

  // Without arguments the counts of episodes and recommendations go to 0, and the last ids come
  // from the caches: 4 from [4, 5], and null from the empty list. `searchFriendsCount` rises to 1,
  // which is why the card can't be turned on again below.
  setResetTopOfFeedStats();
  expect(stats()).toEqual({
    welcomeToSonaveraOn: false,
    verifyPodNotifcationOn: false,
    episodesToReviewCount: 0,
    lastEpisodeToReviewID: 4,
    newRecommendationsCount: 0,
    lastRecommendationID: null,
    searchFriendsOn: false,
    searchFriendsCount: 1,
  });
  setResetTopOfFeedStats({ searchFriendsOn: true });
  expect(stats()).toMatchObject({ searchFriendsOn: false, searchFriendsCount: 1 });

  updateTopOfFeedStats();
  // Sends the ids that the reset has stored. The frame has no `request_id`, so no response is
  // awaited.
  expect(socket.sent).toEqual([
    { command: 'get_top_of_feed_stats', recommendation_id: null, episode_id: 4 },
  ]);
});
