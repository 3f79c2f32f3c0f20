import type { RootState } from '@/core/store';
import type { PlayingEpisode } from '@/player/records';
import type { EpisodeRecord } from '@/server/caches/entityRecords';
import * as AppManager from '@/services/AppManager';

export type DownloadsRow =
  | { podcastID: number; episode: EpisodeRecord }
  | { podcastID: number; episode?: undefined; heading: string };

/**
 * The finished downloads, grouped under their show's name; shows and episodes are sorted by
 * ascending id. Uses only the data saved with each download: the caches may have evicted the
 * episode, and can't refetch it offline.
 */
export const downloadRows = (downloads: RootState['downloadedEpisodesDataCache']): DownloadsRow[] =>
  // Integer keys are iterated in ascending order.
  Object.entries(downloads ?? {}).flatMap(([id, ofShow]) => {
    const podcastID = Number(id);
    const rows = Object.values(ofShow).flatMap(({ downloadCompleted, episodeData: episode }) =>
      downloadCompleted && episode ? { podcastID, episode } : [],
    );
    const heading = rows.find(({ episode }) => episode.podcast_data?.title)?.episode.podcast_data
      ?.title;
    return heading ? [{ podcastID, heading }, ...rows] : rows;
  });

/** Converts a downloaded episode to the shape that the player takes. */
export function displayRecord(episode: EpisodeRecord): PlayingEpisode {
  const { id, podcast_data, downloadedAudio, image } = episode;
  return {
    ...episode,
    // The player expects this field in a different shape.
    friend_listen_data: undefined,
    episode_id: id,
    parent_podcast_title: podcast_data?.title,
    downloaded_url: downloadedAudio,
    audio_url: downloadedAudio,
    downloaded_image:
      AppManager.platformIsIOS() && image?.startsWith('/') ? `file://${image}` : image,
  };
}
