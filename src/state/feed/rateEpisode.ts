import { dispatch, getState } from '@/core/store';
import { getEpisodesToReviewIDs } from '@/server/commands/idLists';
import { setCurrentEpisodeRating } from '../catalogue/EpisodeActionCreators';
import { createFeedItem, type NewPost } from './createFeedItem';

/**
 * Posts the user's stars for an episode and, once accepted, updates them wherever they are shown.
 */
export async function rateEpisode(
  episodeID: number,
  stars: number,
  more?: NewPost,
): Promise<boolean> {
  const post = createFeedItem({ linkedID: episodeID, linkedType: 'episode', stars, ...more });
  const { ok } = await dispatch(post);
  if (ok) {
    dispatch(setCurrentEpisodeRating(episodeID, stars));
    if (getState().episodesToReviewIDCache.includes(episodeID)) getEpisodesToReviewIDs();
  }
  return ok;
}
