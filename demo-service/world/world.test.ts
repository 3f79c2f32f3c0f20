import assert from 'node:assert/strict';
import { test } from 'node:test';
import { categoryKeys } from './categories.ts';
import { tag } from './mentions.ts';
import { notificationKinds } from './notificationKinds.ts';
import { known } from './people.ts';
import { periods } from './types.ts';
import { makeWorld } from './world.ts';

const now = Date.now();
const world = makeWorld(now);
const hasAtLeast = (count: number, records: Iterable<unknown>) =>
  assert.ok([...records].length >= count);

test('is the same each time', () => {
  assert.deepEqual(makeWorld(now), world);
});

test('has the people that are promised', () => {
  hasAtLeast(65, world.people.keys());
  const facts = (id: number) => {
    const { username, type, isPrivate, isSuspended } = world.people.get(id) ?? {};
    return [username, type, isPrivate && 'private', isSuspended && 'suspended'].filter(Boolean);
  };
  assert.deepEqual(Object.values(known).map(facts), [
    ['dana', 'listener'],
    ['omar', 'listener'],
    ['priya', 'listener', 'private'],
    ['lena', 'podcaster'],
    ['sam', 'listener', 'suspended'],
  ]);
  const names = [...world.people.values()].map(({ username }) => username);
  assert.equal(new Set(names).size, names.length);
  const doesFollow = (followerId: number, followeeId: number) =>
    world.follows.some(
      (follow) =>
        follow.followerId === followerId && follow.followeeId === followeeId && follow.isAccepted,
    );
  assert.ok(doesFollow(known.omar, known.dana));
  assert.ok(!doesFollow(known.dana, known.omar));
});

test('has the shows that are promised', () => {
  const episodeCount = (showId: number) =>
    [...world.episodes.values()].filter((episode) => episode.showId === showId).length;
  const [home, daily, kitchen, quiet, ...others] = [...world.shows.values()];
  const summary = [home, daily, kitchen].map((show) => [show?.title, episodeCount(show?.id ?? 0)]);
  assert.deepEqual(summary, [
    ['The Long Way Home', 120],
    ['Signal Daily', 620],
    ['Deep Kitchen', 8],
  ]);
  assert.equal(home?.hostId, known.lena);
  assert.ok(kitchen?.isIndie);
  assert.deepEqual([quiet?.title, quiet?.isBroken], ['Gone Quiet', true]);
  hasAtLeast(60, others);
  assert.deepEqual(new Set(others.map(({ category }) => category)), new Set(categoryKeys));
});

test('has the groups that are promised', () => {
  const [listeners, bookRoom, ...others] = [...world.groups.values()];
  const you = (group = listeners) => group?.members.find(({ personId }) => personId === known.dana);
  assert.deepEqual([listeners?.name, listeners?.isPrivate], ['Night Listeners', false]);
  assert.ok(you(listeners)?.isAdmin);
  assert.deepEqual([bookRoom?.name, bookRoom?.isPrivate], ['Book Room', true]);
  assert.equal(you(bookRoom), undefined);
  hasAtLeast(12, others);
});

test('has more of everything than fits on a page', () => {
  const page = 20;
  const isYours = ({ personId }: { personId: number }) => personId === known.dana;
  hasAtLeast(
    page + 1,
    world.listens.filter((listen) => isYours(listen) && !listen.isPlayed),
  );
  hasAtLeast(page + 1, world.bookmarks.filter(isYours));
  hasAtLeast(page + 1, world.subscriptions.filter(isYours));
  hasAtLeast(
    page + 1,
    [...world.posts.values()].filter(({ authorId }) => authorId === known.dana),
  );
  for (const period of periods) {
    hasAtLeast(100, world.charts.shows[period]);
    hasAtLeast(100, world.charts.episodes[period]);
  }
  const notifications = [...world.notifications.values()];
  assert.deepEqual(
    new Set(notifications.map(({ kind }) => kind)),
    new Set(Object.keys(notificationKinds)),
  );
  for (const screen of ['main', 'group', 'new_episodes']) {
    hasAtLeast(
      page + 1,
      notifications.filter((notification) => notification.screen === screen),
    );
  }
});

test('cuts mentions down to their places', () => {
  const ids = new Map([
    ['bob', 1],
    ['al', 2],
  ]);
  const cases: [string, string, [number, number][]][] = [
    ['hi @bob there', 'hi  there', [[2, 1]]],
    [
      '@bob and @al',
      ' and ',
      [
        [0, 1],
        [5, 2],
      ],
    ],
    ['see @carl\n@al', 'see @carl\n', [[9, 2]]],
    ['🎧 @bob', '🎧 ', [[2, 1]]],
  ];
  for (const [text, kept, mentions] of cases) {
    assert.deepEqual(
      tag(text, (name) => ids.get(name)),
      {
        text: kept,
        mentions: mentions.map(([position, personId]) => ({ position, personId })),
      },
    );
  }
});
