import {
  type NotificationKind,
  type NotificationPlace,
  notificationKinds,
} from './notificationKinds.ts';
import { known } from './people.ts';
import type { Random } from './random.ts';
import type { Moment, Notification, World } from './types.ts';

const hour = 60 * 60 * 1000;
const day = 24 * hour;
const firstNotificationId = 40_001;

/** How many there are at the start, of those kinds that a person gets again and again. */
const frequent = {
  updated_podcast: 45,
  group_share: 15,
  group_join: 10,
  post_liked: 10,
  new_comment: 8,
  follow_alert: 6,
} as const satisfies Partial<Record<NotificationKind, number>>;

/** Splits "*Name* did it" into its bold and plain runs. */
const runs = (text: string) =>
  text
    .split('*')
    .map((run, index) => ({ text: run, bold: index % 2 === 1 }))
    .filter((run) => run.text !== '');

/** Your notifications: every kind at least once, over the last month. */
export function makeNotifications(world: World, random: Random, now: Moment) {
  const senders = [...world.people.values()].filter(({ id }) => id > known.sam);
  const episodes = [...world.episodes.values()].filter(
    ({ publishedAt }) => now - publishedAt < 30 * day,
  );
  const groups = [...world.groups.values()].filter(({ members }) =>
    members.some(({ personId }) => personId === known.dana),
  );
  const posts = [...world.posts.values()];

  const notification = (kind: NotificationKind): Omit<Notification, 'id'> => {
    const { screen, place, says } = notificationKinds[kind];
    const sender = random.pick(senders);
    const episode = random.pick(episodes);
    const group = random.pick(groups);
    const show = world.shows.get(episode.showId);
    const playlist = random.pick(
      [...world.playlists.values()].filter(({ isFeatured }) => isFeatured),
    );
    const post = random.pick(
      posts.filter(({ authorId, groupId }) =>
        kind === 'group_share' ? groupId === group.id : authorId === known.dana && groupId === null,
      ),
    );
    const comment = random.pick([...world.comments.values()]);
    const ids: Partial<Record<NotificationPlace, number>> = {
      user_profile: sender.id,
      feed_post: post.id,
      comment: comment.id,
      group: group.id,
      episode: episode.id,
      podcast: episode.showId,
      playlist: playlist.id,
    };
    const words: Record<string, string | undefined> = {
      sender: `${sender.firstName} ${sender.lastName}`,
      episode: episode.title,
      show: show?.title,
      group: group.name,
      playlist: playlist.title,
    };
    const age = Math.floor(30 * day * random.fraction() ** 3);
    return {
      receiverId: known.dana,
      kind,
      screen,
      senderId: says.includes('{sender}') ? sender.id : null,
      groupId: screen === 'group' ? group.id : null,
      episodeId: place === 'episode' ? episode.id : null,
      title: runs(says.replace(/\{(\w+)\}/g, (_, slot) => words[slot] ?? '')),
      text: [],
      quote: kind === 'recommendation' ? 'You have to hear this one!' : null,
      place: { kind: place, id: ids[place] ?? null, title: null },
      isUnread: age < day,
      at: now - age,
    };
  };

  const kinds = Object.keys(notificationKinds) as NotificationKind[];
  const again = Object.entries(frequent).flatMap(([kind, count]) =>
    Array.from({ length: count }, () => kind as NotificationKind),
  );
  const oldestFirst = [...kinds, ...again].map(notification).sort((a, b) => a.at - b.at);
  return new Map(
    oldestFirst.map((fields, index): [number, Notification] => {
      const id = firstNotificationId + index;
      return [id, { id, ...fields }];
    }),
  );
}
