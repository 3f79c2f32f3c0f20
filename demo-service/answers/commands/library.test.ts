/*
 * Checks bookmarks, listening progress, subscriptions, episode lists, reviews, search and
 * directory links, mostly through Dana's client. The tests share one world with its prepared shows
 * and episodes, so several of them read the present state first and compare with it afterwards.
 * `ask` and `idsOf` wrap the commands, and `service.get` reaches the directory's public search,
 * which is no command. Omar comes in where something must differ between two people.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Fields } from '../../testing.ts';
import { dana, omar, service } from '../../testingClients.ts';
import { known } from '../../world/people.ts';

const longWayHome = 1;
const signalDaily = 2;
const deepKitchen = 3;
/**
 * An episode of `longWayHome`, which the link test depends on. That test and the one on reviews
 * also need Dana to have no post about it.
 */
const reviewedEpisode = 1004;

type Bookmark = { id: number; type: string };

/**
 * `Answer` is a cast and checks nothing at run time; the assertions have to do that.
 */
const ask = async <Answer = Fields>(command: string, fields?: Fields) =>
  (await dana.ask(command, fields)) as Answer;

/** The ids in a command's response, and whether they are the last page. */
async function idsOf(name: string, command: string, fields: Fields = {}) {
  // `name` picks the field that holds the ids, because the commands call it differently, such as
  // `episode_ids` or `review_ids`. A page has 10 ids unless `fields` says otherwise.
  const { [name]: ids, last_page } = await ask(command, { result_count: 10, ...fields });
  return { ids: ids as number[], isLast: last_page };
}

test('bookmarks of every kind come and go, the latest first', async () => {
  const { bookmarks: earlier } = await ask<{ bookmarks: Bookmark[] }>('get_bookmarks_id_array');
  const added = [
    { id: deepKitchen, type: 'podcast' },
    { id: reviewedEpisode, type: 'episode' },
    { id: 501, type: 'playlist' },
  ];
  // The same command adds and removes, so running it twice over all three items must restore the
  // first state.
  const toggle = ({ id, type }: Bookmark) =>
    ask('add_remove_bookmark_with_item_id', { item_id: id, item_type: type });
  for (const item of added) {
    assert.partialDeepStrictEqual(await toggle(item), { message_id: 16, bookmarked: true });
  }
  // Added last means listed first. `last_page` is false because the bookmarks from before still
  // follow these three.
  assert.deepEqual(await ask('get_bookmarks_id_array', { result_count: 3 }), {
    bookmarks: [...added].reverse(),
    last_page: false,
  });
  const { episodes } = await ask('get_podcast_episodes_for_ids', { id_array: [reviewedEpisode] });
  assert.partialDeepStrictEqual(episodes, [{ id: reviewedEpisode, bookmarked: true }]);

  for (const item of added) assert.equal((await toggle(item)).bookmarked, false);
  const all = { bookmarks: earlier, last_page: true };
  // The page is made large enough to hold everything, so the comparison proves that the earlier
  // bookmarks survived in their order.
  assert.deepEqual(await ask('get_bookmarks_id_array', { result_count: 10_000 }), all);
  assert.equal((await toggle({ id: 1, type: 'episode' })).success, false);
});

