import { idOf, latestFirst, withIds } from '../../collections.ts';
import { isSame } from '../../world/picks.ts';
import { relationTo } from '../../world/relations.ts';
import type { Item, Person, Post } from '../../world/types.ts';
import { canSee } from '../../world/visibility.ts';
import type { OwnCall } from '../call.ts';
import { pictureUrl } from '../records.ts';

const picturesInSummary = 3;

/**
 * The listens and reviews of an item that the caller can see, latest first, without group posts.
 * For a show, this includes the posts about its episodes.
 */
export function postsAbout({ world, me }: OwnCall, subject: Item): Post[] {
  const isOfTheShow = (item: Item | null) =>
    subject.kind === 'podcast' &&
    item?.kind === 'episode' &&
    world.episodes.get(item.id)?.showId === subject.id;
  const isAbout = ({ item }: Post) => isSame(item, subject) || isOfTheShow(item);
  return latestFirst(
    [...world.posts.values()].filter(
      (post) => post.groupId === null && isAbout(post) && canSee(world, me.id, post),
    ),
  );
}

const listenersOf = ({ world }: OwnCall, posts: Post[]): Person[] =>
  withIds(world.people, [...new Set(posts.map(({ authorId }) => authorId))]);

/**
 * The average and count of the ratings. `posts` must be latest first: if a person rated an item
 * twice, only the later rating counts.
 */
export function ratingOf(posts: Post[]) {
  const ratings = Map.groupBy(
    posts.filter((post) => post.stars > 0),
    ({ authorId, item }) => [authorId, item?.kind, item?.id].join(),
  );
  const stars = [...ratings.values()].flatMap(([latest]) => latest?.stars ?? []);
  const sum = stars.reduce((total, count) => total + count, 0);
  return {
    average: stars.length > 0 ? Math.round((10 * sum) / stars.length) / 10 : 0,
    count: stars.length,
  };
}

const isFollowed = ({ world, me }: OwnCall, personId: number) =>
  relationTo(world, me.id, personId) === 'following';

/** The listeners in websocket records, split into followees, followers and others. */
export function friendListenData(call: OwnCall, posts: Post[]) {
  const { world, me } = call;
  const listeners = listenersOf(call, posts).map(idOf);
  const followees = listeners.filter((id) => isFollowed(call, id));
  const others = listeners.filter((id) => id !== me.id && !followees.includes(id));
  const followers = others.filter((id) => relationTo(world, id, me.id) === 'following');
  return {
    listen_count: listeners.length,
    listened_users: listeners,
    is_friends: followees.length > 0,
    followee_feed_item_ids: posts.filter(({ authorId }) => followees.includes(authorId)).map(idOf),
    follower_user_ids: followers,
    other_user_ids: others.filter((id) => !followers.includes(id)),
  };
}

/** The listeners in v2 records: their count and a few profile pictures. */
export function listenSummary(call: OwnCall, posts: Post[]) {
  const listeners = listenersOf(call, posts);
  return {
    friend_listen_data: { has_friend_in_listens: listeners.some(({ id }) => isFollowed(call, id)) },
    summary_listen_data: {
      display_listen_count: listeners.length,
      listened_user_images: listeners
        .slice(0, picturesInSummary)
        .map(({ picture }) => pictureUrl(call, picture)),
    },
  };
}
