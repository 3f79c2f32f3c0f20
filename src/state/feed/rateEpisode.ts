import { dispatch, getState } from '@/core/store';
import { getEpisodesToReviewIDs } from '@/server/commands/idLists';
import { getEpisodeInfo, setCurrentEpisodeRating } from '../catalogue/EpisodeActionCreators';
import { episodeSlot } from '../slots';
import { createFeedItem, type NewPost } from './createFeedItem';

/** Shows the user's accepted stars, and the average that they have changed. */
export function showOwnStars(episodeID: number, stars: number): void {
  dispatch(setCurrentEpisodeRating(episodeID, stars));
  // An open page of the episode loads the average by itself.
  if (!episodeSlot.has(episodeID)) dispatch(getEpisodeInfo(episodeID));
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
  if (ok) {
    showOwnStars(episodeID, stars);
    if (getState().episodesToReviewIDCache.includes(episodeID)) getEpisodesToReviewIDs();
  }
  return ok;
}
