/*
 * Checks feeds, posts, likes and recommendations from the outside, through two signed-in clients,
 * Dana and Omar, who act on the same world. `ask` sends a command and resolves with its answer,
 * while `heard` gives the messages pushed to that client since it was last asked. The tests run in
 * order and keep what earlier ones changed, so they compare with values read beforehand, such as a
 * like count or the last recommendation, and not with fixed totals.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { type Client, dana, omar } from '../../testingClients.ts';
import { known } from '../../world/people.ts';

/**
 * Just `id` has a known type; the other fields stay unknown, so each test casts what it wants to
 * look into.
 */
type Post = Record<string, unknown> & { id: number };

/**
 * Takes the two steps a feed needs: first a page of up to 20 ids, then the records for them.
 * `fields` is spread last and could therefore also replace `result_count`.
 */
const feed = async (client: Client, feed_type: string, fields = {}): Promise<Post[]> => {
  const { feed_ids } = await client.ask('get_feed_ids', { feed_type, result_count: 20, ...fields });
  const { feed_items } = await client.ask('get_feed_items_for_ids', { id_array: feed_ids });
  return feed_items as Post[];
};
/**
 * Takes the first post of the feed, so it suits feeds that start with the latest, as `own` and
 * `friend` do. An empty feed fails here with its name, before a missing post can confuse a later
 * assertion.
 */
const newestOf = async (client: Client, feed_type: string, fields = {}) => {
  const [newest] = await feed(client, feed_type, fields);
  return newest ?? assert.fail(`${feed_type} is empty`);
};

/** An episode that Dana has no post about. */
const episode_id = 1100;
/**
 * `fields` is spread last, so that a call can replace the defaults, as the one with `episode_id:
 * 1` does below.
 */
const create = (fields: object) =>
  dana.ask('create_feed_item', { data: { episode_id, auto_hide: false, ...fields } });

test('each feed holds what its name says', async () => {
  const userOf = ({ user }: Post) => user;
  assert.ok((await feed(dana, 'own')).every((post) => userOf(post) === known.dana && post.owner));
  const ofOmar = await feed(dana, 'friend', { user_id: known.omar });
  assert.ok(ofOmar.every((post) => userOf(post) === known.omar && !post.owner));
  const { follow_ids } = await dana.ask('get_follow_profile_ids', { user_id: known.dana });
  const followed = await feed(dana, 'follow');
  assert.ok(followed.every((post) => (follow_ids as unknown[]).includes(userOf(post))));
  assert.ok((await feed(dana, 'every')).every(({ group_data }) => group_data === null));
  // The tags are sent as a JSON text and not as an array, so this also covers the parsing of that
  // form.
  const tagged = await feed(dana, 'every', { feed_tags: '["road_trip"]' });
  assert.ok(tagged.every((post) => JSON.stringify(post.review_data).includes('road_trip')));

  const nightListeners = await feed(dana, 'group', { group_id: 301, user_id: null });
  const pins = nightListeners.map(
    ({ group_data }) => (group_data as { is_pinned: boolean }).is_pinned,
  );
  // Pinned posts lead the group's feed; this group has exactly two, so the third entry is the
  // first ordinary one.
  assert.deepEqual(pins.slice(0, 3), [true, true, false]);
  // A refused command still resolves, with `success: false`, and does not reject; the tests of
  // refusals rely on that.
  const bookRoom = await dana.ask('get_feed_ids', { feed_type: 'group', group_id: 302 });
  assert.equal(bookRoom.success, false);
});

test('stars, words and visibility of an episode go to one post, until there is more to say', async () => {
  const fromOmar = { user_id: known.dana };
  // Starts the post that the next steps add to. Its `id` is kept, because the same id coming back
  // later is the proof that no second post was made.
  await create({ item_type: 'listen' });
  const { id, item_type } = await newestOf(omar, 'friend', fromOmar);
  assert.equal(item_type, 'listen');

  await create({ item_type: 'review', review_stars: 4 });
  // The key 5 and the double space in the text must both come back unchanged; the user id alone is
  // completed with a username.
  const tagged_people = JSON.stringify({ 5: known.omar });
  await create({ item_type: 'review', review_text: 'Hear  this', tagged_people });
  const review = {
    id,
    item_type: 'review',
    review_stars: 4,
    review_text: 'Hear  this',
    tagged_user_data: { 5: { userID: known.omar, username: 'omar' } },
  };
  assert.partialDeepStrictEqual(await newestOf(omar, 'friend', fromOmar), review);

  // Sends neither stars nor words, just the wish to hide. The post vanishes from Omar's view, yet
  // Dana still gets it under the same id with its stars and text intact.
  await create({ item_type: 'review', auto_hide: true });
  assert.notEqual((await newestOf(omar, 'friend', fromOmar)).id, id);
  assert.partialDeepStrictEqual(await newestOf(dana, 'own'), { ...review, is_hidden: true });

  // The post has words by now, so new words open another post. Earlier, words joined the post
  // because it had nothing but stars.
  await create({ item_type: 'review', review_text: 'Heard it again' });
  assert.notEqual((await newestOf(dana, 'own')).id, id);
  // Both refusals concern the data: an episode that doesn't exist, and a rating of 6 stars.
  assert.equal((await create({ episode_id: 1 })).success, false);
  assert.equal((await create({ review_stars: 6 })).success, false);
});

