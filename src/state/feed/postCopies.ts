import { withoutRows } from '@/core/records/changeRows';
import { feedSlots, postSlot } from '../slots';
import { type FeedListLocation, feedEntries, feeds } from './feeds';
import type { NewFeedSlice } from './newFeedSlice';
import type { FeedItem } from './records';

/**
 * A post can be in several feeds and open on its own page. These functions update all its copies.
 */

export const isPost = (id: number) => (post: FeedItem) => post.feed_item_id === id;

export function isAmong(posts: FeedItem[]) {
  const ids = new Set(posts.map((post) => post.feed_item_id));
  return (post: FeedItem) => ids.has(post.feed_item_id);
}

/** The feeds and single posts that mounted pages show. */
export const openFeeds = (): NewFeedSlice[] =>
  [...Object.values(feedSlots), postSlot]
    .flatMap((slot) => slot.seenByEach())
    .map(({ newFeed }) => newFeed);

/**
 * The episode that a post is about. Undefined for a group post, whose stars apply to that post
 * only.
 */
export function episodeOfPost(id: number): number | undefined {
  const posts = openFeeds().flatMap((slice) => [
    ...feedEntries.flatMap(([, { list }]) => slice[list]),
    ...(slice.singleFeedItemObject ? [slice.singleFeedItemObject] : []),
  ]);
  const post = posts.find(isPost(id));
  return post?.linked_entity_type === 'episode' && post.group_id === null
    ? post.linked_entity_data.episode_id
    : undefined;
}

/** Removes duplicates, keeping the first copy of each post. */
export function withoutDuplicatePosts(posts: readonly FeedItem[]): FeedItem[] {
  const first = new Map<number, FeedItem>();
  for (const post of posts) {
    if (!first.has(post.feed_item_id)) first.set(post.feed_item_id, post);
  }
  return [...first.values()];
}

const changeLists = (
  slice: NewFeedSlice,
  change: (posts: FeedItem[], location: FeedListLocation) => FeedItem[],
): Partial<NewFeedSlice> =>
  Object.fromEntries(
    feedEntries.map(([location, { list }]) => [list, change(slice[list], location)]),
  );

export function changePosts(
  slice: NewFeedSlice,
  isTarget: (post: FeedItem) => boolean,
  changesOf: (post: FeedItem) => Partial<FeedItem>,
): Partial<NewFeedSlice> {
  const changeOne = (post: FeedItem) =>
    isTarget(post) ? ({ ...post, ...changesOf(post) } as FeedItem) : post;
  const changeIn = (posts: FeedItem[]) => (posts.some(isTarget) ? posts.map(changeOne) : posts);

  const { singleFeedItemObject: single } = slice;
  return {
    ...changeLists(slice, changeIn),
    singleFeedItemObject: single && changeOne(single),
  };
}

/** Removes a post from the feeds. Its own page refetches it when that is next visible. */
export const removePost = (slice: NewFeedSlice, id: number): Partial<NewFeedSlice> => ({
  ...changeLists(slice, (posts) => withoutRows(posts, isPost(id))),
  ...(slice.singleFeedItemObject?.feed_item_id === id && { singleFeedItemObject: null }),
});

/** Restores a removed post at its old position, allowing for posts added or removed since. */
function withPostBack(posts: FeedItem[], id: number, before: FeedItem[]): FeedItem[] {
  const position = before.findIndex(isPost(id));
  const post = before[position];
  if (!post) return posts;
  const next = posts.findIndex(isAmong(before.slice(position + 1)));
  const at = next === -1 ? posts.findLastIndex(isAmong(before.slice(0, position))) + 1 : next;
  return withoutDuplicatePosts([...posts.slice(0, at), post, ...posts.slice(at)]);
}

/**
 * Restores a removed post in the feeds that it was taken from. A feed that has been reloaded
 * meanwhile is skipped: it has the post from the server.
 */
export const putPostBack = (
  slice: NewFeedSlice,
  id: number,
  takenFrom: NewFeedSlice[],
): Partial<NewFeedSlice> =>
  changeLists(slice, (posts, location) =>
    takenFrom
      .filter(({ feedVersions }) => feedVersions[location] === slice.feedVersions[location])
      .reduce((now, before) => withPostBack(now, id, before[feeds[location].list]), posts),
  );
