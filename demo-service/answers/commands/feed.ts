/*
 * Serves the feeds, the posts and likes in them, and the recommendations that people send each
 * other. Reading takes two steps: one command lists a page of ids, another turns ids into records,
 * filtering again by what the caller may have. Writing commands turn the sent fields into an item,
 * numbers and texts and hand them to the functions under `acts`, which make the change. Handlers
 * built with `actionHandler` have no data of their own to return.
 */
import type { FeedKind } from '../../acts/feeds.ts';
import { postsInFeed } from '../../acts/feeds.ts';
import { findItem } from '../../acts/library.ts';
import { likePost, likerIds } from '../../acts/likes.ts';
import { deletePost, findPost, hidePost, post } from '../../acts/posts.ts';
import { deleteRecommendation, recommend, recommendationsTo } from '../../acts/recommendations.ts';
import { entryOf, idOf, withIds } from '../../collections.ts';
import type { Item, ItemKind } from '../../world/types.ts';
import { canSee } from '../../world/visibility.ts';
import {
  booleanOf,
  type Commands,
  type Fields,
  idsOf,
  mentionsOf,
  numberOf,
  type OwnCall,
  recordOf,
  tagsOf,
  textOf,
} from '../call.ts';
import { actionHandler, done, firstIds, firstOf, recordsForIds } from '../forms.ts';
import { friendListenData, postsAbout } from '../records/listeners.ts';
import { recommendationRecord } from '../records/notifications.ts';
import { feedItemRecord } from '../records/posts.ts';
import { topOfFeedStats } from '../records/topOfFeed.ts';

/**
 * The keys are the names clients send as `feed_type`. The sent name, and not the kind it maps to,
 * goes back in the answer.
 */
const feeds: Record<string, FeedKind> = {
  every: 'everybody',
  follow: 'followees',
  all_my_groups: 'groups',
  own: 'own',
  friend: 'person',
  group: 'group',
};

/**
 * Ids come from the client, so visibility is checked again here. Posts the caller can't see are
 * left out without an error, and the result may be shorter than `ids`.
 */
const readablePosts = ({ world, me }: OwnCall, ids: number[]) =>
  withIds(world.posts, ids).filter((one) => canSee(world, me.id, one));

/** The fields that can name a post's item. If several are sent, the first here wins. */
const itemFields = {
  episode_id: 'episode',
  playlist_id: 'playlist',
  podcast_id: 'podcast',
} as const satisfies Record<string, ItemKind>;

/**
 * For `{ podcast_id: 3 }` the first two names read as NaN and are passed over, so the result is
 * `findItem(call, 'podcast', 3)`. If none of the fields holds a number, null stands for a post
 * about no item.
 */
function itemIn(call: OwnCall, sent: Fields): Item | null {
  const field = Object.entries(itemFields).find(([name]) => !Number.isNaN(numberOf(sent, name)));
  return field ? findItem(call, field[1], numberOf(sent, field[0])) : null;
}

/** A handler that lists an item's listeners, split into followees, followers and others. */
function listenersTo(kind: ItemKind) {
  // The kind also gives the name of the field to read, such as `playlist_id` for `playlist`, so a
  // new kind must follow that pattern. Each of the three lists is cut to the page size separately,
  // and no `last_page` is passed on.
  return (call: OwnCall) => {
    const item = findItem(call, kind, numberOf(call, `${kind}_id`));
    const listens = friendListenData(call, postsAbout(call, item));
    return {
      followee_feed_item_ids: firstOf(call, listens.followee_feed_item_ids).first,
      follower_user_ids: firstOf(call, listens.follower_user_ids).first,
      other_user_ids: firstOf(call, listens.other_user_ids).first,
    };
  };
}

export const feedCommands = {
  get_feed_ids(call) {
    const type = textOf(call, 'feed_type');
    const named = { personId: numberOf(call, 'user_id'), groupId: numberOf(call, 'group_id') };
    // One shared tag is enough, and no wanted tags means no filter. This happens before `firstIds`
    // cuts the page, so a page isn't left short by posts without the tag.
    const wanted = tagsOf(call, 'feed_tags');
    const posts = postsInFeed(call, entryOf(feeds, type), named).filter(
      ({ tags }) => wanted.length === 0 || tags.some((tag) => wanted.includes(tag)),
    );
    return { message_id: 2, feed_type: type, ...firstIds(call, 'feed_ids', posts.map(idOf)) };
  },
  get_feed_items_for_ids: recordsForIds('feed_items', readablePosts, feedItemRecord, 3),

  create_feed_item(call) {
    const data = recordOf(call, 'data');
    // The returned id may be that of an earlier post, because `post` can add stars, words or
    // visibility to one the caller already has about the item. Absent stars read as NaN and become
    // 0. Posts made here belong to no group.
    const { id } = post(call, {
      item: itemIn(call, data),
      groupId: null,
      isHidden: booleanOf(data, 'auto_hide'),
      text: textOf(data, 'review_text'),
      mentions: mentionsOf(data, 'tagged_people'),
      stars: numberOf(data, 'review_stars') || 0,
      tags: tagsOf(data, 'feed_tags'),
    });
    return { success: true, item_id: id };
  },
  delete_feed_item_with_id: actionHandler((call) =>
    deletePost(call, numberOf(call, 'feed_item_id')),
  ),
  hide_feed_item_with_id(call) {
    // The answer reports the state of the post that `hidePost` returns, and does not echo
    // `hide_item`.
    const { isHidden } = hidePost(
      call,
      numberOf(call, 'feed_item_id'),
      booleanOf(call, 'hide_item'),
    );
    return { success: true, is_hidden: isHidden };
  },
  // One command both likes and unlikes: a second call by the same person takes the like back.
  add_like_for_feed_item: (call) => likePost(call, numberOf(call, 'item_id')),
  get_liked_user_ids_for_feed_item(call) {
    const { id } = findPost(call, numberOf(call, 'item_id'));
    return firstIds(call, 'user_ids', likerIds(call, id));
  },

  get_top_of_feed_stats: topOfFeedStats,
  get_friends_listened_for_episode_id: listenersTo('episode'),
  get_friends_listened_for_podcast_id: listenersTo('podcast'),
  get_friends_listened_for_playlist_id: listenersTo('playlist'),

  create_recommendation_for_item_type: actionHandler((call) => {
    // The item is resolved before anything is sent, so an unknown one ends the command with no
    // recommendation made.
    const item = findItem(call, textOf(call, 'item_type'), numberOf(call, 'item_id'));
    recommend(call, item, textOf(call, 'recommend_text'), idsOf(call, 'id_array'));
  }),
  get_direct_recommendation_ids: (call) => ({
    message_id: 10,
    ...firstIds(call, 'recommendation_ids', recommendationsTo(call).map(idOf)),
  }),
  get_recommendations_for_ids: recordsForIds(
    'recommendations',
    (call, ids) => recommendationsTo(call).filter(({ id }) => ids.includes(id)),
    recommendationRecord,
    32,
  ),
  delete_recommendation_with_id(call) {
    // Takes `item_id` as the id of the recommendation, not of the show or episode it recommends.
    deleteRecommendation(call, numberOf(call, 'item_id'));
    return done;
  },
} as const satisfies Commands;
