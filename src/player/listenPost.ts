import { dispatch } from '@/core/store';
import { getReviewsForEpisodePage } from '@/state/catalogue/EpisodeActionCreators';
import { createFeedItem } from '@/state/feed/FeedActionCreators';
import type { Track } from './track';

/** Milliseconds before retrying a post that didn't reach the server. */
const retryDelay = 30_000;

/** Posts to the user's feed that they listened to the episode, once per track. */
export async function postListen(track: Track): Promise<void> {
  if (track.isListenPosted || Date.now() < track.listenPostDueAt) return;
  track.isListenPosted = true;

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
    track.isListenPosted = false;
    track.listenPostDueAt = Date.now() + retryDelay;
  }
}
