import type { ID } from '@/core/records/ids';
import { getState } from '@/core/store';
import { files } from '@/platform/files';
import { putSlice } from '../caches/slices';
import { getDownloadEntry, removeDownloadEntry } from './entries';
import {
  audioExtension,
  getEpisodeDownloadDirectory,
  getEpisodeImageDownloadDirectory,
} from './paths';
import { isTransferring, stopAllTransfers, stopTransfer } from './transfers';

/** Deletes the files in the background and ignores failures. */
export function deleteDownloadFiles(episodeID: number, downloadURL: string): void {
  const audio = getEpisodeDownloadDirectory(episodeID, audioExtension(downloadURL));
  for (const path of [audio, getEpisodeImageDownloadDirectory(episodeID)]) {
    files.remove(path).catch(() => {});
  }
}

/** Deletes a download, or cancels it if it is still in progress. */
export function deleteDownloadedEpisode(podcastID: ID, episodeID: number): void {
  const entry = getDownloadEntry(podcastID, episodeID);
  if (!entry) return;
  deleteDownloadFiles(episodeID, entry.downloadURL);
  removeDownloadEntry(podcastID, episodeID);
  stopTransfer(episodeID);
}

export function deleteAllDownloadedEpisodes(): void {
  for (const folder of [getEpisodeDownloadDirectory(), getEpisodeImageDownloadDirectory()]) {
    files.removeFolder(folder).catch(() => {});
  }
  putSlice('downloadedEpisodesDataCache', null);
  stopAllTransfers();
}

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
