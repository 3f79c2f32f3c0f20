/*
 * Tests the search and leaderboard paths through real requests. `dana` is the signed-in reader,
 * `omar` is the other person whose posts she should or shouldn't see, and `service` sends requests
 * without signing in. Several tests change the data by following or posting and then read the same
 * list again, so the order of steps within them matters.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Fields } from '../../testing.ts';
import { dana, omar, service } from '../../testingClients.ts';
import { known } from '../../world/people.ts';

type Person = Fields & { user_id: number };
/**
 * `last_position` is null for a row that had no earlier place in the chart.
 */
type Row = Fields & { current_position: number; last_position: number | null };
type Episode = Fields & { episode_id: number; title: string };

const list = <Found = Fields>(path: string) => dana.request<Found[]>(path);

test('charts come in pages, and narrower ones are ranked anew', async () => {
  const charts = [
    'episode-leaderboard?period=week&indie=false',
    'episode-leaderboard?period=month&indie=true',
    'podcast-leaderboard?period=alltime&indie=false',
    'podcast-leaderboard?period=week&category=news&indie=false',
    'top-user-leaderboard?leaderboard=podcaster',
    'top-user-leaderboard?leaderboard=listener',
    'top-user-leaderboard?leaderboard=reviewer',
  ];
  for (const chart of charts) {
    // The chart names already carry a query, so the paging fields are added with `&`.
    const page = (limit: number, offset: number) =>
      list<Row>(`leaderboard/${chart}&limit=${limit}&offset=${offset}`);
    const whole = await page(100, 0);
    assert.ok(whole.length > 4, chart);
    // Rows 1 to 4 and the 96 after them must join into the same 100, with no gap, overlap or
    // change of order.
    assert.deepEqual([await page(4, 0), await page(96, 4)].flat(), whole, chart);
    // Places must run 1, 2, 3 in each chart, so a narrowed one can't keep the places of the full
    // chart.
    const places = whole.map((_, index) => index + 1);
    assert.deepEqual(
      whole.map((row) => row.current_position),
      places,
    );
    // `flatMap` drops the empty array that stands in for null, so only real earlier places are
    // compared. No two rows may share one.
    const before = whole.flatMap(({ last_position }) => last_position ?? []);
    assert.equal(new Set(before).size, before.length, chart);
  }
  const idsIn = async (query: string) =>
    (await list(`leaderboard/podcast-leaderboard?period=week${query}`)).map(
      (row) => row.podcast_id,
    );
  const narrow = await idsIn('&category=news&indie=true');
  const all = await idsIn('');
  // Each added filter has to remove something, or a filter that is ignored would go unnoticed.
  assert.ok(narrow.length > 1 && narrow.length < (await idsIn('&category=news')).length);
  // Narrowing must keep the relative order: if the full chart runs 7, 3, 9, 5 and the narrow one
  // holds 3 and 5, it must list 3 first.
  assert.deepEqual(
    all.filter((id) => narrow.includes(id)),
    narrow,
  );

  const categories = await list<{ tag: string; image: string }>('leaderboard/categories');
  for (const { tag, image } of categories) {
    // Every category on offer must lead to a chart with rows and to an image that loads.
    const chart = await list(`leaderboard/podcast-leaderboard?period=week&category=${tag}`);
    assert.ok(chart.length > 0, tag);
    assert.equal((await fetch(image)).status, 200, tag);
  }
});

test('suggests people until you follow them', async () => {
  const paths = [
    'search/verified-profiles/?limit=50',
    'search/featured-podcasters',
    'search/users-good-for',
    'search/follow-them-back?limit=100',
    'search/friends-of-friends/?limit=50',
    'search/like-what-you-like',
  ];
  for (const path of paths) {
    const [first, ...others] = await list<Person>(path);
    // This also fails on an empty list, since undefined isn't false.
    assert.equal(first?.is_following, false, path);
    const followee_ids = [first?.user_id];
    await dana.request('user/follow-multiple-users', { followee_ids });
    const ids = (await list<Person>(path)).map(({ user_id }) => user_id);
    // Others must have been listed too; otherwise an empty second list would pass without showing
    // that just the followed person left.
    assert.ok(others.length > 0 && !ids.includes(Number(first?.user_id)), path);
  }
});

test('shows what friends listened to, but not what they hide', async () => {
  await dana.request('user/alter-follow-user', { user_profile_id: known.omar, follow: true });
  // An episode that has no posts yet.
  const episode_id = 1100;
  const heard = async () =>
    (await list<Episode>('search/friends-most-listened')).some(
      (row) => row.episode_id === episode_id,
    );
  // The hidden post comes first, because a visible one would stay in the list and spoil the hidden
  // case.
  for (const is_hidden of [true, false]) {
    await omar.request('feed/create-feed-item', {
      feed_item_type: 'review',
      linked_entity_id: episode_id,
      linked_entity_type: 'episode',
      is_hidden,
    });
    assert.equal(await heard(), !is_hidden);
  }
  const count = async (duration: string) =>
    (await list(`search/friends-most-listened?duration=${duration}`)).length;
  // Equal counts would mean that `duration` has no effect.
  assert.ok((await count('week')) < (await count('month')));
});

test('finds episodes by title and by notes, and people by name', async () => {
  const found = await dana.request<Record<string, Episode[]>>(
    'search/search-episodes-title-description?search_term=onion&limit=30',
  );
  assert.ok(found.title_matches?.every(({ title }) => /onion/i.test(title)));
  // An episode that matches by title must not be repeated among the matches by notes.
  assert.ok(found.description_matches?.every(({ title }) => !/onion/i.test(title)));
  // `every` is true for an empty array, so the two checks above need this one.
  assert.ok(Object.values(found).every((matches) => matches.length > 0));
  for (const path of ['search/users?limit=100&offset=0', 'search/usernames?limit=20']) {
    const [first] = await list<Person>(`${path}&searchTerm=omar%20r`);
    assert.equal(first?.user_id, known.omar);
    // An empty term finds nobody, rather than everybody.
    assert.deepEqual(await list(`${path}&searchTerm=`), []);
  }
});

test('some lists are open to those who haven’t signed in', async () => {
  const paths = [
    'users-in-the-know',
    'recommended-by-sonavera?limit=2',
    'episodes-by-duration/?duration=20',
    'podcasts-by-tag?tag=tv_film&limit=2&offset=0&idOnly=false',
  ];
  for (const path of paths) {
    const rows = await (await service.get(`v2/search/${path}`)).json();
    assert.ok(Array.isArray(rows) && rows.length > 1, path);
  }
  // Searching for people needs a signed-in caller, unlike the lists above.
  assert.equal((await service.get('v2/search/users?searchTerm=omar')).status, 403);
});
