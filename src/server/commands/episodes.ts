import type { idArrayTypes } from '@/core/constants/server';
import { notNull } from '@/core/records/emptiness';
import { listOrEmpty, number, orElse, partial, record, text } from '@/core/records/shapes';
import { taggedUser } from '@/core/text/mentions';
import { updateRecords } from '../caches/arrivals';
import { cachedRecord, changeRecord } from '../caches/entityCaches';
import { idPage } from './answers';
import { command } from './command';

/** Updates the average ratings of cached episodes from parallel arrays of ids and ratings. */
export function updateDynamicFieldsForEpisodes(
  episodeIDs: number[],
  ratings: (number | null)[],
): void {
  if (ratings.length !== episodeIDs.length) return;
  const parts = episodeIDs.map((id, index) => ({
    id,
    review_average: ratings[index] ?? undefined,
  }));
  updateRecords('episodesDataCache', parts);
}

/** Marks a cached episode as started, if the user hadn't listened to it before. */
export function UpdateEpisodeListenedData(episodeID: number): void {
  if (cachedRecord('episodesDataCache', episodeID)?.listened_data !== null) return;
  changeRecord('episodesDataCache', episodeID, { listened_data: { is_played: false } });
}

/** Fetches the user's earlier review of an item. The text is empty if there is none. */
export const getExistingReview = command('get_existing_review', {
  fields: (itemID: number, itemType: keyof typeof idArrayTypes) => ({
    item_id: itemID,
    item_type: itemType,
  }),
  answer: record({ review_text: orElse(text, ''), tagged_users: listOrEmpty(taggedUser) }),
});

export const getAllReviewIDsForEpisode = command('get_all_review_ids_for_episode', {
  fields: (episodeID: number | null | undefined, count?: number) =>
    notNull(episodeID) ? { result_count: count, item_id: episodeID } : null,
  answer: idPage('review_ids'),
});

// Not used by the app yet.

/** Updates the cached number of reviews; the episode's page uses `state/catalogue/`. */
export const getEpisodeInfo = command('get_episode_info', {
  fields: (episodeID: number) => ({ item_id: episodeID }),
  answer: partial({ review_count: number }),
  onAnswer: ({ review_count }, id) => updateRecords('episodesDataCache', [{ id, review_count }]),
});

export const updatePodcastEpisodeDuration = command('update_podcast_episode_duration', {
  fields: (episodeID: number, data: unknown) => ({ item_id: episodeID, data }),
});
