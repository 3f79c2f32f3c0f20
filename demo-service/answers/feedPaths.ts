/*
 * Serves the REST paths of the social feed: reading posts, writing and changing them, likes and
 * bookmarks. A handler reads the request's fields, leaves the lookup or the change to the
 * functions in `acts/`, and turns what they return into JSON with the record writers. For a feed,
 * the sent location picks an entry of `feeds`, whose result tells `postsOf` which posts to
 * collect; these are paged and then written. The handlers hold no state of their own; what lasts
 * is in `call.world` and `call.me`.
 */
import { findReadableGroup } from '../acts/groups.ts';
import { bookmark, findItem } from '../acts/library.ts';
import { findPeople, findPerson } from '../acts/people.ts';
import {
  deletePost,
  editPost,
  findPost,
  hidePost,
  likePost,
  likerIds,
  ownPost,
  post,
} from '../acts/posts.ts';
import { type Feed, postsOf } from '../world/feeds.ts';
import type { ItemKind } from '../world/types.ts';
import {
  flagOf,
  mentionsOf,
  numberOf,
  type OwnCall,
  type Paths,
  pageOf,
  refuse,
  tagsOf,
  textOf,
} from './call.ts';
import { listedPerson, taggedUsers } from './records/people.ts';
import { feedPost } from './records/posts.ts';
import { topOfFeedStats } from './records/topOfFeed.ts';

const done = { success: true };

/**
 * Keyed by the `feedLocation` that clients send. The values are functions, so that a person or
 * group is looked up, and possibly refused, only when its feed is the one requested.
 */
const feeds: Record<string, (call: OwnCall) => Feed> = {
  feed_everyone: () => ({ of: 'everybody' }),
  feed_following: () => ({ of: 'followees' }),
  feed_groups: () => ({ of: 'groups' }),
  profile_feed: ({ me }) => ({ of: 'person', id: me.id }),
  particular_user: (call) => ({
    of: 'person',
    id: findPerson(call, numberOf(call, 'vieweeId')).id,
  }),
  particular_group: (call) => ({
    of: 'group',
    id: findReadableGroup(call, numberOf(call, 'groupId')).id,
  }),
};

/** What a post is about; one of text alone says "None", or nothing at all. */
function linkedItem(call: OwnCall) {
  // The kind is tested before the id is read, so a post of text alone needs no `linked_entity_id`.
  const kind = textOf(call, 'linked_entity_type');
  return kind === '' || kind === 'None'
    ? null
    : findItem(call, kind, numberOf(call, 'linked_entity_id'));
}

/** Posts what was sent, in a group when one is named. */
export function postSent(call: OwnCall) {
  // NaN is falsy, so a missing or unreadable number of stars becomes 0, which stands for a post
  // without a rating.
  const stars = numberOf(call, 'review_stars') || 0;
  const { id } = post(call, {
    item: linkedItem(call),
    groupId: textOf(call, 'group_id') === '' ? null : numberOf(call, 'group_id'),
    isHidden: flagOf(call, 'is_hidden'),
    text: textOf(call, 'review_text'),
    mentions: mentionsOf(call, 'tagged_users'),
    stars,
    tags: tagsOf(call, 'tags'),
  });
  // One episode less waits for its stars.
  if (stars > 0) call.tell(call.me.id, topOfFeedStats(call));
  // Answers with the id alone; the client has to fetch the post to see it as a feed record.
  return { success: true, feed_item_id: id };
}

/**
 * Takes the kind first, so that one function makes the handlers for both kinds. The kind also
 * names the id field: 'episode' reads `episode_id`, and 'playlist' reads `playlist_id`.
 */
const bookmarkSent = (kind: ItemKind) => (call: OwnCall) => {
  const item = findItem(call, kind, numberOf(call, `${kind}_id`));
  // Reports the state that `bookmark` returns, not the flag that was sent.
  return { is_bookmarked: bookmark(call, item, flagOf(call, 'is_bookmarked')) };
};