test('unfinished episodes are to continue, finished ones to rate', async () => {
  const { episodes } = await ask<{ episodes: { audio_length: number }[] }>(
    'get_podcast_episodes_for_ids',
    { id_array: [reviewedEpisode] },
  );
  const length = episodes[0]?.audio_length ?? 0;
  // Rounding up keeps the reported time from falling below the intended share: 0.95 of 1801 is
  // 1710.95, which is sent as 1711.
  const hear = (share: number, is_played: boolean) =>
    ask('create_episode_listen_progress', {
      episode_id: reviewedEpisode,
      played_duration: Math.ceil(share * length),
      total_duration: length,
      is_played,
    });
  // Gives a pair: whether the episode leads the list to continue, and whether it leads the list to
  // rate.
  const isFirst = async () => {
    const unfinished = await idsOf('episode_ids', 'get_continue_listening_episode_ids');
    const toRate = await idsOf('episode_ids', 'get_episodes_to_review_ids');
    return [unfinished, toRate].map(({ ids }) => ids[0] === reviewedEpisode);
  };
  await hear(0.9, false);
  assert.deepEqual(await isFirst(), [true, false]);
  // Dismissing hides the episode just until the next progress report, which is why hearing 0.2 of
  // it brings it back.
  await ask('remove_continue_listening_with_episode_id', { episode_id: reviewedEpisode });
  assert.deepEqual(await isFirst(), [false, false]);
  await hear(0.2, false);
  assert.deepEqual(await isFirst(), [true, false]);
  // At 0.95 too little is left to continue, but the episode isn't marked as played yet, so it
  // belongs to neither list. `is_played` is what then moves it to the list to rate.
  await hear(0.95, false);
  assert.deepEqual(await isFirst(), [false, false]);
  await hear(1, true);
  assert.deepEqual(await isFirst(), [false, true]);
});

test('subscribes to shows of the directory, which join the catalogue', async () => {
  const search = await service.get('directory/search?term=teapot%20exp');
  const { results } = (await search.json()) as { results: { collectionId: number }[] };
  const itunesId = results[0]?.collectionId;
  // A page of one is enough, since the latest subscription comes first.
  const subscribed = () => idsOf('podcast_ids', 'get_subscibed_podcast_ids', { result_count: 1 });
  // An import may name a show twice, which must not end the subscription.
  for (const _ of [1, 2]) await ask('add_subscription_with_itunes_id', { item_id: itunesId });
  const [showId = 0] = (await subscribed()).ids;
  // Without a `podcast_id` the show is found by its directory id, and the answer gives the id it
  // received in the catalogue.
  const info = await ask<{ episode_ids: number[] }>('get_podcast_info', {
    podcast_id: null,
    itunes_id: itunesId,
  });
  assert.partialDeepStrictEqual(info, { podcast_id: showId, subscribed: true });

  // The page is large so that a missing id means the episode is gone from the list, and not that
  // it fell behind the cut.
  const latest = () => idsOf('episode_ids', 'get_latest_episode_ids', { result_count: 10_000 });
  const [newest = 0] = info.episode_ids;
  assert.ok((await latest()).ids.includes(newest));
  // Unlike the import command above, this one toggles, so a single call ends the subscription.
  await ask('add_remove_subscription_with_podcast_id', { item_id: showId });
  assert.ok(!(await latest()).ids.includes(newest));
  assert.notEqual((await subscribed()).ids[0], showId);
});

test('a show’s episodes come in pages, with a rating and a bookmark each', async () => {
  type Rows = Record<'episode_ids' | 'episode_ratings' | 'bookmark_data', number[]>;
  const page = (podcast_id: number, result_count: number, flags: Fields = {}) =>
    ask<Rows & Fields>('get_podcast_episode_ids', { podcast_id, result_count, ...flags });
  // The show has exactly 8 episodes: a page of 8 reaches the end, a page of 7 doesn't. Read
  // backwards, the first 7 of the 8 newest must therefore equal the 7 oldest.
  const newest = await page(deepKitchen, 8);
  const oldest = await page(deepKitchen, 7, { reverse_order: true });
  assert.deepEqual([...newest.episode_ids].reverse().slice(0, 7), oldest.episode_ids);
  assert.deepEqual(
    [newest, oldest].map((rows) => rows.last_episode_included),
    [true, false],
  );

  // Episodes without a rating show up as 0 in the ratings, so a list of the highest rated must
  // hold no 0 and must never rise.
  const { episode_ratings: best } = await page(longWayHome, 20, { highest_rated_only: true });
  assert.ok(best.length > 1 && !best.includes(0));
  assert.deepEqual(
    best,
    [...best].sort((a, b) => b - a),
  );
  // The three arrays are parallel: a position means the same episode in each, so their lengths
  // must agree, on a large page too.
  const { episode_ids, episode_ratings, bookmark_data } = await page(signalDaily, 620);
  const lengths = [episode_ids, episode_ratings, bookmark_data].map(({ length }) => length);
  assert.deepEqual(lengths, [620, 620, 620]);
  // Lena is the podcaster of `longWayHome`, so her latest episodes are that show's newest 10, the
  // default page of `idsOf`.
  const lenas = await idsOf('episode_ids', 'get_podcaster_latest_episode_ids', {
    user_id: known.lena,
  });
  assert.deepEqual(lenas.ids, (await page(longWayHome, 10)).episode_ids);
});

