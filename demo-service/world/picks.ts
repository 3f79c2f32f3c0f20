import type { Episode, Item, Listen, Post, World } from './types.ts';
import { canOpen } from './visibility.ts';

/** From this share of its length on, an episode counts as heard to the end. */
const finishedShare = 0.95;

/** What happened, the latest first. Of what happened at once, that is what was added last. */
export const latestFirst = <Happening extends { at: number }>(happenings: Iterable<Happening>) =>
  [...happenings].reverse().sort((a, b) => b.at - a.at);

const episodeIdsOf = (items: (Item | null)[]): number[] => [
  ...new Set(items.flatMap((item) => (item?.kind === 'episode' ? item.id : []))),
];

/** The episodes that some posts are about, that of the latest post first. */
export const episodeIdsIn = (posts: Post[]): number[] =>
  episodeIdsOf(latestFirst(posts).map(({ item }) => item));

/** The episodes of some shows, newest first. */
export const episodesOf = ({ episodes }: World, ...showIds: number[]): Episode[] =>
  [...episodes.values()]
    .filter(({ showId }) => showIds.includes(showId))
    .sort((a, b) => b.publishedAt - a.publishedAt);

export const subscribedShowIds = ({ subscriptions }: World, personId: number): number[] =>
  latestFirst(subscriptions.filter((one) => one.personId === personId)).map(({ showId }) => showId);

export const bookmarkedItems = (world: World, personId: number): Item[] =>
  latestFirst(world.bookmarks.filter((one) => one.personId === personId))
    .map(({ item }) => item)
    .filter((item) => canOpen(world, personId, item));

/** What somebody listened to, the last heard first. */
export const listensOf = ({ listens }: World, personId: number): Listen[] =>
  latestFirst(listens.filter((one) => one.personId === personId));

export const unfinishedEpisodeIds = (world: World, personId: number): number[] =>
  listensOf(world, personId)
    .filter(({ isPlayed, isPutAside, episodeId, seconds }) => {
      const length = world.episodes.get(episodeId)?.seconds ?? 0;
      return !isPlayed && !isPutAside && seconds < finishedShare * length;
    })
    .map(({ episodeId }) => episodeId);

/** Somebody's reviews of episodes outside of groups, latest first. */
export const episodeReviewsBy = ({ posts }: World, personId: number): Post[] =>
  latestFirst(posts.values()).filter(
    ({ authorId, kind, groupId, item }) =>
      authorId === personId && kind === 'review' && groupId === null && item?.kind === 'episode',
  );

/** What somebody heard to the end and gave no stars yet. */
export function episodeIdsToRate(world: World, personId: number): number[] {
  const rated = episodeReviewsBy(world, personId).filter(({ stars }) => stars > 0);
  const ratedIds = new Set(episodeIdsIn(rated));
  return listensOf(world, personId)
    .filter(({ isPlayed, episodeId }) => isPlayed && !ratedIds.has(episodeId))
    .map(({ episodeId }) => episodeId);
}

/** The episodes of the featured lists. */
export const editorsPicks = ({ playlists }: World): number[] =>
  episodeIdsOf(
    [...playlists.values()].flatMap(({ isFeatured, items }) => (isFeatured ? items : [])),
  );

/** The episodes whose posts verified people like, the latest post first. */
export function likedByInfluencers({ people, posts, likes }: World): number[] {
  const liked = likes
    .filter(({ kind, personId }) => kind === 'post' && people.get(personId)?.isVerified)
    .flatMap(({ id }) => posts.get(id) ?? []);
  return episodeIdsIn(liked);
}
