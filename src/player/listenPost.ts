import { dispatch, getState } from '@/core/store';
import { getReviewsForEpisodePage } from '@/state/catalogue/EpisodeActionCreators';
import { createFeedItem, setRefreshTrigger } from '@/state/feed/FeedActionCreators';
import type { Track } from './track';

/** Milliseconds after which a post that didn't get through is sent again. */
const patience = 30_000;

/** Makes a post of the listen, which says no more than that the user has heard the episode. */
export async function postListen(track: Track): Promise<void> {
  if (track.listenPost !== 'due') return;
  track.listenPost = 'sending';

  const { episode_id } = track.episode;
  const isHidden = getState().episodes.privateEpisodesList.includes(episode_id);
  const reply = await dispatch(
    createFeedItem({ linkedID: episode_id, linkedType: 'episode', isHidden }),
  );
  if (!reply.ok && reply.message === undefined) {
    setTimeout(() => {
      track.listenPost = 'due';
    }, patience);
    return;
  }
  track.listenPost = 'done';
  if (!reply.ok) return;
  dispatch(getReviewsForEpisodePage(episode_id));
  dispatch(setRefreshTrigger(true, 'profile_feed'));
}
