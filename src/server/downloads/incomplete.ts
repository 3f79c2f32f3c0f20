import type { ID } from '@/core/records/ids';
import { getState } from '@/core/store';
import { deleteDownloadedEpisode } from './deletion';
import { isTransferring } from './transfers';

/**
 * Deletes the show's unfinished downloads from earlier connections. A download that is still
 * running has merely outlived its connection, and is kept.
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
