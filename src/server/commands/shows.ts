import type { podcastEpisodeSearchTypes } from '@/core/constants/places';
import { getField } from '@/core/records';
import { changeRecord } from '../caches/entityCaches';
import type { FriendListenData } from '../caches/entityRecords';
import type { ServerMessage } from '../socket/messages';
import { command } from './command';
import { updateDynamicFieldsForEpisodes } from './episodes';

/** Episode ids that a show's record keeps. */
const firstPage = 10;

const episodeIDsOf = (answer: ServerMessage) => getField<number[]>(answer, 'episode_ids', []);

const keepEpisodeFields = (answer: ServerMessage) =>
  updateDynamicFieldsForEpisodes(
    episodeIDsOf(answer),
    getField(answer, 'episode_ratings', []),
    getField(answer, 'bookmark_data', []),
  );

/** Brings what is given of these fields to the cached show. */
export function updateDynamicFieldsForPodcasts(
  podcastID: number,
  episodeIDs?: number[] | null,
  subscribed?: boolean | null,
  trackCount?: number | null,
  friendsData?: FriendListenData | null,
): void {
  changeRecord('podcastsDataCache', podcastID, (show) => ({
    subscribed: subscribed ?? show.subscribed,
    episodeIDs: episodeIDs ?? show.episodeIDs,
    track_count: trackCount ?? show.track_count,
    friend_listen_data: friendsData ?? show.friend_listen_data,
  }));
}

/** A show that only the public directory knows is asked for by its id there. */
export const getPodcastInfo = command('get_podcast_info', {
  fields: (podcastID?: number | null, itunesID?: number | string | null) => ({
    podcast_id: podcastID,
    itunes_id: itunesID,
  }),
  onAnswer: (answer) => {
    keepEpisodeFields(answer);
    const podcastID = getField<number | undefined>(answer, 'podcast_id');
    if (!podcastID) return;
    updateDynamicFieldsForPodcasts(
      podcastID,
      episodeIDsOf(answer),
      getField(answer, 'subscribed', false),
      getField(answer, 'track_count'),
      getField(answer, 'friend_listen_data'),
    );
  },
});

export const getPodcastEpisodeIDs = command('get_podcast_episode_ids', {
  fields: (
    podcastID: number,
    count: number | null = 10,
    isReversed?: boolean,
    isBestRatedOnly?: boolean,
  ) => ({
    podcast_id: podcastID,
    result_count: count,
    reverse_order: isReversed ?? false,
    highest_rated_only: isBestRatedOnly ?? false,
  }),
  onAnswer: (answer, podcastID, _count, isReversed, isBestRatedOnly) => {
    keepEpisodeFields(answer);
    if (isReversed || isBestRatedOnly) return;
    updateDynamicFieldsForPodcasts(podcastID, episodeIDsOf(answer).slice(0, firstPage));
  },
});

export const searchEpisodesAndPodcasts = command('search_episodes_and_podcasts', {
  fields: (
    podcastID: number | null,
    term: string,
    searchType: keyof typeof podcastEpisodeSearchTypes,
    count?: number,
  ) => ({
    podcast_id: podcastID,
    search_term: term,
    search_type: searchType,
    result_count: count,
  }),
});

export const searchEpisodesInPodcast = command('search_episodes_in_podcast', {
  offlineAlert: true,
  fields: (podcastID: number, term: string, count?: number) => ({
    podcast_id: podcastID,
    search_term: term,
    result_count: count,
  }),
});

/** Tells the server of shows in the public directory, so that it adds those it lacks. */
export const addNewPodcastsToDatabase = command('add_new_podcasts_to_database', {
  fields: (itunesIDs: string[]) => ({ id_array: itunesIDs }),
});

export const getPodcastOrEpisodeFromItunesLink = command(
  'get_podcast_or_episode_from_itunes_link',
  { offlineAlert: true, fields: (link: string) => ({ itunes_link: link }) },
);

export const getRecommendedSharePodcastIDs = command('get_recommended_share_podcast_ids');
