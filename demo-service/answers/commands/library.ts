/*
 * Serves what a person keeps: listening progress, subscriptions, bookmarks, and the episodes still
 * to hear or rate. Lists are computed from the world for the caller's id by the functions in
 * `picks`, then cut to a page, while changes go through the functions in `acts/library`. Those
 * that toggle return the new state, and the handlers pass it on so that the client needn't work it
 * out.
 */
import {
  bookmark,
  dismissListen,
  findInDirectory,
  findItem,
  findShow,
  subscribe,
} from '../../acts/library.ts';
import { idOf } from '../../collections.ts';
import {
  bookmarkedItems,
  episodeIdsToRate,
  episodeReviewsBy,
  episodesOf,
  isSame,
  listensOf,
  subscribedShowIds,
  unfinishedEpisodeIds,
} from '../../world/picks.ts';
import { type Commands, numberOf, textOf } from '../call.ts';
import { actionHandler, firstIds, firstOf } from '../forms.ts';
import { listenSent } from '../paths/episodes.ts';
import { itemIds } from '../records/playlists.ts';

export const libraryCommands = {
  create_episode_listen_progress: listenSent,
  get_continue_listening_episode_ids: (call) =>
    firstIds(call, 'episode_ids', unfinishedEpisodeIds(call.world, call.me.id)),
  remove_continue_listening_with_episode_id: actionHandler((call) =>
    dismissListen(call, numberOf(call, 'episode_id')),
  ),
  /** The listened episodes to offer for a list, without those that `playlist_id` has already. */
  get_listened_to_episode_ids(call) {
    // Without a playlist, or with an unknown one, `items` falls back to an empty list, and no
    // listened episode is left out.
    const { items = [] } = call.world.playlists.get(numberOf(call, 'playlist_id')) ?? {};
    // Items are compared by kind as well as id, because a playlist's items carry both and a show
    // may have the same number as an episode.
    const ids = listensOf(call.world, call.me.id)
      .map(({ episodeId }) => episodeId)
      .filter((id) => !items.some((item) => isSame(item, { kind: 'episode', id })));
    return firstIds(call, 'episode_ids', ids);
  },

  get_subscibed_podcast_ids: (call) => ({
    message_id: 5,
    ...firstIds(call, 'podcast_ids', subscribedShowIds(call.world, call.me.id)),
  }),
  get_latest_episode_ids(call) {
    const episodes = episodesOf(call.world, ...subscribedShowIds(call.world, call.me.id));
    return { message_id: 9, ...firstIds(call, 'episode_ids', episodes.map(idOf)) };
  },
  add_remove_subscription_with_podcast_id(call) {
    // Here `item_id` is the catalogue's id of the show. `subscribed` tells the state after the
    // change, so it is false when the call ended a subscription.
    const { id } = findShow(call.world, numberOf(call, 'item_id'));
    return { message_id: 20, item_id: id, subscribed: subscribe(call, id) };
  },
  /** Never toggles: an import may name shows that the caller subscribes to already. */
  add_subscription_with_itunes_id(call) {
    // Here `item_id` is the directory's id, but the answer returns the catalogue's, which the
    // client needs for its later commands.
    const { id } = findInDirectory(call.world, numberOf(call, 'item_id'));
    return { message_id: 20, item_id: id, subscribed: subscribe(call, id, true) };
  },

  get_episodes_to_review_ids: (call) => ({
    message_id: 11,
    ...firstIds(call, 'episode_ids', episodeIdsToRate(call.world, call.me.id)),
  }),
  // The ids are those of the review posts, not of the episodes, hence the name `feed_ids`.
  get_reviewed_episode_ids: (call) => ({
    message_id: 12,
    ...firstIds(call, 'feed_ids', episodeReviewsBy(call.world, call.me.id).map(idOf)),
  }),

  add_remove_bookmark_with_item_id(call) {
    // Resolving the item first means that an id without a matching item of that type ends the
    // command before a bookmark is made.
    const item = findItem(call, textOf(call, 'item_type'), numberOf(call, 'item_id'));
    return { message_id: 16, item_id: item.id, bookmarked: bookmark(call, item) };
  },
  get_bookmarks_id_array(call) {
    // Bookmarks mix shows, episodes and playlists, so plain ids would be ambiguous, and each entry
    // is sent with its type.
    const { first, last_page } = firstOf(call, bookmarkedItems(call.world, call.me.id));
    return { bookmarks: itemIds(first), last_page };
  },
  get_bookmarked_episode_ids(call) {
    // Filtered before the page is cut; the other way round, newer bookmarks of other kinds would
    // use up places on the page.
    const episodes = bookmarkedItems(call.world, call.me.id).filter(
      ({ kind }) => kind === 'episode',
    );
    return { message_id: 8, ...firstIds(call, 'episode_ids', episodes.map(idOf)) };
  },
} as const satisfies Commands;
