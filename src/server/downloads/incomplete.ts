import { getState } from '@/core/store';
import { deleteDownloadedEpisode } from '../standIns';

/**
 * Removes the podcast's unfinished downloads. Those begun under the current connection may still be
 * running and stay.
 */
export function deleteIncompleteEpisodeDownloads(podcastID: number | string): void {
  const { downloadedEpisodesDataCache, apiConnectionCount } = getState();
  const downloads = downloadedEpisodesDataCache?.[podcastID] ?? {};
  for (const [episodeID, entry] of Object.entries(downloads)) {
    if (entry && !entry.downloadCompleted && entry.apiConnectionCount !== apiConnectionCount) {
      deleteDownloadedEpisode(podcastID, Number(episodeID));
    }
  }
}
