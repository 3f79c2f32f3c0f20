import { playerUserAgent } from '@/core/constants/appInfo';
import { showAlert } from '@/core/dialogs/alerts';
import { getState } from '@/core/store';
import { files } from '@/platform/files';
import { isDownloadFailure } from '@/platform/files/failure';
import type { DownloadFailureKind } from '@/platform/files/types';
import type { DownloadEntry } from '../caches/records';
import { deleteDownloadedEpisode, deleteDownloadFiles } from './deletion';
import { getDownloadEntry, putDownloadEntry } from './entries';
import { downloadImage, recordForDownload } from './episodeData';
import { audioExtension, getEpisodeDownloadDirectory } from './paths';
import { beginTransfer, type DownloadDone, isTransferring } from './transfers';

const alreadyThere = 'You have already downloaded this podcast, remove it first!';
const notAvailable = 'Download failed, the episode is not available!';

/** The messages of failures that say nothing about the episode. */
const messages: Partial<Record<DownloadFailureKind, string>> = {
  network: 'Download failed, the connection was lost!',
  space: 'Download failed, there is not enough free space on your device!',
};

/** The minimum time between two progress updates, in milliseconds. */
const progressIntervalMs = 200;

/** Throttles a progress callback. */
function throttled(report: (share: number) => void): (share: number) => void {
  let reportedAt = 0;
  return (share) => {
    if (Date.now() - reportedAt < progressIntervalMs) return;
    reportedAt = Date.now();
    report(share);
  };
}

/**
 * Downloads an episode to the device. Its entry in the store tracks the progress; deleting the
 * entry cancels the download.
 */
export async function downloadEpisodeAndSave(
  url: string,
  podcastID: number,
  episodeID: number,
  done?: DownloadDone,
): Promise<void> {
  if (getDownloadEntry(podcastID, episodeID)?.downloadCompleted || isTransferring(episodeID)) {
    showAlert(alreadyThere);
    done?.();
    return;
  }
  // The app may have been killed halfway through an earlier download of this episode.
  deleteDownloadedEpisode(podcastID, episodeID);

  const transfer = beginTransfer(episodeID, done);
  putDownloadEntry(podcastID, episodeID, {
    downloadURL: url,
    downloadPercentage: 0,
    downloadStartTime: Date.now(),
    apiConnectionCount: getState().apiConnectionCount,
  });
  const update = (changes: Partial<DownloadEntry>) => {
    const entry = getDownloadEntry(podcastID, episodeID);
    if (!entry || !transfer.isPending()) return false;
    putDownloadEntry(podcastID, episodeID, { ...entry, ...changes });
    return true;
  };

  const audioPath = getEpisodeDownloadDirectory(episodeID, audioExtension(url));
  let episodeData: DownloadEntry['episodeData'];
  try {
    await files.download(url, audioPath, {
      headers: { 'User-Agent': playerUserAgent },
      signal: transfer.signal,
      onProgress: throttled((downloadPercentage) => update({ downloadPercentage })),
      // Nobody would find or delete the audio file if the app were killed before there is a record.
      beforeStoring: async () => {
        const record = await recordForDownload(url, podcastID, episodeID);
        const image = await downloadImage(record, transfer.signal);
        episodeData = { ...record, downloadedAudio: audioPath, image };
      },
    });
    const isStored = update({ downloadPercentage: 1, downloadCompleted: true, episodeData });
    if (isStored) transfer.end(audioPath);
    // The download was cancelled just as a file finished.
    else if (!getDownloadEntry(podcastID, episodeID)) deleteDownloadFiles(episodeID, url);
  } catch (failure) {
    if (!transfer.isPending()) return;
    showAlert((isDownloadFailure(failure) && messages[failure.kind]) || notAvailable);
    deleteDownloadedEpisode(podcastID, episodeID);
  }
}
