import { byId } from '../collections.ts';
import { findHappenings, type Happening } from './happenings.ts';
import {
  type NotificationKind,
  type NotificationPlace,
  notificationKinds,
  type Wording,
} from './notificationKinds.ts';
import { fullName, known } from './people.ts';
import type { Random } from './random.ts';
import { day } from './time.ts';
import type { Moment, Notification, World } from './types.ts';

const firstNotificationId = 40_001;

/** How many notifications to seed for the frequent kinds. Every other kind gets one. */
const frequent: Partial<Record<NotificationKind, number>> = {
  updated_podcast: 46,
  group_share: 16,
  group_join: 11,
  post_liked: 11,
  new_comment: 9,
  follow_alert: 7,
};

/** For each target of a tap, the id to open it with. The other targets need no id. */
const idAt: Partial<Record<NotificationPlace, (happening: Happening) => number | undefined>> = {
  user_profile: ({ senderId }) => senderId,
  feed_post: ({ postId }) => postId,
  comment: ({ commentId }) => commentId,
  group: ({ groupId }) => groupId,
  episode: ({ episodeId }) => episodeId,
  podcast: ({ showId }) => showId,
  playlist: ({ playlistId }) => playlistId,
};

/** Where a tap on the notification leads. For a recommendation, that depends on the item's type. */
function placeOf(kind: NotificationKind, { showId, playlistId }: Happening): NotificationPlace {
  if (kind !== 'recommendation') return notificationKinds[kind].place;
  if (playlistId !== undefined) return 'playlist';
  return showId === undefined ? 'episode' : 'podcast';
}

/** Splits "*Name* did it" into its bold and plain runs. */
const runs = (text: string) =>
  text
    .split('*')
    .map((run, index) => ({ text: run, bold: index % 2 === 1 }))
    .filter((run) => run.text !== '');

/** Builds the notification about an event for one receiver. */
export function writeNotification(
  world: World,
  receiverId: number,
  kind: NotificationKind,
  happening: Happening,
  now: Moment,
): Omit<Notification, 'id'> {
  const { screen } = notificationKinds[kind];
  const { headline, secondLine = '', page }: Wording = notificationKinds[kind];
  const place = placeOf(kind, happening);
  const { at, senderId = 0, groupId = 0, showId = 0, episodeId = 0, playlistId = 0 } = happening;
  const sender = world.people.get(senderId);
  const [show, episode, playlist] = [
    world.shows.get(showId)?.title,
    world.episodes.get(episodeId)?.title,
    world.playlists.get(playlistId)?.title,
  ];
  const words: Record<string, string | undefined> = {
    sender: sender && fullName(sender),
    group: world.groups.get(groupId)?.name,
    item: playlist ?? episode ?? show,
    show,
    episode,
    playlist,
  };
  const fill = (text: string) => text.replace(/\{(\w+)\}/g, (_, slot) => words[slot] ?? '');
  return {
    receiverId,
    kind,
    screen,
    senderId: happening.senderId ?? null,
    groupId: happening.groupId ?? null,
    episodeId: happening.episodeId ?? null,
    title: runs(fill(headline)),
    text: runs(fill(secondLine)),
    quote: happening.quote ?? null,
    place: { kind: place, id: idAt[place]?.(happening) ?? null, title: page ? fill(page) : null },
    isUnread: now - at < day,
    at,
  };
}

/** Dana's notifications: every kind at least once, each about an event in the seeded data. */
export function makeNotifications(world: World, random: Random, now: Moment) {
  const happenings = findHappenings(world, random, now);
  const kinds = Object.keys(notificationKinds) as NotificationKind[];
  const oldestFirst = kinds
    .flatMap((kind) => {
      const possible = happenings[kind] ?? [{ at: random.moment(now - 30 * day, now) }];
      return random
        .sample(possible, frequent[kind] ?? 1)
        .map((happening) => writeNotification(world, known.dana, kind, happening, now));
    })
    .sort((a, b) => a.at - b.at);
  return byId(oldestFirst.map((fields, index) => ({ id: firstNotificationId + index, ...fields })));
}
