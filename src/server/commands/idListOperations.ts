import {
  getAdminRecommendedEpisodeIDs,
  getEpisodeIDsForReviewTags,
  getEpisodesToReviewIDs,
  getInfluencerLikedEpisodesIDs,
  getLatestEpisodeIDs,
  getPodcasterLatestEpisodeIDs,
  getTopTredingEpisodeIDs,
} from './idLists';
import { getRecommendationIDs } from './recommendations';

/**
 * The operations that a page may be told to load its episodes with, by name. They only read, so a
 * name that comes from elsewhere can't do harm. The first two take whose or which episodes first.
 */
export const idListOperations = {
  getPodcasterLatestEpisodeIDs,
  getEpisodeIDsForReviewTags,
  getAdminRecommendedEpisodeIDs,
  getEpisodesToReviewIDs,
  getInfluencerLikedEpisodesIDs,
  getLatestEpisodeIDs,
  getRecommendationIDs,
  getTopTredingEpisodeIDs,
};
