import { findEpisode, listen, listenOf } from '../../acts/library.ts';
import { findPlaylist } from '../../acts/playlists.ts';
import { idOf } from '../../collections.ts';
import { episodesOf } from '../../world/picks.ts';
import type { Episode } from '../../world/types.ts';
import { booleanOf, numberOf, type OwnCall, type Paths } from '../call.ts';
import { actionHandler } from '../forms.ts';
import { episodeDetails } from '../records/episodes.ts';
import { listenerReviews } from '../records/reviews.ts';

const nothingFollows = { episode_id: -1, episode_data: null };

/**
 * The episode to autoplay next: the show's next newer one, or the one displayed below it in a list.
 * Both are the previous element of `ids`, since a show's episodes are newest first and clients
 * display a list in reverse.
 */
function episodeAfter(call: OwnCall, { id, showId }: Episode): Episode | undefined {
  const { world } = call;
  const playlistId = numberOf(call, 'playlist_id');
  const ids = Number.isNaN(playlistId)
    ? episodesOf(world, showId).map(idOf)
    : findPlaylist(call, playlistId).items.flatMap((item) =>
        item.kind === 'episode' ? item.id : [],
      );
  return world.episodes.get(ids[ids.indexOf(id) - 1] ?? 0);
}

const episodeSent = (call: OwnCall, name = 'episodeId') =>
  findEpisode(call.world, numberOf(call, name));

/** Stores the sent playback position. Shared by the REST path and the websocket command. */
export const listenSent = actionHandler((call) => {
  const seconds = numberOf(call, 'played_duration');
  listen(call, numberOf(call, 'episode_id'), seconds, booleanOf(call, 'is_played'));
});

export const episodePaths = {
  'v2/episode/details': {
    method: 'GET',
    answer: (call) => episodeDetails(call, episodeSent(call)),
  },
  'v2/episode/onelist-all-user-listen-rating-reviews': {
    method: 'GET',
    answer(call) {
      const { id } = episodeSent(call);
      return listenerReviews(call, { kind: 'episode', id });
    },
  },
  'v2/episode/my-listen-progress': {
    method: 'GET',
    answer(call) {
      const { id } = episodeSent(call);
      return { played_duration: listenOf(call, id)?.seconds ?? 0 };
    },
  },
  'v2/episode/set-listen-progress': { method: 'POST', answer: listenSent },

  'v2/player/next-episode': {
    method: 'GET',
    answer(call) {
      const next = episodeAfter(call, episodeSent(call, 'episode_id'));
      return next && call.me.autoplays
        ? { episode_id: next.id, episode_data: episodeDetails(call, next) }
        : nothingFollows;
    },
  },
  'v2/player/auto-report-issue': {
    method: 'GET',
    answer: actionHandler((call) => episodeSent(call, 'episode_id')),
  },
} as const satisfies Paths;
