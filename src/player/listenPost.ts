import { dispatch, getState } from '@/core/store';
import { getReviewsForEpisodePage } from '@/state/catalogue/EpisodeActionCreators';
import { createFeedItem, setRefreshTrigger } from '@/state/feed/FeedActionCreators';
import type { Track } from './track';

/** Makes a post of the listen, which says no more than that the user has heard the episode. */
export async function postListen(track: Track): Promise<void> {
  if (track.listenPost !== 'none') return;
  track.listenPost = 'sending';

  const { episode_id } = track.episode;
  const isHidden = getState().episodes.privateEpisodesList.includes(episode_id);
  const reply = await dispatch(
    createFeedItem({ linkedID: episode_id, linkedType: 'episode', isHidden }),
  );
  track.listenPost = reply.ok ? 'sent' : 'none';
  if (!reply.ok) return;
  dispatch(getReviewsForEpisodePage(episode_id));
  dispatch(setRefreshTrigger(true, 'profile_feed'));
}
