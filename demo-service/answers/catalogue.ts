/*
 * Answers client commands about shows and episodes: records by id, lists of episode ids, search,
 * recommendations and listening data. A handler reads its fields from the call, looks things up in
 * `call.world`, and shapes what it finds with the record helpers or cuts a page of it with
 * `firstIds` or `firstOf`. Filtering and ordering come before that cut, so a page is taken from
 * the finished list. The handlers keep no state of their own between calls.
 */
import { findEpisode, findItem, findShow, isBookmarked, isSubscribed } from '../acts/library.ts';
import { isWritten } from '../acts/posts.ts';
import { addShow } from '../world/catalogue.ts';
import { editorsPicks, episodeIdsIn, episodesOf, likedByInfluencers } from '../world/picks.ts';
import type { DirectoryShow, Episode, Item, Show } from '../world/types.ts';
import { canSee } from '../world/visibility.ts';
import {
  type Call,
  type Commands,
  firstIds,
  firstOf,
  flagOf,
  idOf,
  idsOf,
  numberOf,
  type OwnCall,
  textOf,
} from './call.ts';
import { searchDirectory } from './directory.ts';
import { episodeRecord } from './records/episodes.ts';
import { friendListenData, postsAbout, ratingOf } from './records/listeners.ts';
import { taggedUsers } from './records/people.ts';
import { nestedShow, showRecord } from './records/shows.ts';
import { pictureAddress } from './records.ts';
import { searchEpisodes } from './search.ts';

/**
 * Limits the rows that `get_podcast_info` sends along with a show: of 25 episodes it sends 10.
 * `get_podcast_episode_ids` pages through the list instead.
 */
const episodesAtFirst = 10;
const showsToShare = 6;

/**
 * The field name is a parameter because some commands send the episode's id as `item_id` and
 * others as `episode_id`.
 */
const episodeIn = (call: Call, name: string): Episode =>
  findEpisode(call.world, numberOf(call, name));

/**
 * Passes on both ids, since a client may name the show by the service's own id or by the
 * directory's. `followLink` fills the first place with NaN when it has only the second.
 */
const showOf = (call: Call): Show =>
  findShow(call.world, numberOf(call, 'podcast_id'), numberOf(call, 'itunes_id'));

/**
 * The average comes from the posts that `postsAbout` yields for this call. `bestRated` treats 0 as
 * unrated.
 */
const ratingOfEpisode = (call: OwnCall, { id }: Episode) =>
  ratingOf(postsAbout(call, { kind: 'episode', id })).average;

/** The episodes that somebody gave stars, the best first. */
const bestRated = (call: OwnCall, episodes: Episode[]) =>
  episodes
    .map((episode) => ({ episode, rating: ratingOfEpisode(call, episode) }))
    .filter(({ rating }) => rating > 0)
    .sort((a, b) => b.rating - a.rating)
    .map(({ episode }) => episode);

/** What the rows of a show's episodes draw, each list in the order of the first. */
const rowsOf = (call: OwnCall, episodes: Episode[]) => ({
  episode_ids: episodes.map(idOf),
  episode_ratings: episodes.map((episode) => ratingOfEpisode(call, episode)),
  bookmark_data: episodes.map(({ id }) => isBookmarked(call, { kind: 'episode', id })),
});

/**
 * Narrows the listening data to two fields, so that whatever else `friendListenData` returns stays
 * out of the answer.
 */
function listenCounts(call: OwnCall, item: Item) {
  const { listen_count, listened_users } = friendListenData(call, postsAbout(call, item));
  return { listen_count, listened_users };
}

/**
 * The id sent here is the directory's, not the service's own `id`, so a client can't use it as a
 * `podcast_id`. Shows of the world are passed in too, by the share recommendations.
 */
const asResult = (call: Call, { directoryId, title, artist, picture }: DirectoryShow) => ({
  itunesID: directoryId,
  title,
  image: pictureAddress(call, picture),
  artist,
});

/** Searches the episodes of a show, or all. */
function findEpisodes(call: Call) {
  // Without a numeric `podcast_id` this is NaN, and the search runs over the episodes of the whole
  // world. `search_episodes_in_podcast` shares this path, so the same holds for it.
  const showId = numberOf(call, 'podcast_id');
  const episodes = Number.isNaN(showId)
    ? [...call.world.episodes.values()]
    : episodesOf(call.world, showId);
  return searchEpisodes(textOf(call, 'search_term'), episodes);
}

