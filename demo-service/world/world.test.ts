import assert from 'node:assert/strict';
import { test } from 'node:test';
import { addShow } from './catalogue.ts';
import { categoryKeys } from './categories.ts';
import { reviewedEpisodeId } from './library.ts';
import { tag } from './mentions.ts';
import { type NotificationKind, notificationKinds } from './notificationKinds.ts';
import { known } from './people.ts';
import { periods } from './types.ts';
import { canSee } from './visibility.ts';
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
  hasAtLeast(2 * page + 1, world.charts.people.podcaster);
  hasAtLeast(100, world.charts.people.listener);
  hasAtLeast(
    2 * page + 1,
    [...world.shows.values()].filter(({ category }) => category === 'comedy'),
  );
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

test('has an episode with more reviews than fit on two pages', () => {
  const reviews = [...world.posts.values()].filter(
    (post) =>
      post.kind === 'review' &&
      post.item?.kind === 'episode' &&
      post.item.id === reviewedEpisodeId &&
      canSee(world, known.dana, post),
  );
  hasAtLeast(41, reviews);
});

test('nobody speaks of what isn’t out yet, or posts a listen that never was', () => {
  const listenedAt = new Map(
    world.listens.map(({ personId, episodeId, at }) => [`${personId} ${episodeId}`, at]),
  );
  for (const { episodeId, at } of world.listens) {
    assert.ok(at >= (world.episodes.get(episodeId)?.publishedAt ?? now));
  }
  for (const { authorId, kind, item, at } of world.posts.values()) {
    assert.ok(at <= now);
    if (item?.kind !== 'episode') continue;
    const listened = listenedAt.get(`${authorId} ${item.id}`) ?? now;
    assert.ok(kind === 'listen' ? at === listened : at >= listened);
  }
});

test('only those write and like who can read the post', () => {
  const canReach = (personId: number, postId: number) => {
    const { authorId, groupId, isHidden } = world.posts.get(postId) ?? assert.fail();
    const { isPrivate, members } = world.groups.get(groupId ?? 0) ?? {};
    const isOutside = isPrivate && !members?.some((member) => member.personId === personId);
    return personId === authorId || !(isHidden || isOutside);
  };
  for (const { authorId, postId } of world.comments.values()) assert.ok(canReach(authorId, postId));
  for (const { personId, kind, id } of world.likes) {
    assert.ok(kind !== 'post' || canReach(personId, id));
  }
});

test('notifies you of nothing that didn’t happen', () => {
  type Told = { sender: number; group: number; id: number };
  const { posts, comments, groups, likes, follows } = world;
  const isYours = (postId: number) => posts.get(postId)?.authorId === known.dana;
  const confirm: Partial<Record<NotificationKind, (told: Told) => boolean | undefined>> = {
    follow_alert: ({ sender }) =>
      follows.some((one) => one.followerId === sender && one.followeeId === known.dana),
    post_liked: ({ sender, id }) =>
      isYours(id) &&
      likes.some((like) => like.kind === 'post' && like.id === id && like.personId === sender),
    new_comment: ({ sender, id }) =>
      isYours(id) &&
      [...comments.values()].some(({ postId, authorId }) => postId === id && authorId === sender),
    new_review: ({ sender, id }) => posts.get(id)?.authorId === sender,
    comment_mention: ({ sender, id }) =>
      comments.get(id)?.authorId === sender &&
      comments.get(id)?.mentions.some(({ personId }) => personId === known.dana),
    group_share: ({ sender, group, id }) =>
      posts.get(id)?.authorId === sender && posts.get(id)?.groupId === group,
    group_join: ({ sender, group }) =>
      groups.get(group)?.members.some(({ personId }) => personId === sender),
    group_join_request: ({ sender, group }) => groups.get(group)?.requestIds.includes(sender),
  };
  for (const { kind, senderId, groupId, place, title } of world.notifications.values()) {
    const told = { sender: senderId ?? 0, group: groupId ?? 0, id: place.id ?? 0 };
    assert.ok(confirm[kind]?.(told) ?? true, kind);
    assert.doesNotMatch(title.map(({ text }) => text).join(''), /undefined|^ | {2}/);
  }
});

test('takes a show of the directory into the catalogue once', () => {
  const mine = makeWorld(now);
  const { directoryId = 0, title } = mine.directory[0] ?? {};
  const show = addShow(mine, directoryId);
  assert.equal(show?.title, title);
  assert.equal(mine.shows.get(show?.id ?? 0), show);
  hasAtLeast(
    12,
    [...mine.episodes.values()].filter(({ showId }) => showId === show?.id),
  );
  assert.equal(addShow(mine, directoryId), show);
  assert.equal(addShow(mine, 1), undefined);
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
