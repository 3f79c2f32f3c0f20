import { idOf, latestFirst, withIds } from '../../collections.ts';
import { isSame } from '../../world/picks.ts';
import { relationTo } from '../../world/relations.ts';
import type { Item, Person, Post } from '../../world/types.ts';
import { canSee } from '../../world/visibility.ts';
import type { OwnCall } from '../call.ts';
import { pictureAddress } from '../records.ts';

const picturesInSummary = 3;

/**
 * What people listened to and said about something, latest first, as far as you may see it. What they said
 * in a group stays there. Posts about a show's episodes are about the show, too.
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

/** Of posts that come latest first. Whoever rated one thing twice counts with the later stars. */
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

/** The listeners as the websocket's records have them: by how you know them. */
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

/** The listeners as the newer paths have them: how many, and a few faces. */
export function listenSummary(call: OwnCall, posts: Post[]) {
  const listeners = listenersOf(call, posts);
  return {
    friend_listen_data: { has_friend_in_listens: listeners.some(({ id }) => isFollowed(call, id)) },
    summary_listen_data: {
      display_listen_count: listeners.length,
      listened_user_images: listeners
        .slice(0, picturesInSummary)
        .map(({ picture }) => pictureAddress(call, picture)),
    },
  };
}
