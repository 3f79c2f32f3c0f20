import { partial } from '@/core/records/shapes';
import { refreshRecords } from '../caches/arrivals';
import { listenFields } from '../caches/entityRecords';
import { command } from './command';

// Not used by the app yet.

/** Commands that fetch the listen count and the listeners of an episode or a show. */

const listenCount = (
  name: string,
  idField: string,
  cache: 'episodesDataCache' | 'podcastsDataCache',
) =>
  command(name, {
    fields: (id: number) => ({ [idField]: id }),
    answer: partial(listenFields),
    onAnswer: ({ listen_count, listened_users }, id) =>
      refreshRecords(cache, [{ id, friend_listen_data: { listen_count, listened_users } }]),
  });

export const getEpsiodeListenedDataForEpisodeID = listenCount(
  'get_epsiode_listened_data_for_episode_id',
  'episode_id',
  'episodesDataCache',
);
export const getPodcastListenedDataForPodcastID = listenCount(
  'get_podcast_listened_data_for_podcast_id',
  'podcast_id',
  'podcastsDataCache',
);

export const getPodcastEpisodeListenData = command('get_podcast_episode_listen_data', {
  fields: (episodeID: number, itemID: number) => ({ episode_id: episodeID, item_id: itemID }),
});
