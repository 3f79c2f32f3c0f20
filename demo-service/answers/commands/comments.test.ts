/*
 * Tests comments and show discussions from the outside, by sending commands as several connected
 * clients and comparing answers and pushed messages. The tests share one service, so a new post is
 * made before each of them and its id is kept in `item_id`, which the helpers `say` and
 * `commentIds` use. Messages pile up per client until `heard` takes them, so the order of asking
 * and hearing matters.
 */
import assert from 'node:assert/strict';
import { beforeEach, test } from 'node:test';
import { type Client, dana, omar, service } from '../../testingClients.ts';
import { known } from '../../world/people.ts';

/** Dana's newest post. */
let item_id: number;
// A new post has no comments, so the tests can expect exact lists and counts.
beforeEach(async () => {
  const created = await dana.ask('create_feed_item', {
    data: { podcast_id: 3, review_text: 'Hm' },
  });
  item_id = Number(created.item_id);
  // Takes away the messages that creating the post caused; otherwise they would turn up in the
  // first `heard` of a test.
  await Promise.all([dana.heard(), omar.heard()]);
});

/**
 * Returns the id of the new comment, or undefined if the answer holds none. Without a `comment_id`
 * the comment starts a thread of its own.
 */
const say = async (client: Client, comment: string, comment_id: unknown = null, tags = {}) => {
  const tagged_people = JSON.stringify(tags);
  const fields = { item_id, comment_id, tagged_people, comment };
  const answer = await client.ask('add_comment_for_feed_item', fields);
  return (answer.comment as { id: number } | undefined)?.id;
};
const commentIds = async () => {
  // The count is large enough for one page to hold everything, which the check of `last_page`
  // confirms.
  const all = { item_id, result_count: 100_000_000 };
  const { comment_ids, last_page } = await dana.ask('get_comment_ids_for_feed_item', all);
  assert.equal(last_page, true);
  return comment_ids;
};

test('replies stand in their thread, and name whom they answer', async () => {
  const first = await say(dana, 'First');
  const second = await say(omar, 'Second');
  const reply = await say(omar, ' yes', first, { 0: known.dana });
  const replyToReply = await say(dana, 'Sure', reply);
  // The order is by thread and not by time: `second` was written before both replies but comes
  // after them.
  assert.deepEqual(await commentIds(), [first, reply, replyToReply, second]);

  const { feed_comments } = await dana.ask('get_comments_for_ids', {
    id_array: [first, replyToReply],
  });
  // Threads are one level deep. The reply to a reply has `first` as its parent comment, yet names
  // Omar, who wrote the reply it answers. A comment that starts a thread is its own parent and
  // names nobody.
  assert.partialDeepStrictEqual(feed_comments, [
    { id: first, parent_comment: first, parent_user_id: null, feed_item: item_id },
    { id: replyToReply, parent_comment: first, parent_user_id: known.omar },
  ]);
  // Text of white space alone creates no comment.
  assert.equal(await say(dana, ' \n'), undefined);
});

test('an open page hears of comments, likes and deletions', async () => {
  // From here on Dana's connection follows the comments of the post, which adds message 29 to what
  // she hears.
  await dana.ask('set_tracking_comments_feed_id', { item_id });
  const id = await say(omar, 'Hello');
  assert.partialDeepStrictEqual(await dana.heard(), [
    { message_id: 26, notification_type: 'new_comment' },
    { message_id: 25, item_id, feed_update: { comment_count: 1, latest_comment: id } },
    { message_id: 29, item_id: id, comment_update: { new_comment: true } },
  ]);
  const liked = await omar.ask('add_like_for_feed_comment', { item_id: id });
  assert.deepEqual(liked, { item_id: id, liked: true, like_count: 1 });
  // Omar doesn't follow the post: he hears the new comment count and the like on his comment, but
  // no message 29.
  assert.partialDeepStrictEqual(await omar.heard(), [
    { message_id: 25 },
    { message_id: 28, ...liked },
  ]);
  assert.deepEqual(await dana.heard(), [
    { message_id: 29, item_id: id, comment_update: { like_count: 1 } },
  ]);
  // Null ends the following, so the deletion reaches Dana only as message 25, the update of the
  // post.
  await dana.ask('set_tracking_comments_feed_id', { item_id: null });
  await omar.ask('delete_comment_with_id', { item_id: id });
  assert.deepEqual(
    (await dana.heard()).map(({ message_id }) => message_id),
    [25],
  );
});

