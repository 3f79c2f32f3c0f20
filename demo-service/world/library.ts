import { byId, idOf } from '../collections.ts';
import { danaFolloweeIds, known } from './people.ts';
import type { Random } from './random.ts';
import { playlistTexts, recommendationTexts } from './texts.ts';
import { day } from './time.ts';
import type {
  Bookmark,
  Item,
  ItemKind,
  Listen,
  Moment,
  Playlist,
  Recommendation,
  Subscription,
  World,
} from './types.ts';

const firstPlaylistId = 501;
const firstRecommendationId = 801;
/** The first lists are Dana's, the next are featured, and the rest belong to random people. */
const playlistCounts = { yours: 12, featured: 18, others: 30 };

const itemsOf = (kind: ItemKind, records: { id: number }[]): Item[] =>
  records.map(({ id }) => ({ kind, id }));

export const workingShows = ({ shows }: World) =>
  [...shows.values()].filter(({ isBroken }) => !isBroken);

/** The episodes that seeded listens and posts choose from: the six newest of each working show. */
export function recentEpisodes({ shows, episodes }: World) {
  const counts = new Map<number, number>();
  return [...episodes.values()].filter(({ showId }) => {
    const count = (counts.get(showId) ?? 0) + 1;
    counts.set(showId, count);
    return count <= 6 && !shows.get(showId)?.isBroken;
  });
}

/** The fourth newest of "The Long Way Home", which has more reviews than fit on two pages. */
export const reviewedEpisodeId = 1004;

/** Dana has 30 unfinished episodes and 45 finished ones. */
export function makeListens(world: World, random: Random, now: Moment): Listen[] {
  const isReviewed = ({ id }: { id: number }) => id === reviewedEpisodeId;
  const episodes = recentEpisodes(world);
  const reviewed = episodes.filter(isReviewed);
  const others = episodes.filter((episode) => !isReviewed(episode));
  const blocked = world.blocks.map(({ blockedId }) => blockedId);

  return [...world.people.values()].flatMap(({ id: personId, isPrivate }) => {
    const isYou = personId === known.dana;
    const isReviewer = personId > known.sam && !isPrivate && !blocked.includes(personId);
    const heard = random.sample(others, isYou ? 75 : random.whole(20, 80));
    return [...heard, ...(isReviewer ? reviewed : [])].map((episode, index) => {
      const isPlayed = isYou ? index >= 30 : isReviewed(episode) || random.chance(0.7);
      return {
        personId,
        episodeId: episode.id,
        seconds: isPlayed
          ? episode.seconds
          : Math.floor(episode.seconds * (0.05 + 0.8 * random.fraction())),
        isPlayed,
        at: random.moment(Math.max(episode.publishedAt, now - 60 * day), now),
      };
    });
  });
}

/** Dana subscribes to "The Long Way Home", "Signal Daily", "Gone Quiet" and 24 more. */
export function makeSubscriptions(world: World, random: Random, now: Moment): Subscription[] {
  const [longWayHome, signalDaily, , ...rest] = workingShows(world).map(idOf);
  const broken = [...world.shows.values()].filter(({ isBroken }) => isBroken);
  return [...world.people.keys()].flatMap((personId) => {
    const own =
      personId === known.dana
        ? [longWayHome, signalDaily, ...random.sample(rest, 24), ...broken.map(idOf)]
        : random.sample([longWayHome, signalDaily, ...rest], random.whole(3, 20));
    return own
      .filter((showId) => showId !== undefined)
      .map((showId, age) => ({ personId, showId, at: now - (age + 1) * 3 * day }));
  });
}

export function makePlaylists(world: World, random: Random, now: Moment) {
  const episodes = recentEpisodes(world);
  const shows = workingShows(world);
  const people = [...world.people.keys()].filter((id) => id !== known.sam);
  const { yours, featured, others } = playlistCounts;

  const playlists = Array.from({ length: yours + featured + others }, (_, index): Playlist => {
    const [title, description] = playlistTexts[index % playlistTexts.length] ?? ['', ''];
    const volume = Math.floor(index / playlistTexts.length) + 1;
    const items: Item[] = [
      ...itemsOf('episode', random.sample(episodes, random.whole(3, 14))),
      ...itemsOf('podcast', random.sample(shows, random.whole(0, 3))),
    ];
    return {
      id: firstPlaylistId + index,
      ownerId: index < yours ? known.dana : random.pick(people),
      title: volume === 1 ? title : `${title}, part ${volume}`,
      description,
      isPublic: index >= yours || index % 4 !== 3,
      isFeatured: index >= yours && index < yours + featured,
      items: random.shuffle(items),
      createdAt: now - (index + 1) * 2 * day,
    };
  });
  return byId(playlists);
}

/** Dana has 30 bookmarks: episodes, shows and lists. */
export function makeBookmarks(world: World, random: Random, now: Moment): Bookmark[] {
  const episodes = recentEpisodes(world);
  const shows = workingShows(world);
  const publicLists = [...world.playlists.values()].filter(({ isPublic }) => isPublic);
  return [...world.people.keys()].flatMap((personId) => {
    const size = personId === known.dana ? 5 : random.whole(0, 2);
    const items: Item[] = [
      ...itemsOf('episode', random.sample(episodes, size * 4)),
      ...itemsOf('podcast', random.sample(shows, size)),
      ...itemsOf('playlist', random.sample(publicLists, size)),
    ];
    return random
      .shuffle(items)
      .map((item, age) => ({ personId, item, at: now - (age + 1) * day }));
  });
}

/** The recommendations that Dana has received from people she follows. */
export function makeRecommendations(world: World, random: Random, now: Moment) {
  const senders = danaFolloweeIds(world);
  const items: Item[] = [
    ...itemsOf('episode', random.sample(recentEpisodes(world), 12)),
    ...itemsOf('podcast', random.sample(workingShows(world), 4)),
    ...itemsOf('playlist', random.sample(world.playlists.values(), 2)),
  ];
  const recommendations = random.shuffle(items).map(
    (item, age): Recommendation => ({
      id: firstRecommendationId + age,
      senderId: random.pick(senders),
      receiverId: known.dana,
      item,
      text: random.pick(recommendationTexts),
      at: now - (age + 1) * day,
    }),
  );
  return byId(recommendations);
}
