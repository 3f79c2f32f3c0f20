import { getField } from '@/core/records';
import { changeRecord } from '../caches/entityCaches';
import type { ServerMessage } from '../socket/messages';
import { command } from './command';

/** How many people listened to an episode or a show, and who. */

const keepListenCount =
  (cache: 'episodesDataCache' | 'podcastsDataCache') => (answer: ServerMessage, id: number) => {
    changeRecord(cache, id, ({ friend_listen_data }) => ({
      friend_listen_data: {
        ...friend_listen_data,
        listen_count: getField(answer, 'listen_count', 0),
        listened_users: getField(answer, 'listened_users', []),
      },
    }));
  };

export const getEpsiodeListenedDataForEpisodeID = command(
  'get_epsiode_listened_data_for_episode_id',
  {
    fields: (episodeID: number) => ({ episode_id: episodeID }),
    onAnswer: keepListenCount('episodesDataCache'),
  },
);

export const getPodcastListenedDataForPodcastID = command(
  'get_podcast_listened_data_for_podcast_id',
  {
    fields: (podcastID: number) => ({ podcast_id: podcastID }),
    onAnswer: keepListenCount('podcastsDataCache'),
  },
);

export const getPodcastEpisodeListenData = command('get_podcast_episode_listen_data', {
  fields: (episodeID: number, itemID: number) => ({ episode_id: episodeID, item_id: itemID }),
});
