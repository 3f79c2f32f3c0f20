import type { ID } from '@/core/records';
import { files } from '@/platform/files';
import { putSlice } from '../caches/slices';
import { downloadEntry, removeDownloadEntry } from './entries';
import {
  audioExtension,
  getEpisodeDownloadDirectory,
  getEpisodeImageDownloadDirectory,
} from './paths';
import { stopAllTransfers, stopTransfer } from './transfers';

/** The files go in the background; one that can't be deleted is left. */
export function deleteDownloadFiles(episodeID: number, downloadURL: string): void {
  const audio = getEpisodeDownloadDirectory(episodeID, audioExtension(downloadURL));
  for (const path of [audio, getEpisodeImageDownloadDirectory(episodeID)]) {
    files.remove(path).catch(() => {});
  }
}

/** Deletes a download, or cancels it while it is under way. */
export function deleteDownloadedEpisode(podcastID: ID, episodeID: number): void {
  const entry = downloadEntry(podcastID, episodeID);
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
