import { dispatch, getState } from '@/core/store';
import { getEpisodesToReviewIDs } from '@/server/commands/idLists';
import { getEpisodeAverage, setCurrentEpisodeRating } from '../catalogue/EpisodeActionCreators';
import { createFeedItem, type NewPost } from './createFeedItem';

/**
 * Shows the user's accepted stars, 0 for none, with what they have changed: the average, and which
 * episodes are left to rate.
 */
export function showOwnStars(episodeID: number, stars: number): void {
  dispatch(setCurrentEpisodeRating(episodeID, stars));
  dispatch(getEpisodeAverage(episodeID));
  const isToRate = getState().episodesToReviewIDCache.includes(episodeID);
  if (isToRate === stars > 0) getEpisodesToReviewIDs();
}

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
  if (ok) showOwnStars(episodeID, stars);
  return ok;
}
