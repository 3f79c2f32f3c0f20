/*
 * Answers the commands with which a client finds something to hear: text search, directory links,
 * additions to the catalogue, and charts and picks. The handlers read loosely typed fields from
 * the call, choose shows or episodes from the shared world, and mostly answer with ids that
 * `firstIds` or `firstOf` cuts to a page. Shows found in the directory travel as `asResult`
 * records instead, whose `itunesID` is the directory's id and not the catalogue's. Clients read
 * keys such as `epsiode_titles` by exactly this spelling.
 */
import { findInDirectory, isSubscribed } from '../../acts/library.ts';
import { idOf } from '../../collections.ts';
import { addShow } from '../../world/catalogue.ts';
import { editorsPicks, episodesOf, likedByInfluencers, topShows } from '../../world/picks.ts';
import type { DirectoryShow } from '../../world/types.ts';
import type { Call, Commands, OwnCall } from '../call.ts';
import { idsOf, numberOf, textOf } from '../call.ts';
import { firstIds, firstOf } from '../forms.ts';
import { searchDirectory } from '../paths/directory.ts';
import { postsAbout } from '../records/listeners.ts';
import { nestedShow } from '../records/shows.ts';
import { pictureUrl } from '../records.ts';
import { searchEpisodes } from '../search.ts';

const showsToShare = 6;

const asResult = (call: Call, { directoryId, title, artist, picture }: DirectoryShow) => ({
  itunesID: directoryId,
  title,
  image: pictureUrl(call, picture),
  artist,
});

/** Searches one show's episodes, or all episodes if no `podcast_id` is sent. */
function findEpisodes(call: Call) {
  // A field without a number reads as NaN, which is why the test is not for falsiness: 0 would
  // still be taken as a show's id and not as "every episode".
  const showId = numberOf(call, 'podcast_id');
  const episodes = Number.isNaN(showId)
    ? [...call.world.episodes.values()]
    : episodesOf(call.world, showId);
  return searchEpisodes(textOf(call, 'search_term'), episodes);
}

/** Resolves a podcast directory URL to its show, and to its episode if it names one. */
function followLink(call: OwnCall) {
  const link = textOf(call, 'itunes_link');
  // From `/show/x/id700000001?i=1004` these two patterns take 700000001 and 1004. Without a match
  // the `?? []` leaves undefined, which `Number` turns into NaN for the lookups below.
  const [, directoryId] = /\/id(\d+)/.exec(link) ?? [];
  const [, episodeId] = /[?&]i=(\d+)/.exec(link) ?? [];
  const show = findInDirectory(call.world, Number(directoryId));
  const episode = call.world.episodes.get(Number(episodeId));
  // The `i` number is looked up among the episodes of all shows, so an episode of a different show
  // than the link's is dropped and the link counts as one to the show.
  return { show, episode: episode?.showId === show.id ? episode : undefined };
}

export const discoveryCommands = {
  search_episodes_and_podcasts(call) {
    const kind = textOf(call, 'search_type');
    // `episodes` skips the shows and `podcasts` skips the episodes; with any other value, or none,
    // both are searched.
    const shows = kind === 'episodes' ? [] : searchDirectory(call, textOf(call, 'search_term'));
    const { byTitle, byNotes } =
      kind === 'podcasts' ? { byTitle: [], byNotes: [] } : findEpisodes(call);
    return {
      podcast_results: firstOf(call, shows).first.map((show) => asResult(call, show)),
      epsiode_titles: firstOf(call, byTitle.map(idOf)).first,
      epsiode_descriptions: firstOf(call, byNotes.map(idOf)).first,
    };
  },
  search_episodes_in_podcast: (call) =>
    firstIds(call, 'episode_ids', findEpisodes(call).byTitle.map(idOf)),
  add_new_podcasts_to_database(call) {
    // Where `addShow` gives nothing, the empty array makes `flatMap` drop that id, so
    // `podcast_ids` can be shorter than `id_array` and its positions need not match.
    const shows = idsOf(call, 'id_array').flatMap((id) => addShow(call.world, id) ?? []);
    return { success: true, podcast_ids: shows.map(idOf) };
  },
  get_podcast_or_episode_from_itunes_link(call) {
    const { show, episode } = followLink(call);
    const { id, title, image } = nestedShow(call, show);
    const podcast = { id, title, image, subscribed: isSubscribed(call, id) };
    if (!episode) return { podcast_info: { podcast } };
    // Looks for the caller's own post about the episode, so that `existing_item` can point to it;
    // it is null if there is none.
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
    const tag = textOf(call, 'podcast_tag') || null;
    // A tag selects by category and keeps shows the caller already subscribes to. Without one, an
    // empty text having become null above, the subscribed shows are left out instead.
    const shows = topShows(call.world, 'month').filter(({ id, category }) =>
      tag ? category === tag : !isSubscribed(call, id),
    );
    return { message_id: 6, podcast_tag: tag, ...firstIds(call, 'podcast_ids', shows.map(idOf)) };
  },
  get_recommended_share_podcast_ids(call) {
    const shows = topShows(call.world, 'week');
    // Cut by the constant and not by the page size of the call, hence at most six records and no
    // `last_page`.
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
} as const satisfies Commands;
