import { partial } from '@/core/records/shapes';
import { changeRecord } from '../caches/entityCaches';
import { listenerFields } from '../caches/entityRecords';
import { command } from './command';

// Not used by the app yet.

/**
 * Commands that fetch which friends and other users have listened to an episode, show or playlist.
 */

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
