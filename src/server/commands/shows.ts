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
import { friendListenData, podcastRecord } from '../caches/entityRecords';
import { idPage, idsOrEmpty, requestedIDs, unlessBlank } from './answers';
import { command } from './command';
import { updateDynamicFieldsForEpisodes } from './episodes';

/** How many episode ids are cached on a show's record. */
const firstPage = 10;

/** A malformed entry becomes null instead of being dropped, to keep parallel arrays aligned. */
const parallelArray = <Value>(value: Shape<Value>) => listOrEmpty(orElse(orNull(value), null));

/** Episodes as parallel arrays of ids and ratings. */
const episodeRows = {
  episode_ids: idsOrEmpty,
  episode_ratings: parallelArray(number),
};
const episodeList = record({
  ...episodeRows,
  episode_ids: requestedIDs,
  last_episode_included: orElse(flag, true),
});

const cacheEpisodeFields = (rows: Omit<Read<typeof episodeList>, 'last_episode_included'>) =>
  updateDynamicFieldsForEpisodes(rows.episode_ids, rows.episode_ratings);

/** Updates the cached show with the arguments that aren't null or undefined. */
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

/**
 * Updates the cached record of a show; its page loads it with `state/catalogue/`. Pass `itunesID` for
 * a show that is known only from the public directory.
 */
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
    cacheEpisodeFields(answer);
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
  answer: unlessBlank(episodeList),
  onAnswer: (answer, podcastID, _count, isReversed, isBestRatedOnly) => {
    cacheEpisodeFields(answer);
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
  answer: record({ epsiode_titles: requestedIDs }),
});

/** Reports shows from the public directory to the server, which adds those that it lacks. */
export const addNewPodcastsToDatabase = command('add_new_podcasts_to_database', {
  fields: (itunesIDs: string[]) => ({ id_array: itunesIDs }),
});

/** The show, and possibly the episode, that a link to the public directory points to. */
const importPodcastInfo = record(
  { podcast: podcastRecord },
  /** `existing_item` is set if the user has already posted the episode. */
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

// Not used by the app yet.

export const searchEpisodesInPodcast = command('search_episodes_in_podcast', {
  offlineAlert: true,
  fields: (podcastID: number, term: string, count?: number) => ({
    podcast_id: podcastID,
    search_term: term,
    result_count: count,
  }),
  answer: idPage('episode_ids'),
});

const directoryShow = record(
  { itunesID: either(number, text) },
  { title: text, image: text, artist: text },
);

/** Despite its name, this returns shows of the public directory, not ids. */
export const getRecommendedSharePodcastIDs = command('get_recommended_share_podcast_ids', {
  answer: record({ podcast_ids: list(directoryShow) }),
});