test('a comment is deleted by its writer or the post’s author, with its thread', async () => {
  const first = await say(dana, 'First');
  const second = await say(omar, 'Second');
  await say(omar, 'Reply', first);
  // Omar wrote neither this comment nor the post, and his reply in the thread gives him no right
  // to delete it.
  assert.equal((await omar.ask('delete_comment_with_id', { item_id: first })).success, false);
  // Of three comments, the first goes together with its reply, which leaves 1.
  const afterFirst = { feed_id: item_id, comment_count: 1 };
  assert.deepEqual(await dana.ask('delete_comment_with_id', { item_id: first }), afterFirst);
  // Omar wrote this one; Dana may delete it because the post is hers.
  await dana.ask('delete_comment_with_id', { item_id: second });
  assert.deepEqual(await commentIds(), []);
});

test('a blocked person’s comments are gone for both, also from the count', async () => {
  // The elements are awaited from left to right, so Dana's comment is the older one.
  const [danas, omars] = [await say(dana, 'Mine'), await say(omar, 'Yours')];
  const lena = await service.connect('lena');
  await omar.ask('block_user_with_user_id', { user_id: known.lena });
  const lenas = await say(lena, 'Hers');
  // Gathers the listed ids, the number of readable records and the count on the post, which must
  // agree for the same client.
  const seenBy = async (client: Client) => {
    const { comment_ids } = await client.ask('get_comment_ids_for_feed_item', { item_id });
    const { feed_comments } = await client.ask('get_comments_for_ids', {
      id_array: [danas, omars, lenas],
    });
    const post = await client.request(`feed/get-single-post?feed_id=${item_id}`);
    const { length: count } = feed_comments as unknown[];
    return [comment_ids, count, post.number_of_comments];
  };
  assert.deepEqual(await seenBy(dana), [[danas, omars, lenas], 3, 3]);
  // Omar did the blocking, but it works both ways: each of the two misses the other's comment,
  // while Dana sees all three.
  assert.deepEqual(await seenBy(omar), [[danas, omars], 2, 2]);
  assert.deepEqual(await seenBy(lena), [[danas, lenas], 2, 2]);
  // The pushed update is made for its receiver: after Lena's comment, Omar still gets a count of 2
  // and his own comment as the latest.
  assert.partialDeepStrictEqual((await omar.heard()).at(-1), {
    message_id: 25,
    feed_update: { comment_count: 2, latest_comment: omars },
  });
  assert.equal((await omar.ask('add_like_for_feed_comment', { item_id: lenas })).success, false);
});

test('discussions of a show', async () => {
  const discussions = async () =>
    (await dana.ask('get_discussions_for_podcast_id', { item_id: 3, result_count: 1 }))
      .discussion_ids;
  const fields = { podcast_id: 3, episode_id: null, discussion: 'Onions?', tagged_people: '{}' };
  const { item_id: id } = await dana.ask('create_discussion_for_podcast', fields);
  assert.deepEqual(await discussions(), [id]);
  const liked = await omar.ask('like_unlike_podcast_discussion', { item_id: id });
  assert.deepEqual(liked, { liked: true, like_count: 1 });
  const { podcast_discussions } = await dana.ask('get_podcast_discussions_for_ids', {
    id_array: [id],
  });
  // `liked` is about the one who asks, so it is false for Dana although Omar's like is counted.
  assert.partialDeepStrictEqual(podcast_discussions, [
    { id, podcast: 3, discussion: 'Onions?', like_data: { liked: false, like_count: 1 } },
  ]);
  const removal = { item_id: id };
  assert.equal((await omar.ask('delete_podcast_discussion_with_id', removal)).success, false);
  await dana.ask('delete_podcast_discussion_with_id', removal);
  // Only says that the newest discussion is another one or none, since the show may have others.
  assert.notDeepEqual(await discussions(), [id]);
});
