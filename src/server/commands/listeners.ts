import { partial } from '@/core/records/shapes';
import { updateRecords } from '../caches/arrivals';
import { changeRecord } from '../caches/entityCaches';
import { listenerFields, listenFields } from '../caches/entityRecords';
import { command } from './command';

// Not used by the app yet.

/** Commands that fetch who has listened to an episode, show or playlist, and how many have. */

type ListenedCache = 'episodesDataCache' | 'podcastsDataCache' | 'playlistsDataCache';

const friendsListened = (name: string, idField: string, cache: ListenedCache) =>
  command(name, {
    fields: (id: number, count: number | null = 10) => ({ [idField]: id, result_count: count }),
    answer: partial(listenerFields),
    onAnswer: (answer, id) =>
      changeRecord(cache, id, ({ friend_listen_data: known }) => ({
        friend_listen_data: {
          ...known,
          followee_feed_item_ids:
            answer.followee_feed_item_ids ?? known?.followee_feed_item_ids ?? [],
          follower_user_ids: answer.follower_user_ids ?? known?.follower_user_ids ?? [],
          other_user_ids: answer.other_user_ids ?? [],
        },
      })),
  });

export const getFriendsListenedForEpisodeID = friendsListened(
  'get_friends_listened_for_episode_id',
  'episode_id',
  'episodesDataCache',
);
export const getFriendsListenedForPodcastID = friendsListened(
  'get_friends_listened_for_podcast_id',
  'podcast_id',
  'podcastsDataCache',
);
export const getFriendsListenedForPlaylistID = friendsListened(
  'get_friends_listened_for_playlist_id',
  'playlist_id',
  'playlistsDataCache',
);

const listenCount = (
  name: string,
  idField: string,
  cache: 'episodesDataCache' | 'podcastsDataCache',
) =>
  command(name, {
    fields: (id: number) => ({ [idField]: id }),
    answer: partial(listenFields),
    onAnswer: ({ listen_count, listened_users }, id) =>
      updateRecords(cache, [{ id, friend_listen_data: { listen_count, listened_users } }]),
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
