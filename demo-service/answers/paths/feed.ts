import type { FeedKind } from '../../acts/feeds.ts';
import { postsInFeed } from '../../acts/feeds.ts';
import { bookmark, findItem } from '../../acts/library.ts';
import { likePost, likerIds } from '../../acts/likes.ts';
import { findPeople } from '../../acts/people.ts';
import { deletePost, editPost, findPost, hidePost, ownPost, post } from '../../acts/posts.ts';
import { entryOf } from '../../collections.ts';
import type { ItemKind } from '../../world/types.ts';
import {
  booleanOf,
  mentionsOf,
  numberOf,
  type OwnCall,
  type Paths,
  tagsOf,
  textOf,
} from '../call.ts';
import { actionHandler, pageOf } from '../forms.ts';
import { listedPerson, taggedUsers } from '../records/people.ts';
import { feedPost } from '../records/posts.ts';
import { topOfFeedStats } from '../records/topOfFeed.ts';

const feeds: Record<string, FeedKind> = {
  feed_everyone: 'everybody',
  feed_following: 'followees',
  feed_groups: 'groups',
  profile_feed: 'own',
  particular_user: 'person',
  particular_group: 'group',
};

/** The item that a post is about. A text-only post sends the type "None", or no type. */
function linkedItem(call: OwnCall) {
  const kind = textOf(call, 'linked_entity_type');
  return kind === '' || kind === 'None'
    ? null
    : findItem(call, kind, numberOf(call, 'linked_entity_id'));
}

/** Creates or updates a post from the request, in a group if `group_id` is sent. */
export function postSent(call: OwnCall) {
  const stars = numberOf(call, 'review_stars') || 0;
  const { id } = post(call, {
    item: linkedItem(call),
    groupId: textOf(call, 'group_id') === '' ? null : numberOf(call, 'group_id'),
    isHidden: booleanOf(call, 'is_hidden'),
    // The player's switch omits both fields; a listen or an empty post sends both, null or empty.
    isSwitch: !('review_text' in call.fields || 'review_stars' in call.fields),
    text: textOf(call, 'review_text'),
    mentions: mentionsOf(call, 'tagged_users'),
    stars,
    tags: tagsOf(call, 'tags'),
  });
  // A rating lowers the count of episodes to review at the top of the feed.
  if (stars > 0) call.sendTo(call.me.id, topOfFeedStats(call));
  return { success: true, feed_item_id: id };
}

const bookmarkSent = (kind: ItemKind) => (call: OwnCall) => {
  const item = findItem(call, kind, numberOf(call, `${kind}_id`));
  return { is_bookmarked: bookmark(call, item, booleanOf(call, 'is_bookmarked')) };
};

export const feedPaths = {
  'v2/feed/get-feed-items': {
    method: 'GET',
    answer(call) {
      const named = { personId: numberOf(call, 'vieweeId'), groupId: numberOf(call, 'groupId') };
      const posts = postsInFeed(call, entryOf(feeds, textOf(call, 'feedLocation')), named);
      return pageOf(call, posts).map((one) => feedPost(call, one));
    },
  },
  'v2/feed/get-single-post': {
    method: 'GET',
    answer: (call) => feedPost(call, findPost(call, numberOf(call, 'feed_id'))),
  },
  /** Leaves the caller out: clients add their own user at the top if they like the post. */
  'v2/feed/get-feed-likes-users': {
    method: 'GET',
    answer(call) {
      const { id } = findPost(call, numberOf(call, 'feedItemId'));
      const others = findPeople(call, likerIds(call, id)).filter((person) => person !== call.me);
      const all = others.map((person) => listedPerson(call, person));
      return {
        following: all.filter(({ is_following }) => is_following),
        not_following: all.filter(({ is_following }) => !is_following),
        all,
      };
    },
  },

  'v2/feed/create-feed-item': { method: 'POST', answer: postSent },
  /** Some clients edit only the text and send no stars, which keeps the old rating. */
  'v2/feed/edit-post': {
    method: 'POST',
    answer(call) {
      const { id, stars } = ownPost(call, numberOf(call, 'feed_item_id'));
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
    answer: actionHandler((call) => deletePost(call, numberOf(call, 'feed_item_id'))),
  },
  'v2/feed/set-feed-item-privacy': {
    method: 'POST',
    answer(call) {
      const id = numberOf(call, 'feed_item_id');
      return { is_hidden: hidePost(call, id, booleanOf(call, 'is_private')).isHidden };
    },
  },
  'v2/feed/like-feed-item': {
    method: 'POST',
    answer(call) {
      const id = numberOf(call, 'feed_item_id');
      const { liked, like_count } = likePost(call, id, booleanOf(call, 'like_status'));
      return { is_liked: liked, number_of_likes: like_count };
    },
  },
  'v2/feed/bookmark-episode': { method: 'POST', answer: bookmarkSent('episode') },
  'v2/feed/bookmark-playlist': { method: 'POST', answer: bookmarkSent('playlist') },
} as const satisfies Paths;
