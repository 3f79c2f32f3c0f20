import type { DeferredAction } from '@/core/store';
import { getEpisodesToReviewIDs } from '@/server/commands/idLists';
import { setCurrentEpisodeRating } from '@/state/catalogue/EpisodeActionCreators';
import { createFeedItem, type NewPost } from './createFeedItem';

/**
 * Posts the user's stars for an episode and, once accepted, updates them wherever they are shown.
 */
export const rateEpisode =
  (episodeID: number, stars: number, more?: NewPost): DeferredAction<Promise<boolean>> =>
  async (dispatch, getState) => {
    const post = createFeedItem({ linkedID: episodeID, linkedType: 'episode', stars, ...more });
    const { ok } = await dispatch(post);
    if (ok) {
      dispatch(setCurrentEpisodeRating(episodeID, stars));
      if (getState().episodesToReviewIDCache.includes(episodeID)) getEpisodesToReviewIDs();
    }
    return ok;
  };
