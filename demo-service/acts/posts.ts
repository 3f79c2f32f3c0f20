import { type OwnCall, refuse } from '../answers/call.ts';
import { feedItemRecord, reactionsTo } from '../answers/records/posts.ts';
import { memberIds } from '../world/members.ts';
import type { NotificationKind } from '../world/notificationKinds.ts';
import { isSame, postsBy } from '../world/picks.ts';
import { followerIds } from '../world/relations.ts';
import { removePosts } from '../world/removal.ts';
import type { Item, Person, Post, TaggedText } from '../world/types.ts';
import { canSee } from '../world/visibility.ts';
import { newId } from '../world/world.ts';
import { findGroup, isAdmin, isMember } from './groups.ts';
import { aboutItem, notify } from './notifications.ts';

/** The messages that push a post's changes to clients. */
const messageIds = { reactions: 25, written: 27 } as const;

export function findPost({ world, me }: OwnCall, id: number): Post {
  const post = world.posts.get(id);
  return post && canSee(world, me.id, post) ? post : refuse('This post isn’t there any more.');
}

export function ownPost(call: OwnCall, id: number): Post {
  const post = findPost(call, id);
  return post.authorId === call.me.id ? post : refuse('This post isn’t yours.');
}

const readersOf =
  ({ world }: OwnCall, post: Post) =>
  ({ id }: Person) =>
    canSee(world, id, post);

/** Pushes a new or changed post to everybody who can see it. */
function pushPost(call: OwnCall, post: Post) {
  call.sendTo(readersOf(call, post), (me) => ({
    message_id: messageIds.written,
    feed_item: feedItemRecord({ ...call, me }, post),
  }));
}

/** Pushes a post's like and comment counts to everybody who can see it. */
export function pushReactions(call: OwnCall, post: Post) {
  call.sendTo(readersOf(call, post), ({ id }) => ({
    message_id: messageIds.reactions,
    item_id: post.id,
    feed_update: reactionsTo(call.world, id, post),
  }));
}

/** A post's content. */
type Words = Pick<Post, 'text' | 'mentions' | 'stars' | 'tags'>;

export const isWritten = ({ text, mentions }: TaggedText) =>
  text.trim() !== '' || mentions.length > 0;

/** A post without text or stars is a listen; any other is a review. */
const kindOf = (words: Words): Post['kind'] =>
  isWritten(words) || words.stars > 0 ? 'review' : 'listen';

function checkWords(words: Words, item: Item | null) {
  const { stars } = words;
  if (!Number.isInteger(stars) || stars < 0 || stars > 5) refuse('There are 1 to 5 stars.');
  if (!item && !isWritten(words)) refuse('There is nothing to post.');
}

/** Notifies those of `ids` who can see the post. */
function notifyReaders(call: OwnCall, post: Post, ids: number[], kind: NotificationKind) {
  const { id: postId, item, groupId } = post;
  const about = { postId, ...aboutItem(item), ...(groupId && { groupId }) };
  for (const id of new Set(ids)) {
    if (canSee(call.world, id, post)) notify(call, id, kind, about);
  }
}

export const mentionedIn = ({ mentions }: TaggedText) => mentions.map(({ personId }) => personId);

const notifyMentioned = (call: OwnCall, post: Post) =>
  notifyReaders(call, post, mentionedIn(post), 'thought_mention');

function notifyOfPost(call: OwnCall, post: Post) {
  const { world, me } = call;
  const { item, groupId } = post;
  const mentioned = mentionedIn(post);
  const isNew = (id: number) => !mentioned.includes(id);
  notifyMentioned(call, post);
  if (groupId !== null) {
    const ids = memberIds(findGroup(world, groupId));
    notifyReaders(call, post, ids.filter(isNew), 'group_share');
  } else if (item && (post.kind === 'review' || item.kind === 'episode')) {
    const kind = post.kind === 'review' ? 'new_review' : 'follower_listen';
    notifyReaders(call, post, followerIds(world, me.id).filter(isNew), kind);
  }
}