/** The show, and the episode if there is one, that a link into the public directory leads to. */
function followLink(call: OwnCall) {
  // A link ending in `/id42?i=7` gives the show 42 and the episode 7. Where a pattern doesn't
  // match, the empty array leaves the id undefined, and `Number` turns that into NaN.
  const link = textOf(call, 'itunes_link');
  const [, directoryId] = /\/id(\d+)/.exec(link) ?? [];
  const [, episodeId] = /[?&]i=(\d+)/.exec(link) ?? [];
  // The link holds only the directory's id, so the place of the service's own id gets NaN.
  const show = findShow(call.world, Number.NaN, Number(directoryId));
  const episode = call.world.episodes.get(Number(episodeId));
  // An episode counts only if it belongs to the show of the same link. With an unknown episode the
  // comparison is between undefined and an id, which fails as well.
  return { show, episode: episode?.showId === show.id ? episode : undefined };
}

/**
 * `satisfies` checks the handlers against `Commands` but keeps the exact command names in the
 * table's type.
 */
export const catalogueCommands = {
  get_podcasts_for_ids(call) {
    const ids = idsOf(call, 'id_array');
    // Unknown ids drop out here but stay in the echoed `id_array`: for 3 and 999, with only 3
    // known, `podcasts` has one record and `id_array` both numbers.
    const shows = ids.flatMap((id) => call.world.shows.get(id) ?? []);
    return {
      message_id: 4,
      podcasts: shows.map((show) => showRecord(call, show)),
      id_array: ids,
    };
  },
  get_podcast_episodes_for_ids(call) {
    const ids = idsOf(call, 'id_array');
    const episodes = ids.flatMap((id) => call.world.episodes.get(id) ?? []);
    return {
      message_id: 7,
      episodes: episodes.map((episode) => episodeRecord(call, episode)),
      id_array: ids,
    };
  },

  get_podcast_info(call) {
    const show = showOf(call);
    const episodes = episodesOf(call.world, show.id);
    // These values are taken from the full record, so they agree with what `get_podcasts_for_ids`
    // sends for the same show.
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
    const inOrder = flagOf(call, 'reverse_order') ? newestFirst.reverse() : newestFirst;
    // The order chosen above still matters here, because the sort is stable and leaves equal
    // ratings as they were. Episodes A, B, C, D rated 4, 5, 0, 4 become B, A, D; reversed first,
    // they become B, D, A. C has no rating and is left out.
    const episodes = flagOf(call, 'highest_rated_only') ? bestRated(call, inOrder) : inOrder;
    // Cut after filtering, so `last_page` refers to the rated episodes if only those were asked
    // for.
    const { first, last_page } = firstOf(call, episodes);
    return { ...rowsOf(call, first), last_episode_included: last_page };
  },
  get_episode_info(call) {
    const { review_count } = episodeRecord(call, episodeIn(call, 'item_id'));
    return { review_count };
  },
  /** This service makes the audio itself and knows its length, which it answers. */
  update_podcast_episode_duration: (call) => ({
    audio_length: episodeIn(call, 'item_id').seconds,
  }),
  get_podcaster_latest_episode_ids(call) {
    const hostId = numberOf(call, 'user_id');
    const hosted = [...call.world.shows.values()].filter((show) => show.hostId === hostId);
    // The episodes of the person's shows go into one list, and the page is cut from that rather
    // than from each show.
    const episodes = episodesOf(call.world, ...hosted.map(idOf));
    return firstIds(call, 'episode_ids', episodes.map(idOf));
  },

  /** What you wrote about something before, if you did. */
  get_existing_review(call) {
    const item = findItem(call, textOf(call, 'item_type'), numberOf(call, 'item_id'));
    // The post must be the caller's own, be about the same kind of item, and pass `isWritten`. A
    // post attached to an episode therefore doesn't count as the review of a show. The first match
    // is used.
    const review = postsAbout(call, item).find(
      (post) => post.authorId === call.me.id && post.item?.kind === item.kind && isWritten(post),
    );
    // No review is not an error: the text is null and the list of tagged people is empty.
    return {
      review_text: review?.text ?? null,
      tagged_users: review ? taggedUsers(call.world, review) : [],
    };
  },
  get_all_review_ids_for_episode(call) {
    const { id } = episodeIn(call, 'item_id');
    const reviews = postsAbout(call, { kind: 'episode', id }).filter(isWritten);
    return firstIds(call, 'review_ids', reviews.map(idOf));
  },
  get_episode_ids_for_review_tags(call) {
    const wanted = textOf(call, 'review_tag');
    // Tags must match exactly. The visibility check comes second, so it runs only for posts that
    // have the tag, and it keeps out what the caller may not see.
    const tagged = [...call.world.posts.values()].filter(
      (post) => post.tags.some((tag) => tag === wanted) && canSee(call.world, call.me.id, post),
    );
    return firstIds(call, 'episode_ids', episodeIdsIn(tagged));
  },

  search_episodes_and_podcasts(call) {
    const kind = textOf(call, 'search_type');
    // 'episodes' skips the directory and 'podcasts' skips the episodes; with another value both
    // are searched.
    const shows = kind === 'episodes' ? [] : searchDirectory(call, textOf(call, 'search_term'));
    const { byTitle, byNotes } =
      kind === 'podcasts' ? { byTitle: [], byNotes: [] } : findEpisodes(call);
    // The paging fields of the call apply to the three lists separately, so each can hold a full
    // page.
    return {
      podcast_results: firstOf(call, shows).first.map((show) => asResult(call, show)),
      epsiode_titles: firstOf(call, byTitle.map(idOf)).first,
      epsiode_descriptions: firstOf(call, byNotes.map(idOf)).first,
    };
  },
  search_episodes_in_podcast: (call) =>
    firstIds(call, 'episode_ids', findEpisodes(call).byTitle.map(idOf)),
  add_new_podcasts_to_database(call) {
    // Ids for which `addShow` gives nothing are left out, so `podcast_ids` may be shorter than the
    // list that was sent.
    const shows = idsOf(call, 'id_array').flatMap((id) => addShow(call.world, id) ?? []);
    return { success: true, podcast_ids: shows.map(idOf) };
  },
  get_podcast_or_episode_from_itunes_link(call) {
    const { show, episode } = followLink(call);
    const { id, title, image } = nestedShow(call, show);
    const podcast = { id, title, image, subscribed: isSubscribed(call, id) };
    // Without an episode that belongs to the show, the answer has the show alone.
    if (!episode) return { podcast_info: { podcast } };
    // A post of the caller counts here whether or not it passes `isWritten`, unlike in
    // `get_existing_review`.
    const posted = postsAbout(call, { kind: 'episode', id: episode.id }).find(
      ({ authorId }) => authorId === call.me.id,
    );
    return {
      podcast_info: {
        podcast,
        epsiode: {
          id: episode.id,
          title: episode.title,
          image,
          existing_item: posted?.id ?? null,
        },
      },
    };
  },

  get_recommended_podcast_ids(call) {
    // An empty tag becomes null, which also switches the filter below: with a tag the category
    // decides and subscribed shows stay in, without one the subscribed shows are left out.
    const tag = textOf(call, 'podcast_tag') || null;
    // Keeps the order of the month's chart and skips rows whose show is not in the world.
    const shows = call.world.charts.shows.month
      .flatMap(({ id }) => call.world.shows.get(id) ?? [])
      .filter(({ id, category }) => (tag ? category === tag : !isSubscribed(call, id)));
    return { message_id: 6, podcast_tag: tag, ...firstIds(call, 'podcast_ids', shows.map(idOf)) };
  },
  get_recommended_share_podcast_ids(call) {
    // Rows without a show drop out before the cut, so they don't use up any of the six places.
    const shows = call.world.charts.shows.week.flatMap(({ id }) => call.world.shows.get(id) ?? []);
    return { podcast_ids: shows.slice(0, showsToShare).map((show) => asResult(call, show)) };
  },
  get_influencer_liked_episodes_ids: (call) => ({
    message_id: 34,
    ...firstIds(call, 'episode_ids', likedByInfluencers(call.world)),
  }),
  get_top_treding_episode_ids: (call) => ({
    message_id: 35,
    ...firstIds(call, 'episode_ids', call.world.charts.episodes.week.map(idOf)),
  }),
  get_admin_recommended_episode_ids: (call) => ({
    message_id: 30,
    ...firstIds(call, 'episode_ids', editorsPicks(call.world)),
  }),

  get_epsiode_listened_data_for_episode_id: (call) =>
    listenCounts(call, { kind: 'episode', id: episodeIn(call, 'episode_id').id }),
  // The show may have been named by `itunes_id`, so the id is read from the show that was found,
  // not from the call.
  get_podcast_listened_data_for_podcast_id: (call) =>
    listenCounts(call, { kind: 'podcast', id: showOf(call).id }),
  get_podcast_episode_listen_data(call) {
    const { listened_data, friend_listen_data } = episodeRecord(
      call,
      episodeIn(call, 'episode_id'),
    );
    return { listened_data, friend_listen_data };
  },
} as const satisfies Commands;
