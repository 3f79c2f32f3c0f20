import { command } from './command';

/**
 * The id lists behind the library and the discovery rows. Those of the user's own come to the store by
 * the kind of their messages.
 */

const first = (count: number | null = 10) => ({ result_count: count });

export const getSubscibedPodcastIDs = command('get_subscibed_podcast_ids', { fields: first });
export const getBookmarkedEpisodeIDs = command('get_bookmarked_episode_ids', { fields: first });
export const getLatestEpisodeIDs = command('get_latest_episode_ids', { fields: first });
export const getEpisodesToReviewIDs = command('get_episodes_to_review_ids', { fields: first });
/** Answers the ids of posts, not of episodes. */
export const getReviewedEpisodeIDs = command('get_reviewed_episode_ids', { fields: first });
export const getInfluencerLikedEpisodesIDs = command('get_influencer_liked_episodes_ids', {
  fields: first,
});
export const getTopTredingEpisodeIDs = command('get_top_treding_episode_ids', { fields: first });
export const getAdminRecommendedEpisodeIDs = command('get_admin_recommended_episode_ids', {
  fields: first,
});

export const getRecommendedPodcastIDs = command('get_recommended_podcast_ids', {
  fields: (tag?: string | null, count: number | null = 10) => ({
    podcast_tag: tag,
    result_count: count,
  }),
});

export const getPodcasterLatestEpisodeIDs = command('get_podcaster_latest_episode_ids', {
  fields: (userID: number, count: number | null = 10) => ({ result_count: count, user_id: userID }),
});

export const getEpisodeIDsForReviewTags = command('get_episode_ids_for_review_tags', {
  fields: (tag: string, count: number | null = 10) => ({ review_tag: tag, result_count: count }),
});
