/*
 * Holds the handlers for shows and episodes that `commands.ts` merges into the table of all
 * commands. A handler finds its show or episode through the small readers at the top, then answers
 * with parts of a record, with parallel rows, or with a page of ids. Handlers don't catch
 * failures: `answerCommand` does, and turns them into error messages.
 */
import { findEpisode, findItem, findShow, isBookmarked } from '../../acts/library.ts';
import { isWritten } from '../../acts/posts.ts';
import { idOf, withIds } from '../../collections.ts';
import { episodeIdsIn, episodesOf, showsHostedBy } from '../../world/picks.ts';
import type { Episode, Item, Show } from '../../world/types.ts';
import { canSee } from '../../world/visibility.ts';
import { booleanOf, type Call, type Commands, numberOf, type OwnCall, textOf } from '../call.ts';
import { firstIds, firstOf, recordsForIds } from '../forms.ts';
import { episodeRecord } from '../records/episodes.ts';
import { friendListenData, postsAbout, ratingOf } from '../records/listeners.ts';
import { taggedUsers } from '../records/people.ts';
import { showRecord } from '../records/shows.ts';

/**
 * The first rows come with the show itself in `get_podcast_info`, so a client can draw them
 * without asking for ids first.
 */
const episodesAtFirst = 10;

/**
 * Takes the name of the field because the commands below differ in it: `item_id` in some,
 * `episode_id` in others.
 */
const episodeIn = (call: Call, name: string): Episode =>
  findEpisode(call.world, numberOf(call, name));

/**
 * Hands both possible ids to `findShow`, so the commands that use this accept `podcast_id` as well
 * as `itunes_id`.
 */
const showOf = (call: Call): Show =>
  findShow(call.world, numberOf(call, 'podcast_id'), numberOf(call, 'itunes_id'));

/**
 * Worked out from the posts on each call and not stored, so a new rating needs no update
 * elsewhere.
 */
const ratingOfEpisode = (call: OwnCall, { id }: Episode) =>
  ratingOf(postsAbout(call, { kind: 'episode', id })).average;

/** The episodes that have ratings, best first. */
const bestRated = (call: OwnCall, episodes: Episode[]) =>
  episodes
    .map((episode) => ({ episode, rating: ratingOfEpisode(call, episode) }))
    .filter(({ rating }) => rating > 0)
    .sort((a, b) => b.rating - a.rating)
    .map(({ episode }) => episode);

/** The data for a show's episode rows, as parallel arrays. */
const rowsOf = (call: OwnCall, episodes: Episode[]) => ({
  episode_ids: episodes.map(idOf),
  episode_ratings: episodes.map((episode) => ratingOfEpisode(call, episode)),
  bookmark_data: episodes.map(({ id }) => isBookmarked(call, { kind: 'episode', id })),
});

/**
 * Shared by the two commands for an episode and for a show, which differ only in the item they
 * pass.
 */
function listenCounts(call: OwnCall, item: Item) {
  const { listen_count, listened_users } = friendListenData(call, postsAbout(call, item));
  return { listen_count, listened_users };
}

/**
 * The first two entries give `recordsForIds` the response key, a function that finds the records,
 * and the one that serializes them.
 */
export const catalogueCommands = {
  get_podcasts_for_ids: recordsForIds(
    'podcasts',
    ({ world }, ids) => withIds(world.shows, ids),
    showRecord,
    4,
  ),
  get_podcast_episodes_for_ids: recordsForIds(
    'episodes',
    ({ world }, ids) => withIds(world.episodes, ids),
    episodeRecord,
    7,
  ),

  get_podcast_info(call) {
    const show = showOf(call);
    const episodes = episodesOf(call.world, show.id);
    const { subscribed, track_count, friend_listen_data } = showRecord(call, show);
    return {
      podcast_id: show.id,
      ...rowsOf(call, episodes.slice(0, episodesAtFirst)),
      subscribed,
      track_count,
      friend_listen_data,
    };
  },
  get_podcast_episode_ids(call) {
    const newestFirst = episodesOf(call.world, showOf(call).id);
    // Direction is settled before the rating filter, so it also decides between episodes with
    // equal averages: two rated 4 swap places when `reverse_order` is set.
    const inOrder = booleanOf(call, 'reverse_order') ? newestFirst.reverse() : newestFirst;
    const episodes = booleanOf(call, 'highest_rated_only') ? bestRated(call, inOrder) : inOrder;
    // The rows are built from the page only, so bookmarks aren't looked up for the rest of the
    // episodes.
    const { first, last_page } = firstOf(call, episodes);
    return { ...rowsOf(call, first), last_episode_included: last_page };
  },
  get_episode_info(call) {
    const { review_count } = episodeRecord(call, episodeIn(call, 'item_id'));
    return { review_count };
  },
  /** Ignores the reported duration: this service generates the audio and knows its length. */
  update_podcast_episode_duration: (call) => ({
    audio_length: episodeIn(call, 'item_id').seconds,
  }),
  get_podcaster_latest_episode_ids(call) {
    // A person may host several shows; their ids are spread into one `episodesOf` call, which
    // gives a single list to page through.
    const hosted = showsHostedBy(call.world, numberOf(call, 'user_id'));
    const episodes = episodesOf(call.world, ...hosted.map(idOf));
    return firstIds(call, 'episode_ids', episodes.map(idOf));
  },

  /** The caller's earlier review text about an item, if any. */
  get_existing_review(call) {
    const item = findItem(call, textOf(call, 'item_type'), numberOf(call, 'item_id'));
    // Stars without text are not enough if `isWritten` rejects them, and a post on another kind of
    // item is passed over even when `postsAbout` yields it.
    const review = postsAbout(call, item).find(
      (post) => post.authorId === call.me.id && post.item?.kind === item.kind && isWritten(post),
    );
    return {
      review_text: review?.text ?? null,
      tagged_users: review ? taggedUsers(call.world, review) : [],
    };
  },
  get_all_review_ids_for_episode(call) {
    const { id } = episodeIn(call, 'item_id');
    // Only posts that pass `isWritten` are listed, while `rowsOf` takes ratings from the posts
    // without that filter.
    const reviews = postsAbout(call, { kind: 'episode', id }).filter(isWritten);
    return firstIds(call, 'review_ids', reviews.map(idOf));
  },
  get_episode_ids_for_review_tags(call) {
    const wanted = textOf(call, 'review_tag');
    // Goes through the posts of the whole world, so `canSee` has to decide for each tagged post
    // whether this caller may learn of it.
    const tagged = [...call.world.posts.values()].filter(
      (post) => post.tags.some((tag) => tag === wanted) && canSee(call.world, call.me.id, post),
    );
    return firstIds(call, 'episode_ids', episodeIdsIn(tagged));
  },

  get_epsiode_listened_data_for_episode_id: (call) =>
    listenCounts(call, { kind: 'episode', id: episodeIn(call, 'episode_id').id }),
  // Uses the id of the show found, since the call may have held only an `itunes_id`.
  get_podcast_listened_data_for_podcast_id: (call) =>
    listenCounts(call, { kind: 'podcast', id: showOf(call).id }),
  get_podcast_episode_listen_data(call) {
    // Builds the episode's whole record and passes on two parts, which keeps them equal to those
    // in `get_podcast_episodes_for_ids`.
    const { listened_data, friend_listen_data } = episodeRecord(
      call,
      episodeIn(call, 'episode_id'),
    );
    return { listened_data, friend_listen_data };
  },
} as const satisfies Commands;
