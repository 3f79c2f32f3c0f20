/*
 * Follows comments and discussions from the sent frame through the server's answer to the cached
 * record that a screen reads. Most tests start with `joinWithPost`, which gives them a fresh
 * store, an open socket and one cached post with two comments. Answers are played by hand, so the
 * cache can be checked between a request and its response.
 */
import '@/testing/phone';
import { RecordMap } from '@/core/records/RecordMap';
import { joinNetwork } from '@/testing/joined';
import { resetPhone } from '@/testing/phone';
import { putSlices, resetStore } from '@/testing/store';
import { cachedRecord } from '../caches/entityCaches';
import { disconnectWebsocket } from '../socket/connection';
import {
  addCommentForFeedItem,
  addLikeForFeedComment,
  deleteCommentWithID,
  getCommentIDsForFeedItem,
} from './comments';
import {
  createDiscussionForPodcast,
  getDiscussionsForPodcastID,
  likeUnlikePodcastDiscussion,
} from './discussions';

const uncommented = { commented: false, comment_count: 2 };

async function joinWithPost() {
  resetPhone();
  resetStore();
  const socket = await joinNetwork();
  putSlices({ feedItemDataCache: RecordMap.of([{ id: 1, comment_data: uncommented }]) });
  return socket;
}

const post = () => cachedRecord('feedItemDataCache', 1);

// A count is taken over from the answer, never worked out: success without one marks the post as
// commented but leaves the count at 2. An empty answer is no success, so it changes nothing, just
// like a refusal.
test.each([
  ['counted', { comment_count: 3 }, { commented: true, comment_count: 3 }],
  ['refused', { message_id: 0 }, uncommented],
  ['answered with nothing', {}, uncommented],
  ['posted without a count', { success: true }, { commented: true, comment_count: 2 }],
])('a comment that is %s', async (_, answer, shown) => {
  const socket = await joinWithPost();
  addCommentForFeedItem(1, null, 'Hello', { 0: 20 });
  expect(socket.sent[0]).toMatchObject({ comment_id: null, tagged_people: '{"0":20}' });
  socket.answer('add_comment_for_feed_item', answer);
  expect(post()?.comment_data).toEqual(shown);
});

test('the comments of a post are kept with it, and counted anew when one goes', async () => {
  const socket = await joinWithPost();
  getCommentIDsForFeedItem(1);
  expect(socket.sent[0]).not.toHaveProperty('result_count');
  socket.answer('get_comment_ids_for_feed_item', { comment_ids: [5, 6] });
  // Neither a refusal nor an answer without ids may empty the list that the first answer stored.
  getCommentIDsForFeedItem(1, 100);
  socket.answer('get_comment_ids_for_feed_item', { message_id: 0 });
  expect(post()?.comment_ids).toEqual([5, 6]);
  getCommentIDsForFeedItem(1, 100);
  socket.answer('get_comment_ids_for_feed_item', {});
  expect(post()?.comment_ids).toEqual([5, 6]);

  // The caller passes only the comment's id; the answer's `feed_id` tells which post to change.
  // The second answer names no post, so the count stays at 1.
  deleteCommentWithID(5);
  socket.answer('delete_comment_with_id', { feed_id: 1, comment_count: 1 });
  deleteCommentWithID(6);
  socket.answer('delete_comment_with_id');
  expect(post()?.comment_data).toEqual({ commented: false, comment_count: 1 });
});

test('likes of comments and discussions never count below none', async () => {
  const socket = await joinWithPost();
  const like_data = { liked: true, like_count: 0 };
  putSlices({
    commentsDataCache: RecordMap.of([{ id: 5, like_data }]),
    discussionsDataCache: RecordMap.of([{ id: 8, like_data }]),
  });
  // A function, so that each check reads the records as they are in the cache at that moment.
  const likes = () => [
    cachedRecord('commentsDataCache', 5)?.like_data,
    cachedRecord('discussionsDataCache', 8)?.like_data,
  ];
  // Both records start as liked with a count of 0, so taking the like back would give -1 without a
  // lower limit.
  addLikeForFeedComment(5);
  likeUnlikePodcastDiscussion(8);
  const none = { liked: false, like_count: 0 };
  expect(likes()).toEqual([none, none]);
  socket.answer('like_unlike_podcast_discussion', { liked: true, like_count: 4 });
  // The server had no like yet and has set one, which is taken back at once.
  expect(likes()).toEqual([none, { liked: false, like_count: 3 }]);
});

test('a board is loaded again after a new discussion, and isn’t asked for without a connection', async () => {
  const socket = await joinWithPost();
  putSlices({ podcastsDataCache: RecordMap.of([{ id: 2 }]) });
  createDiscussionForPodcast(2, null, null, 'Hello', {});
  // This answer makes the command ask for the board, and the next line answers that second
  // request.
  socket.answer('create_discussion_for_podcast');
  socket.answer('get_discussions_for_podcast_id', { discussion_ids: [8] });
  expect(cachedRecord('podcastsDataCache', 2)?.discussion_ids).toEqual([8]);

  disconnectWebsocket();
  expect(await getDiscussionsForPodcastID.ask(2)).toEqual({ ok: false, isUnsent: true });
  // The request failed instead of being queued, so nothing goes out on the new connection.
  expect((await joinNetwork()).commands()).toEqual([]);
});
