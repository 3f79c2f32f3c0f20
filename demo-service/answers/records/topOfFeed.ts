import { recommendationsTo } from '../../acts/recommendations.ts';
import { idOf } from '../../collections.ts';
import { episodeIdsToRate, listensOf } from '../../world/picks.ts';
import { type Message, numberOf, type OwnCall } from '../call.ts';

/**
 * The counts for the top of the feed: episodes to review and recommendations that are newer than
 * the `episode_id` and `recommendation_id` sent, or all of them if those are missing.
 */
export function topOfFeedStats(call: OwnCall): Message {
  const { world, me } = call;
  const since = (ids: number[], name: string) => {
    const place = ids.indexOf(numberOf(call, name));
    return place < 0 ? ids : ids.slice(0, place);
  };
  const episodeIds = episodeIdsToRate(world, me.id);
  const heardIds = listensOf(world, me.id).map(({ episodeId }) => episodeId);
  const newlyHeard = new Set(since(heardIds, 'episode_id'));
  const recommendationIds = recommendationsTo(call).map(idOf);
  return {
    message_id: 33,
    stats: {
      episodesToReviewCount: episodeIds.filter((id) => newlyHeard.has(id)).length,
      newRecommendationsCount: since(recommendationIds, 'recommendation_id').length,
      lastEpisodeToReviewID: episodeIds[0] ?? null,
      lastRecommendationID: recommendationIds[0] ?? null,
      // Always true: clients take a single false as the banner being closed, and persist that.
      searchFriendsOn: true,
    },
  };
}
