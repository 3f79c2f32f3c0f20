import {
  type NotificationKind,
  type NotificationPlace,
  notificationKinds,
} from './notificationKinds.ts';
import { known } from './people.ts';
import type { Random } from './random.ts';
import type { Group, Moment, Notification, World } from './types.ts';

const day = 24 * 60 * 60 * 1000;
const firstNotificationId = 40_001;

/** How many more there are at the start of those kinds that a person gets again and again. */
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

/** Who and what your notifications can be about, so that they agree with the rest of the world. */
function findSubjects(world: World, random: Random, now: Moment) {
  const followers = (accepted: boolean) =>
    world.follows
      .filter(({ followeeId, isAccepted }) => followeeId === known.dana && isAccepted === accepted)
      .map(({ followerId }) => followerId);
  const groups = [...world.groups.values()];
  const isYours = ({ members }: Group) => members.some(({ personId }) => personId === known.dana);
  const yourShows = new Set(
    world.subscriptions
      .filter(
        ({ personId, showId }) => personId === known.dana && !world.shows.get(showId)?.isBroken,
      )
      .map(({ showId }) => showId),
  );
  return {
    followers: followers(true),
    requesters: followers(false),
    groups: groups.filter(isYours),
    invitations: groups.filter(({ invitedIds }) => invitedIds.includes(known.dana)),
    requestedGroups: groups.filter((group) => isYours(group) && group.requestIds.length > 0),
    newEpisodes: random.shuffle(
      [...world.episodes.values()].filter(
        ({ showId, publishedAt }) => yourShows.has(showId) && now - publishedAt < 30 * day,
      ),
    ),
    posts: [...world.posts.values()],
    comments: [...world.comments.values()].filter(({ mentions }) =>
      mentions.some(({ personId }) => personId === known.dana),
    ),
    playlists: [...world.playlists.values()].filter(({ isFeatured }) => isFeatured),
  };
}

/** Your notifications: every kind at least once, over the last month. */
export function makeNotifications(world: World, random: Random, now: Moment) {
  const subjects = findSubjects(world, random, now);

  const notification = (kind: NotificationKind): Omit<Notification, 'id'> => {
    const { screen, place, says } = notificationKinds[kind];
    const isNewEpisode = kind === 'updated_podcast';
    const episode =
      (isNewEpisode && subjects.newEpisodes.pop()) || random.pick(subjects.newEpisodes);
    const groups: Partial<Record<NotificationKind, Group[]>> = {
      group_invitation: subjects.invitations,
      group_join_request: subjects.requestedGroups,
    };
    const group = random.pick(groups[kind] ?? subjects.groups);
    const members = group.members.map(({ personId }) => personId);
    const senderIds: Partial<Record<NotificationKind, number[]>> = {
      follow_request: subjects.requesters,
      group_join_request: group.requestIds,
    };
    const others = (screen === 'group' ? members : subjects.followers).filter(
      (id) => id !== known.dana,
    );
    const sender = world.people.get(random.pick(senderIds[kind] ?? others));
    const post = random.pick(
      subjects.posts.filter(({ authorId, groupId }) =>
        kind === 'group_share' ? groupId === group.id : authorId === known.dana && groupId === null,
      ),
    );
    const playlist = random.pick(subjects.playlists);

    const ids: Partial<Record<NotificationPlace, number>> = {
      user_profile: sender?.id,
      feed_post: post.id,
      comment: random.pick(subjects.comments).id,
      group: group.id,
      episode: episode.id,
      podcast: episode.showId,
      playlist: playlist.id,
    };
    const words: Record<string, string | undefined> = {
      sender: `${sender?.firstName} ${sender?.lastName}`,
      episode: episode.title,
      show: world.shows.get(episode.showId)?.title,
      group: group.name,
      playlist: playlist.title,
    };
    const at = isNewEpisode
      ? episode.publishedAt
      : now - Math.floor(30 * day * random.fraction() ** 3);
    return {
      receiverId: known.dana,
      kind,
      screen,
      senderId: says.includes('{sender}') ? (sender?.id ?? null) : null,
      groupId: screen === 'group' ? group.id : null,
      episodeId: place === 'episode' ? episode.id : null,
      title: runs(says.replace(/\{(\w+)\}/g, (_, slot) => words[slot] ?? '')),
      text: [],
      quote: kind === 'recommendation' ? 'You have to hear this one!' : null,
      place: { kind: place, id: ids[place] ?? null, title: null },
      isUnread: now - at < day,
      at,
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
