import { record, requestedList } from '@/core/records/shapes';
import { getState } from '@/core/store';
import { type IdTypePair, idTypePair } from '../caches/entityRecords';
import { putSlice } from '../caches/slices';
import { idPage, unlessBlank } from './answers';
import { command } from './command';

/**
 * Commands for the id lists behind the library and the discovery rows. `processMessage` stores the
 * user's own lists by the `message_id` of the response.
 */

/** Creates a command that fetches the first `count` ids of a list, returned in the field `list`. */
export const idListCommand = <Name extends string>(name: string, list: Name) =>
  command(name, {
    fields: (count: number | null = 10) => ({ result_count: count }),
    answer: idPage(list),
  });

export const getSubscibedPodcastIDs = idListCommand('get_subscibed_podcast_ids', 'podcast_ids');
export const getBookmarkedEpisodeIDs = idListCommand('get_bookmarked_episode_ids', 'episode_ids');
export const getLatestEpisodeIDs = idListCommand('get_latest_episode_ids', 'episode_ids');
export const getEpisodesToReviewIDs = idListCommand('get_episodes_to_review_ids', 'episode_ids');
/** Returns post ids, not episode ids. */
export const getReviewedEpisodeIDs = idListCommand('get_reviewed_episode_ids', 'feed_ids');
export const getInfluencerLikedEpisodesIDs = idListCommand(
  'get_influencer_liked_episodes_ids',
  'episode_ids',
);
export const getTopTredingEpisodeIDs = idListCommand('get_top_treding_episode_ids', 'episode_ids');

export const getBookmarks = command('get_bookmarks_id_array', {
  fields: (count: number | null = 10) => ({ result_count: count }),
  answer: unlessBlank(record({ bookmarks: requestedList(idTypePair) })),
  onAnswer: ({ bookmarks }) => putSlice('bookmarkedEpisodesIDCache', bookmarks),
});

/** Updates the library's list of bookmarks (newest first) after a change that doesn't reload it. */
export function updateBookmarkList(item: IdTypePair, isSet: boolean): void {
  const others = getState().bookmarkedEpisodesIDCache.filter(
    ({ id, type }) => id !== item.id || type !== item.type,
  );
  putSlice('bookmarkedEpisodesIDCache', isSet ? [item, ...others] : others);
}

/** Reloads the lists that change when the user subscribes or unsubscribes. */
export function reloadSubscriptions(): void {
  getLatestEpisodeIDs();
  getSubscibedPodcastIDs();
}

export const getRecommendedPodcastIDs = command('get_recommended_podcast_ids', {
  fields: (tag?: string | null, count: number | null = 10) => ({
    podcast_tag: tag,
    result_count: count,
  }),
  answer: idPage('podcast_ids'),
});

export const getPodcasterLatestEpisodeIDs = command('get_podcaster_latest_episode_ids', {
  fields: (userID: number, count: number | null = 10) => ({ result_count: count, user_id: userID }),
  answer: idPage('episode_ids'),
});

export const getEpisodeIDsForReviewTags = command('get_episode_ids_for_review_tags', {
  fields: (tag: string, count: number | null = 10) => ({ review_tag: tag, result_count: count }),
  answer: idPage('episode_ids'),
});

// Not used by the app yet.

export const getAdminRecommendedEpisodeIDs = idListCommand(
  'get_admin_recommended_episode_ids',
  'episode_ids',
);
