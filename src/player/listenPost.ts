import { dispatch } from '@/core/store';
import { getReviewsForEpisodePage } from '@/state/catalogue/EpisodeActionCreators';
import { createFeedItem } from '@/state/feed/FeedActionCreators';
import type { Track } from './track';

/** Milliseconds after which a post that didn't get through is sent again. */
const patience = 30_000;

/** Makes a post of the listen, once, which says no more than that the user has heard the episode. */
export async function postListen(track: Track): Promise<void> {
  if (Date.now() < track.listenPostDue) return;
  track.listenPostDue = Number.POSITIVE_INFINITY;

  const { episode_id } = track.episode;
  const reply = await dispatch(
    createFeedItem({
      linkedID: episode_id,
      linkedType: 'episode',
      text: null,
      stars: null,
      taggedUsers: null,
      isAutomatic: true,
    }),
  );
  if (reply.ok) {
    dispatch(getReviewsForEpisodePage(episode_id));
  } else if (reply.message === undefined) {
    track.listenPostDue = Date.now() + patience;
  }
}
