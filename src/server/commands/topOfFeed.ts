import { notNull } from '@/core/records';
import { getState } from '@/core/store';
import type { TopOfFeedStats } from '../caches/records';
import { putSlice } from '../caches/slices';
import { command } from './command';

/** The cards above the feed: what waits for the user, and what they may do next. */

type ID = number | null;

export const getTopOfFeedStats = command('get_top_of_feed_stats', {
  fields: (episodeID: ID, recommendationID: ID) => ({
    recommendation_id: recommendationID,
    episode_id: episodeID,
  }),
});

/** Asks for what is new since the last episode and recommendation that the cards have told. */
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

/** Changes the cards that are given; with none given, all of them go. */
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

  // A count at 0 starts anew from the newest item that the user knows.
  if (wanted.episodesToReviewCount === 0) {
    stats.lastEpisodeToReviewID =
      wanted.lastEpisodeToReviewID || episodesToReviewIDCache[0] || null;
  }
  if (wanted.newRecommendationsCount === 0) {
    stats.lastRecommendationID = wanted.lastRecommendationID || recommendationIDsCache[0] || null;
  }

  // Once closed, the banner that finds friends never returns.
  if (notNull(wanted.searchFriendsOn)) {
    const wasClosed = stored.searchFriendsCount >= 1;
    stats.searchFriendsOn = !wasClosed && wanted.searchFriendsOn;
    if (!wasClosed && !wanted.searchFriendsOn) stats.searchFriendsCount += 1;
  }
  putSlice('topOfFeedStats', stats);
}
