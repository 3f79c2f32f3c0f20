import type { podcastEpisodeSearchTypes } from '@/core/constants/places';
import {
  anything,
  either,
  flag,
  list,
  listOrEmpty,
  number,
  orElse,
  orNull,
  type Read,
  record,
  type Shape,
  text,
} from '@/core/records/shapes';
import { changeRecord } from '../caches/entityCaches';
import type { FriendListenData } from '../caches/entityRecords';
import { friendListenData, ids, podcastRecord } from '../caches/entityRecords';
import { idPage, idsOrNone, isLast } from './answers';
import { command } from './command';
import { updateDynamicFieldsForEpisodes } from './episodes';

/** Episode ids that a show's record keeps. */
const firstPage = 10;

/** A hole keeps its place, or the rows behind it would be out of step. */
const inStep = <Value>(value: Shape<Value>) => listOrEmpty(orElse(orNull(value), null));

/** Episodes as two lists that run in step. */
const episodeRows = {
  episode_ids: idsOrNone,
  episode_ratings: inStep(number),
};
const episodeList = record({ ...episodeRows, episode_ids: ids, last_episode_included: isLast });

const keepEpisodeFields = (rows: Omit<Read<typeof episodeList>, 'last_episode_included'>) =>
  updateDynamicFieldsForEpisodes(rows.episode_ids, rows.episode_ratings);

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
  answer: record(
    { podcast_id: number, ...episodeRows },
    { subscribed: flag, track_count: number, friend_listen_data: friendListenData },
  ),
  onAnswer: (answer) => {
    keepEpisodeFields(answer);
    const { podcast_id, episode_ids, subscribed, track_count, friend_listen_data } = answer;
    updateDynamicFieldsForPodcasts(
      podcast_id,
      episode_ids,
      subscribed,
      track_count,
      friend_listen_data,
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
  answer: episodeList,
  onAnswer: (answer, podcastID, _count, isReversed, isBestRatedOnly) => {
    keepEpisodeFields(answer);
    if (isReversed || isBestRatedOnly) return;
    updateDynamicFieldsForPodcasts(podcastID, answer.episode_ids.slice(0, firstPage));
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
  /** The ids of the episodes whose titles match. */
  answer: record({ epsiode_titles: ids }),
});

export const searchEpisodesInPodcast = command('search_episodes_in_podcast', {
  offlineAlert: true,
  fields: (podcastID: number, term: string, count?: number) => ({
    podcast_id: podcastID,
    search_term: term,
    result_count: count,
  }),
  answer: idPage('episode_ids'),
});

/** Tells the server of shows in the public directory, so that it adds those it lacks. */
export const addNewPodcastsToDatabase = command('add_new_podcasts_to_database', {
  fields: (itunesIDs: string[]) => ({ id_array: itunesIDs }),
});

/** What a link into the public directory leads to. */
const importPodcastInfo = record(
  { podcast: podcastRecord },
  /** With an `existing_item`, the user has posted the episode already. */
  { epsiode: record({ id: number }, { title: text, image: text, existing_item: anything }) },
);
export type ImportPodcastInfo = Read<typeof importPodcastInfo>;

export const getPodcastOrEpisodeFromItunesLink = command(
  'get_podcast_or_episode_from_itunes_link',
  {
    offlineAlert: true,
    fields: (link: string) => ({ itunes_link: link }),
    answer: record({ podcast_info: importPodcastInfo }),
  },
);

const directoryShow = record(
  { itunesID: either(number, text) },
  { title: text, image: text, artist: text },
);

/** In spite of its name, it answers shows of the directory. */
export const getRecommendedSharePodcastIDs = command('get_recommended_share_podcast_ids', {
  answer: record({ podcast_ids: list(directoryShow) }),
});