export const feedPaths = {
  'v2/feed/get-feed-items': {
    method: 'GET',
    answer(call) {
      const location = textOf(call, 'feedLocation');
      // The location comes from the client. Without `hasOwn`, a name such as "toString" would find
      // a function that every object inherits, and call it as a feed. An unknown location becomes
      // undefined and ends in the refusal below.
      const feedAt = Object.hasOwn(feeds, location) ? feeds[location] : undefined;
      const feed = feedAt?.(call) ?? refuse('There is no such feed.');
      const posts = postsOf(call.world, call.me.id, feed);
      // Pages before writing, so that records are built just for the posts that are sent.
      return pageOf(call, posts).map((one) => feedPost(call, one));
    },
  },
  'v2/feed/get-single-post': {
    method: 'GET',
    answer: (call) => feedPost(call, findPost(call, numberOf(call, 'feed_id'))),
  },
  /** Clients that like a post put their own person above the others. */
  'v2/feed/get-feed-likes-users': {
    method: 'GET',
    answer(call) {
      const { id } = findPost(call, numberOf(call, 'feedItemId'));
      // Compares objects, not ids, so this works as long as `findPeople` returns the very object
      // that `me` is. A copy would put the caller back into the list.
      const others = findPeople(call, likerIds(call, id)).filter((person) => person !== call.me);
      // Written once and then split by `is_following`, so each person is in `all` and in exactly
      // one of the other two lists.
      const all = others.map((person) => listedPerson(call, person));
      return {
        following: all.filter(({ is_following }) => is_following),
        not_following: all.filter(({ is_following }) => !is_following),
        all,
      };
    },
  },

  'v2/feed/create-feed-item': { method: 'POST', answer: postSent },
  /** Some clients change the words alone, and send no stars. */
  'v2/feed/edit-post': {
    method: 'POST',
    answer(call) {
      // Resolves the caller's own post first, because its present stars are needed as the fallback
      // for the edit.
      const { id, stars } = ownPost(call, numberOf(call, 'feed_item_id'));
      // An absent rating differs from a rating of 0. A post with 4 stars keeps them if
      // `review_stars` is empty, while a sent "0" replaces them with 0. That is why the text is
      // compared, and not the number's truthiness.
      const edited = editPost(call, id, {
        text: textOf(call, 'review_text'),
        mentions: mentionsOf(call, 'tagged_people'),
        stars: textOf(call, 'review_stars') === '' ? stars : numberOf(call, 'review_stars'),
      });
      return {
        feed_item_id: id,
        review_text: edited.text,
        review_stars: edited.stars,
        tagged_users: taggedUsers(call.world, edited),
      };
    },
  },
  'v2/feed/delete-feed-item': {
    method: 'POST',
    answer(call) {
      deletePost(call, numberOf(call, 'feed_item_id'));
      return done;
    },
  },
  'v2/feed/set-feed-item-privacy': {
    method: 'POST',
    answer(call) {
      const id = numberOf(call, 'feed_item_id');
      // The request says `is_private` and the response `is_hidden`; both mean the same flag, read
      // back from the changed post.
      return { is_hidden: hidePost(call, id, flagOf(call, 'is_private')).isHidden };
    },
  },
  'v2/feed/like-feed-item': {
    method: 'POST',
    answer(call) {
      const id = numberOf(call, 'feed_item_id');
      // `likePost` returns the count after the change, so the client can show it without another
      // request.
      const { liked, like_count } = likePost(call, id, flagOf(call, 'like_status'));
      return { is_liked: liked, number_of_likes: like_count };
    },
  },
  'v2/feed/bookmark-episode': { method: 'POST', answer: bookmarkSent('episode') },
  'v2/feed/bookmark-playlist': { method: 'POST', answer: bookmarkSent('playlist') },
} as const satisfies Paths;
