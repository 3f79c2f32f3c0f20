import { recommendationsTo } from '../../acts/recommendations.ts';
import { idOf } from '../../collections.ts';
import { episodeIdsToRate, listensOf } from '../../world/picks.ts';
import { type Message, numberOf, type OwnCall } from '../call.ts';

/** Counts what came after the last episode and recommendation that the client has named, if any. */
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
      // Clients remember that the banner was closed, and take a single false for that.
      searchFriendsOn: true,
    },
  };
}
