import type { DeferredAction } from '@/core/store';
import { setCurrentEpisodeRating } from '@/state/catalogue/EpisodeActionCreators';
import { createFeedItem, type NewPost } from './createFeedItem';
import { setRefreshTrigger } from './FeedActionCreators';

/** Posts the user's stars for an episode and, once they are accepted, tells all who show them. */
export const rateEpisode =
  (episodeID: number, stars: number, more?: NewPost): DeferredAction<Promise<boolean>> =>
  async (dispatch) => {
    const post = createFeedItem({ linkedID: episodeID, linkedType: 'episode', stars, ...more });
    const { ok } = await dispatch(post);
    if (ok) {
      dispatch(setCurrentEpisodeRating(episodeID, stars));
      dispatch(setRefreshTrigger(true, 'profile_feed'));
    }
    return ok;
  };
