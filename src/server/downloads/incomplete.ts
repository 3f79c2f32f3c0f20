import type { ID } from '@/core/records';
import { getState } from '@/core/store';
import { deleteDownloadedEpisode } from './deletion';
import { isTransferring } from './transfers';

/**
 * Removes the podcast's unfinished downloads of earlier connections. One that is still under way has
 * only outlasted its connection, and stays.
 */
export function deleteIncompleteEpisodeDownloads(podcastID: ID): void {
  const { downloadedEpisodesDataCache, apiConnectionCount } = getState();
  for (const [id, entry] of Object.entries(downloadedEpisodesDataCache?.[podcastID] ?? {})) {
    const isAbandoned =
      !entry.downloadCompleted &&
      entry.apiConnectionCount !== apiConnectionCount &&
      !isTransferring(Number(id));
    if (isAbandoned) deleteDownloadedEpisode(podcastID, Number(id));
  }
}
