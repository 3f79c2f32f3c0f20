import { idOf, latestFirst, withIds } from '../collections.ts';
import type { Episode, Item, Like, Listen, Period, Post, Show, World } from './types.ts';
import { canOpen, isEitherBlocked } from './visibility.ts';

/** An episode counts as finished from this fraction of its length. */
const finishedShare = 0.95;

export const isSame = (one: Item | null, other: Item) =>
  one?.kind === other.kind && one.id === other.id;

export const showOfEpisode = ({ shows, episodes }: World, episodeId: number | null) =>
  shows.get(episodes.get(episodeId ?? 0)?.showId ?? 0);

export const showsHostedBy = ({ shows }: World, personId: number): Show[] =>
  [...shows.values()].filter(({ hostId }) => hostId === personId);

/** The shows of a period's chart, the best first. */
export const topShows = ({ shows, charts }: World, period: Period): Show[] =>
  withIds(shows, charts.shows[period].map(idOf));

/** The comments on a post, as far as a person sees their authors. */
export const commentsOn = (world: World, personId: number, postId: number) =>
  [...world.comments.values()].filter(
    (comment) => comment.postId === postId && !isEitherBlocked(world, personId, comment.authorId),
  );

export const likesOf = ({ likes }: World, kind: Like['kind'], id: number) =>
  likes.filter((like) => like.kind === kind && like.id === id);

export const postsBy = ({ posts }: World, personId: number): Post[] =>
  [...posts.values()].filter(({ authorId }) => authorId === personId);

const episodeIdsOf = (items: (Item | null)[]): number[] => [
  ...new Set(items.flatMap((item) => (item?.kind === 'episode' ? item.id : []))),
];

/** The distinct episodes that the posts are about, latest post first. */
export const episodeIdsIn = (posts: Post[]): number[] =>
  episodeIdsOf(latestFirst(posts).map(({ item }) => item));

/** The episodes of the given shows, newest first. */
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

/** A person's listens, most recent first. */
export const listensOf = ({ listens }: World, personId: number): Listen[] =>
  latestFirst(listens.filter((one) => one.personId === personId));

export const unfinishedEpisodeIds = (world: World, personId: number): number[] =>
  listensOf(world, personId)
    .filter(({ isPlayed, isDismissed, episodeId, seconds }) => {
      const length = world.episodes.get(episodeId)?.seconds ?? 0;
      return !isPlayed && !isDismissed && seconds < finishedShare * length;
    })
    .map(({ episodeId }) => episodeId);

/** A person's episode reviews outside groups, latest first. */
export const episodeReviewsBy = (world: World, personId: number): Post[] =>
  latestFirst(postsBy(world, personId)).filter(
    ({ kind, groupId, item }) => kind === 'review' && groupId === null && item?.kind === 'episode',
  );

/** The episodes that a person has finished but not rated. */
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
