import type { RootState } from '@/core/store';
import type { PlayingEpisode } from '@/player/records';
import type { EpisodeRecord } from '@/server/caches/entityRecords';
import * as AppManager from '@/services/AppManager';

export type DownloadsRow =
  | { podcastID: number; episode: EpisodeRecord }
  | { podcastID: number; episode?: undefined; heading: string };

/**
 * The finished downloads, each show's under its name, shows and episodes by rising id. They are read from
 * what came with the download alone: the caches may have lost the episode, and offline can't get it back.
 */
export const downloadRows = (downloads: RootState['downloadedEpisodesDataCache']): DownloadsRow[] =>
  // Keys that are whole numbers come in rising order.
  Object.entries(downloads ?? {}).flatMap(([id, ofShow]) => {
    const podcastID = Number(id);
    const rows = Object.values(ofShow).flatMap(({ downloadCompleted, episodeData: episode }) =>
      downloadCompleted && episode ? { podcastID, episode } : [],
    );
    const heading = rows.find(({ episode }) => episode.podcast_data?.title)?.episode.podcast_data
      ?.title;
    return heading ? [{ podcastID, heading }, ...rows] : rows;
  });

/** The form in which the player takes a downloaded episode. */
export function displayRecord(episode: EpisodeRecord): PlayingEpisode {
  const { id, podcast_data, downloadedAudio, image } = episode;
  return {
    ...episode,
    // The player reads another form of it.
    friend_listen_data: undefined,
    episode_id: id,
    parent_podcast_title: podcast_data?.title,
    downloaded_url: downloadedAudio,
    audio_url: downloadedAudio,
    downloaded_image:
      AppManager.platformIsIOS() && image?.startsWith('/') ? `file://${image}` : image,
  };
}
