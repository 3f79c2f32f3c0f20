import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Fields } from '../../testing.ts';
import { type Client, dana, omar } from '../../testingClients.ts';
import { known } from '../../world/people.ts';

const [nightListeners, bookRoom] = [301, 302];
const episode = 1004;

type Post = Fields & {
  feed_item_id: number;
  created_date: string;
  group_id: number | null;
  user_details: { user_id: number; is_following: boolean };
  linked_entity_data: Fields | null;
};

const feed = (client: Client, location: string, limit = 10, offset = 0) =>
  client.request<Post[]>(
    `feed/get-feed-items?feedLocation=${location}&limit=${limit}&offset=${offset}`,
  );
const single = (client: Client, id: number) =>
  client.request<Post>(`feed/get-single-post?feed_id=${id}`);
const ids = (posts: Post[]) => posts.map(({ feed_item_id }) => feed_item_id);

/** Creates a post as the app does. It is about an episode unless `fields` says otherwise. */
async function create(client: Client, fields: Fields): Promise<number> {
  const { feed_item_id } = await client.request('feed/create-feed-item', {
    feed_item_type: 'review',
    linked_entity_id: episode,
    linked_entity_type: 'episode',
    review_text: null,
    review_stars: null,
    tags: [],
    tagged_users: null,
    is_hidden: false,
    group_id: null,
    ...fields,
  });
  return Number(feed_item_id);
}

test('each feed holds its posts, in pages that neither miss nor repeat one', async () => {
  const holds: Record<string, (post: Post) => boolean> = {
    feed_everyone: ({ group_id }) => group_id === null,
    feed_following: ({ group_id, user_details }) => group_id === null && user_details.is_following,
    feed_groups: ({ group_id }) => group_id !== null,
    profile_feed: ({ user_details }) => user_details.user_id === known.dana,
    [`particular_user&vieweeId=${known.lena}`]: ({ user_details }) =>
      user_details.user_id === known.lena,
    [`particular_group&groupId=${nightListeners}`]: ({ group_id }) => group_id === nightListeners,
  };
  for (const [location, isRight] of Object.entries(holds)) {
    const whole = await feed(dana, location, 30);
    assert.ok(whole.length > 10 && whole.every(isRight), location);
    const pages = [await feed(dana, location, 10), await feed(dana, location, 20, 10)].flat();
    assert.deepEqual(ids(pages), ids(whole), location);
    const dates = whole
      .filter((post) => !post.is_pinned_feed_item)
      .map((post) => post.created_date);
    assert.deepEqual(dates, dates.toSorted().reverse(), location);
  }
  for (const location of [`particular_group&groupId=${bookRoom}`, 'elsewhere']) {
    assert.ok('detail' in (await feed(dana, location)), location);
  }
});

test('what the player posts about an episode is one post, seen unless it is hidden', async () => {
  await dana.request('user/alter-follow-user', { user_profile_id: known.omar, follow: true });
  await omar.heard();
  const id = await create(omar, { is_hidden: true });
  assert.ok('detail' in (await single(dana, id)));

  assert.equal(await create(omar, { review_stars: 4 }), id);
  const text = ' , listen';
  const tagged_users = [{ position: 0, user_id: known.dana }];
  assert.equal(await create(omar, { review_text: text, tagged_users }), id);
  const [latest] = await feed(dana, 'feed_following');
  assert.partialDeepStrictEqual(latest, {
    feed_item_id: id,
    linked_entity_type: 'episode',
    linked_entity_data: { episode_id: episode, user_episode_rating: 4 },
    review_text: text,
    tagged_users: [{ position: 0, user_id: known.dana, username: 'dana' }],
    is_own_feed_item: false,
    group_id: null,
  });
  assert.ok(
    (await dana.heard()).some(({ notification_type }) => notification_type === 'thought_mention'),
  );

  await omar.request('feed/set-feed-item-privacy', { feed_item_id: id, is_private: true });
  assert.notEqual((await feed(dana, 'feed_following'))[0]?.feed_item_id, id);
  assert.partialDeepStrictEqual(await single(omar, id), {
    is_hidden: true,
    is_own_feed_item: true,
  });
});