test('a new review reaches followers, and the author’s other pages', async () => {
  await create({ item_type: 'review', review_text: 'Hear this' });
  // A follower gets two messages for one review, the notification (26) and the post itself (27).
  // `owner` depends on who receives the post, so it is false here and true in Dana's own copy.
  assert.partialDeepStrictEqual(await omar.heard(), [
    { message_id: 26, notification_type: 'new_review' },
    { message_id: 27, feed_item: { item_type: 'review', owner: false } },
  ]);
  assert.partialDeepStrictEqual(await dana.heard(), [
    { message_id: 27, feed_item: { owner: true, episode_data: { id: episode_id } } },
  ]);
  // The setting silences the notification and not the feed, so 27 must still arrive alone. The
  // exact comparison works because `heard` doesn't repeat the messages fetched above.
  await omar.ask('update_user_profile', { data: { notify_new_review: false } });
  await create({ item_type: 'review', review_text: 'Hear this, too' });
  assert.deepEqual(
    (await omar.heard()).map(({ message_id }) => message_id),
    [27],
  );
});

test('likes come and go for everybody who sees the post', async () => {
  const { id, like_data } = await newestOf(dana, 'own');
  const { like_count } = like_data as { like_count: number };
  // Reading the count first keeps the test independent of the likes the post has already. One
  // object describes the answer as well as the message to the liker, which must agree.
  const like = { item_id: id, liked: true, like_count: like_count + 1 };
  assert.deepEqual(await omar.ask('add_like_for_feed_item', { item_id: id }), like);
  assert.partialDeepStrictEqual(await omar.heard(), [{ message_id: 15, ...like }]);
  // The author gets a notification (26) and, for the page that shows the post, an update with just
  // the changed count (25).
  assert.partialDeepStrictEqual(await dana.heard(), [
    { message_id: 26, notification_type: 'post_liked' },
    { message_id: 25, item_id: id, feed_update: { like_count: like_count + 1 } },
  ]);
  const likers = await dana.ask('get_liked_user_ids_for_feed_item', { item_id: id });
  assert.equal((likers.user_ids as number[])[0], known.omar);
  // The same command takes the like back, so the count returns to the number read at the start.
  const unliked = await omar.ask('add_like_for_feed_item', { item_id: id });
  assert.deepEqual(unliked, { item_id: id, liked: false, like_count });
});

test('only its author hides or deletes a post', async () => {
  const { id: feed_item_id } = await newestOf(dana, 'own');
  // One set of fields serves both commands, since deleting reads `feed_item_id` and ignores
  // `hide_item`.
  const hide = { feed_item_id, hide_item: true };
  for (const command of ['hide_feed_item_with_id', 'delete_feed_item_with_id']) {
    assert.equal((await omar.ask(command, hide)).success, false, command);
  }
  assert.deepEqual(await dana.ask('hide_feed_item_with_id', hide), {
    success: true,
    is_hidden: true,
  });
  // Once hidden, the post can't be liked by others either, even by somebody who knows its id.
  assert.equal(
    (await omar.ask('add_like_for_feed_item', { item_id: feed_item_id })).success,
    false,
  );
  await dana.ask('delete_feed_item_with_id', { feed_item_id });
  // Dana's own feed still lists her hidden posts, so the missing id shows that the post was
  // deleted and not just hidden.
  assert.notEqual((await newestOf(dana, 'own')).id, feed_item_id);
});

test('recommendations arrive, count as new and can be removed', async () => {
  const recommend = (item_type: string, item_id: number) =>
    omar.ask('create_recommendation_for_item_type', {
      item_id,
      item_type,
      recommend_text: 'For you',
      id_array: [known.dana],
    });
  // The counts are relative to the `recommendation_id` sent, which stands for the last one the
  // client knows; null is sent to learn the current last id.
  const stats = async (recommendation_id: unknown) => {
    const answer = await dana.ask('get_top_of_feed_stats', { recommendation_id, episode_id: null });
    return answer.stats as Record<string, unknown>;
  };
  const { lastRecommendationID: last } = await stats(null);
  await recommend('podcast', 3);
  assert.partialDeepStrictEqual(await dana.heard(), [
    { message_id: 26, notification_type: 'recommendation' },
  ]);
  assert.partialDeepStrictEqual(await stats(last), {
    newRecommendationsCount: 1,
    searchFriendsOn: true,
  });

  // Fetches the id and the record anew on each call, so that it can be used before and after the
  // removal.
  const newest = async () => {
    const list = await dana.ask('get_direct_recommendation_ids', { result_count: 1 });
    const id_array = list.recommendation_ids as number[];
    const answer = await dana.ask('get_recommendations_for_ids', { id_array });
    return (answer.recommendations as Post[])[0];
  };
  const recommended = await newest();
  assert.partialDeepStrictEqual(recommended, {
    content_type: 'podcast',
    is_show: true,
    sender_data: { id: known.omar },
    podcast_data: { id: 3, title: 'Deep Kitchen' },
  });
  await dana.ask('delete_recommendation_with_id', { item_id: recommended?.id });
  // With the new recommendation gone, the one that was last at the start must be the newest again.
  assert.equal((await newest())?.id, last);
  assert.equal((await recommend('podcast', 999_999)).success, false);
});