test('a review counts for everybody who may read it', async () => {
  const count = async () =>
    (await ask<{ review_count: number }>('get_episode_info', { item_id: reviewedEpisode }))
      .review_count;
  const earlier = await count();
  const { ids, isLast } = await idsOf('review_ids', 'get_all_review_ids_for_episode', {
    item_id: reviewedEpisode,
    result_count: 40,
  });
  // The set shows that no review is listed twice within the page of 40, and more reviews follow
  // it.
  assert.deepEqual([ids.length, new Set(ids).size, isLast], [40, 40, false]);

  const review = { episode_id: reviewedEpisode, item_type: 'review', review_text: 'Oh!' };
  await omar.ask('create_feed_item', { data: { ...review, review_stars: 5 } });
  assert.equal(await count(), earlier + 1);
  // Both clients send the same fields, yet Dana gets null: an existing review is the caller's own,
  // even though Omar's is counted for her.
  const mine = { item_id: reviewedEpisode, item_type: 'episode' };
  assert.equal((await omar.ask('get_existing_review', mine)).review_text, 'Oh!');
  assert.equal((await ask('get_existing_review', mine)).review_text, null);
});

test('finds shows by what people type and what clients make of it', async () => {
  // Covers the start of a title, a part of a word, punctuation, a doubled space and words in
  // another order. "ottol" and "ahlstrom" are in no expected title, so the search must look beyond
  // titles. An empty term finds nothing, not everything.
  const cases: [term: string, first: string | undefined][] = [
    ['long way', 'The Long Way Home'],
    ['sign', 'Signal Daily'],
    ['ottol', 'Deep Kitchen'],
    ['quiet please library', 'Quiet Please, Library'],
    ['ahlstrom  lunch', 'The Long Lunch Break'],
    ['kitchen deep', 'Deep Kitchen'],
    ['no such show', undefined],
    ['', undefined],
  ];
  for (const [term, first] of cases) {
    const path = `directory/search?entity=podcast&media=podcast&limit=300&term=${term}`;
    const { results } = (await (await service.get(path)).json()) as { results: Fields[] };
    assert.equal(results[0]?.collectionName, first, term);
  }
  // Searches inside one show with a typographic apostrophe in the term; the matching episode has
  // to come back among the title matches.
  const found = await ask<{ epsiode_titles: number[] }>('search_episodes_and_podcasts', {
    podcast_id: longWayHome,
    search_term: 'grandmother’s door',
    search_type: 'episodes',
    result_count: 50,
  });
  assert.ok(found.epsiode_titles.includes(reviewedEpisode));
});

test('follows links into the directory', async () => {
  const follow = (itunes_link: string) =>
    ask('get_podcast_or_episode_from_itunes_link', { itunes_link });
  // The number after `id` is the directory's, while the answer must carry the catalogue's id, 1.
  // The optional `i` is an episode's id.
  const link = 'https://directory.example/show/the-long-way-home/id700000001';
  const podcast = { id: longWayHome, title: 'The Long Way Home', subscribed: true };
  assert.partialDeepStrictEqual(await follow(link), { podcast_info: { podcast } });
  assert.partialDeepStrictEqual(await follow(`${link}?i=${reviewedEpisode}`), {
    podcast_info: { podcast, epsiode: { id: reviewedEpisode, existing_item: null } },
  });
  // A link that names no show is refused, so its answer has no `podcast_info` at all.
  assert.equal((await follow('https://directory.example/')).podcast_info, undefined);
});