/** The caller's latest post about an item, outside groups. */
const earlierPost = ({ world, me }: OwnCall, item: Item): Post | undefined =>
  postsBy(world, me.id).findLast((one) => one.groupId === null && isSame(one.item, item));

/** Merges stars, tags, a first text and the visibility into an existing post. */
function complete(call: OwnCall, earlier: Post, given: Words, isHidden: boolean): Post {
  const wasListen = earlier.kind === 'listen';
  const { text, mentions, stars, tags } = given;
  if (isWritten(given)) Object.assign(earlier, { text, mentions });
  if (stars > 0) earlier.stars = stars;
  if (tags.length > 0) earlier.tags = tags;
  earlier.kind = kindOf(earlier);
  earlier.isHidden = isHidden;
  if (wasListen && earlier.kind === 'review') notifyOfPost(call, earlier);
  else if (isWritten(given)) notifyMentioned(call, earlier);
  pushPost(call, earlier);
  return earlier;
}

interface Draft extends Pick<Post, 'item' | 'groupId' | 'isHidden'>, Partial<Words> {
  /** The request only sets the post's visibility, so it may reveal a hidden text. */
  isSwitch?: boolean;
}

/**
 * Creates or updates a listen or review. Outside groups, a person has one post per item until they
 * write a second text: stars, a new listen and the visibility are merged into the existing post.
 */
export function post(call: OwnCall, { item, groupId, isHidden, isSwitch, ...words }: Draft): Post {
  const { world, me } = call;
  const { text = '', mentions = [], stars = 0, tags = [] } = words;
  const given: Words = { text, mentions, stars, tags };
  checkWords(given, item);
  if (groupId !== null && !isMember(call, findGroup(world, groupId))) {
    refuse('Only members can post in a group.');
  }

  const earlier = item && groupId === null ? earlierPost(call, item) : undefined;
  if (earlier && !(isWritten(earlier) && isWritten(given))) {
    const staysHidden = earlier.isHidden && isWritten(earlier) && !isSwitch;
    return complete(call, earlier, given, isHidden || staysHidden);
  }
  const written: Post = {
    id: newId(world),
    authorId: me.id,
    kind: kindOf(given),
    item,
    groupId,
    isHidden,
    isPinned: false,
    at: Date.now(),
    ...given,
  };
  world.posts.set(written.id, written);
  notifyOfPost(call, written);
  pushPost(call, written);
  return written;
}

/** Changes the text and stars of one of the caller's posts. */
export function editPost(
  call: OwnCall,
  id: number,
  changes: Pick<Words, 'text' | 'mentions' | 'stars'>,
): Post {
  const edited = ownPost(call, id);
  const words = { ...changes, tags: edited.tags };
  checkWords(words, edited.item);
  Object.assign(edited, words, { kind: kindOf(words) });
  pushPost(call, edited);
  return edited;
}

/** Hides one of the caller's posts from other people, or reveals it. */
export function hidePost(call: OwnCall, id: number, isHidden: boolean): Post {
  const hidden = ownPost(call, id);
  hidden.isHidden = isHidden;
  pushPost(call, hidden);
  return hidden;
}

const isInOwnGroup = (call: OwnCall, { groupId }: Post) =>
  groupId !== null && isAdmin(call, findGroup(call.world, groupId));

/** Pins a post to the top of its group, or unpins it. Admins only. */
export function pinPost(call: OwnCall, id: number, isPinned: boolean): Post {
  const pinned = findPost(call, id);
  if (!isInOwnGroup(call, pinned)) refuse('Only admins pin what is posted in a group.');
  pinned.isPinned = isPinned;
  pushPost(call, pinned);
  return pinned;
}

/** Deletes a post with its comments. Allowed for its author and its group's admins. */
export function deletePost(call: OwnCall, id: number) {
  const deleted = findPost(call, id);
  if (deleted.authorId !== call.me.id && !isInOwnGroup(call, deleted)) {
    refuse('This post isn’t yours.');
  }
  removePosts(call.world, [id]);
}