test('a hidden text is shown again by the player’s switch, and by no other post', async () => {
  const id = await create(omar, { review_text: 'Between us', is_hidden: true });
  const empty: Fields[] = [
    { review_text: null, review_stars: null },
    { review_text: '', review_stars: 0 },
    { review_stars: 4 },
  ];
  for (const fields of empty) {
    assert.equal(await create(omar, fields), id);
    assert.ok('detail' in (await single(dana, id)), JSON.stringify(fields));
  }
  await omar.request('feed/create-feed-item', {
    linked_entity_id: episode,
    linked_entity_type: 'episode',
    is_hidden: false,
  });
  assert.partialDeepStrictEqual(await single(dana, id), { review_text: 'Between us' });
});

test('text alone can be posted, but not nothing, nor what isn’t there', async () => {
  const alone = { linked_entity_id: null, linked_entity_type: 'None' };
  const id = await create(dana, { ...alone, review_text: 'Hello' });
  assert.partialDeepStrictEqual(await single(omar, id), {
    linked_entity_type: 'None',
    review_text: 'Hello',
  });
  const refused: Fields[] = [
    alone,
    { linked_entity_id: 999_999 },
    { review_stars: 6 },
    { group_id: bookRoom, review_text: 'Let me in' },
  ];
  for (const fields of refused) {
    assert.ok(Number.isNaN(await create(dana, fields)), JSON.stringify(fields));
  }
});

test('others see a like, an edit and a removal, and only authors edit and remove', async () => {
  const id = await create(dana, { review_text: 'Good', review_stars: 3 });
  await dana.heard();
  await omar.request('feed/like-feed-item', { feed_item_id: id, like_status: true });
  await dana.request('feed/like-feed-item', { feed_item_id: id, like_status: true });
  assert.ok(
    (await dana.heard()).some(({ feed_update }) => (feed_update as Fields)?.like_count === 1),
  );
  assert.partialDeepStrictEqual(await single(dana, id), { number_of_likes: 2, is_liked: true });
  const likers = await dana.request<Record<string, Fields[]>>(
    `feed/get-feed-likes-users?feedItemId=${id}`,
  );
  const counts = Object.entries(likers).map(([name, people]) => [name, people.length]);
  assert.deepEqual(Object.fromEntries(counts), { following: 0, not_following: 1, all: 1 });
  assert.partialDeepStrictEqual(likers.all, [{ user_id: known.omar, is_following: false }]);

  const edit = (client: Client, fields: Fields) =>
    client.request('feed/edit-post', { feed_item_id: id, tagged_people: [], ...fields });
  assert.ok('detail' in (await edit(omar, { review_text: 'Mine' })));
  assert.ok('detail' in (await omar.request('feed/delete-feed-item', { feed_item_id: id })));
  assert.deepEqual(await edit(dana, { review_text: 'Better' }), {
    feed_item_id: id,
    review_text: 'Better',
    review_stars: 3,
    tagged_users: [],
  });
  await edit(dana, { review_text: 'Best', review_stars: 5 });
  assert.partialDeepStrictEqual(await single(omar, id), {
    review_text: 'Best',
    linked_entity_data: { user_episode_rating: 5 },
  });
  await dana.request('feed/delete-feed-item', { feed_item_id: id });
  assert.ok('detail' in (await single(omar, id)));
});

test('bookmarks are the same in both protocols', async () => {
  const send = (is_bookmarked: boolean) =>
    dana.request('feed/bookmark-episode', { episode_id: episode, is_bookmarked });
  const isBookmarked = async () => {
    const { episodes } = await dana.ask('get_podcast_episodes_for_ids', { id_array: [episode] });
    return (episodes as Fields[])[0]?.bookmarked;
  };
  for (const wanted of [true, true, false]) {
    assert.deepEqual(await send(wanted), { is_bookmarked: wanted });
    assert.equal(await isBookmarked(), wanted);
  }
});
