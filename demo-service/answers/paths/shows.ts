/*
 * Answers requests about single shows: details, episodes, search within a show, reviews and
 * subscriptions. The GET paths find their show through `showOf`, and the POST paths call
 * `findShow` with ids from the body. Either way, later steps use the `id` of the show that was
 * found, not the number the client sent.
 */
import { findShow, refreshShow, subscribe } from '../../acts/library.ts';
import { episodesOf } from '../../world/picks.ts';
import type { Show } from '../../world/types.ts';
import { booleanOf, type Call, idsOf, numberOf, type Paths, refuse, textOf } from '../call.ts';
import { actionHandler, pageOf } from '../forms.ts';
import { episodeDetails } from '../records/episodes.ts';
import { listenerReviews } from '../records/reviews.ts';
import { showDetails } from '../records/shows.ts';
import { plainText } from '../records.ts';
import { search } from '../search.ts';

/** A client that opened a show by its directory id keeps sending that as `podcastId`. */
function showOf(call: Call): Show {
  const id = numberOf(call, 'podcastId');
  // With `podcastId=7` and no `itunesId`, 7 is passed as both numbers, so it can match as either
  // kind of id.
  return findShow(call.world, id, numberOf(call, 'itunesId') || id);
}

export const showPaths = {
  'v2/podcast/details': {
    method: 'GET',
    answer(call) {
      const show = showOf(call);
      // The show was found, so this differs from an unknown id, which already fails in `showOf`.
      if (show.isBroken) refuse('This show isn’t available any more.', 500);
      return showDetails(call, show);
    },
  },
  'v2/podcast/track-count': {
    method: 'GET',
    open: true,
    answer: (call) => ({ track_count: episodesOf(call.world, showOf(call).id).length }),
  },
  'v2/podcast/episode-list': {
    method: 'GET',
    answer(call) {
      const show = showOf(call);
      // This has to run before the episodes are read, or a new episode would be missing from this
      // very answer.
      if (booleanOf(call, 'forceGetRSS')) refreshShow(call, show);
      const episodes = pageOf(call, episodesOf(call.world, show.id));
      return episodes.map((episode) => episodeDetails(call, episode));
    },
  },
  'v2/podcast/search-for-episodes-in-podcasts': {
    method: 'GET',
    answer(call) {
      const episodes = episodesOf(call.world, showOf(call).id);
      // Title comes before notes because the client expects title matches first. The notes are
      // reduced to plain text, and all matches are returned without paging.
      const found = search(textOf(call, 'searchTerm'), episodes, ({ title, description }) => [
        title,
        plainText(description),
      ]);
      return { search_results: found.map((episode) => episodeDetails(call, episode)) };
    },
  },
  'v2/podcast/onelist-all-user-listen-rating-reviews': {
    method: 'GET',
    answer: (call) => listenerReviews(call, { kind: 'podcast', id: showOf(call).id }),
  },

  'v2/podcast/manage-single-subscription': {
    method: 'POST',
    answer(call) {
      // `podcast_id` may hold a directory id, so the subscription below uses `show.id`.
      const show = findShow(call.world, numberOf(call, 'podcast_id'), numberOf(call, 'itunes_id'));
      return { is_subscribed: subscribe(call, show.id, booleanOf(call, 'should_subscribe')) };
    },
  },
  'v2/podcast/subscribe-to-podcasts': {
    method: 'POST',
    answer: actionHandler((call) => {
      // All shows are looked up before the first subscription, so a lookup that throws changes
      // nothing.
      const shows = idsOf(call, 'podcast_ids').map((id) => findShow(call.world, id));
      for (const { id } of shows) subscribe(call, id, true);
    }),
  },
} as const satisfies Paths;
