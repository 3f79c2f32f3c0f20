import { notNull } from '@/core/records/emptiness';
import { getState } from '@/core/store';
import type { TopOfFeedStats } from '../caches/records';
import { putSlice } from '../caches/slices';
import { command } from './command';

/** Commands and state for the cards above the feed, which show new items and suggest next steps. */

type ID = number | null;

export const getTopOfFeedStats = command('get_top_of_feed_stats', {
  fields: (episodeID: ID, recommendationID: ID) => ({
    recommendation_id: recommendationID,
    episode_id: episodeID,
  }),
});

/**
 * Fetches the counts of what is new since the last episode and recommendation that the user has
 * seen.
 */
export function updateTopOfFeedStats(): void {
  const { lastEpisodeToReviewID, lastRecommendationID } = getState().topOfFeedStats;
  getTopOfFeedStats(lastEpisodeToReviewID, lastRecommendationID);
}

type GivenStats = {
  [Name in Exclude<keyof TopOfFeedStats, 'searchFriendsCount'>]?: TopOfFeedStats[Name] | null;
};

const nothingToShow = {
  welcomeToSonaveraOn: false,
  episodesToReviewCount: 0,
  newRecommendationsCount: 0,
  searchFriendsOn: false,
  verifyPodNotifcationOn: false,
} satisfies GivenStats;

const isEmpty = (given: GivenStats) =>
  !Object.keys(nothingToShow).some((name) => notNull(given[name as keyof GivenStats]));

/** Updates the given cards. If none is given, all cards are dismissed. */
export function setResetTopOfFeedStats(given: GivenStats = {}): void {
  const { topOfFeedStats: stored, episodesToReviewIDCache, recommendationIDsCache } = getState();
  const wanted = isEmpty(given) ? { ...given, ...nothingToShow } : given;
  const stats: TopOfFeedStats = {
    ...stored,
    welcomeToSonaveraOn: wanted.welcomeToSonaveraOn ?? stored.welcomeToSonaveraOn,
    verifyPodNotifcationOn: wanted.verifyPodNotifcationOn ?? stored.verifyPodNotifcationOn,
    episodesToReviewCount: wanted.episodesToReviewCount ?? stored.episodesToReviewCount,
    newRecommendationsCount: wanted.newRecommendationsCount ?? stored.newRecommendationsCount,
  };

  // A count that is reset to 0 starts again from the newest item that the user knows.
  if (wanted.episodesToReviewCount === 0) {
    stats.lastEpisodeToReviewID =
      wanted.lastEpisodeToReviewID || episodesToReviewIDCache[0] || null;
  }
  if (wanted.newRecommendationsCount === 0) {
    stats.lastRecommendationID = wanted.lastRecommendationID || recommendationIDsCache[0] || null;
  }

  // Once closed, the find-friends banner never returns.
  if (notNull(wanted.searchFriendsOn)) {
    const wasClosed = stored.searchFriendsCount >= 1;
    stats.searchFriendsOn = !wasClosed && wanted.searchFriendsOn;
    if (!wasClosed && !wanted.searchFriendsOn) stats.searchFriendsCount += 1;
  }
  putSlice('topOfFeedStats', stats);
}
