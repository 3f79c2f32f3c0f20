import { showAlert } from '@/core/dialogs/alerts';
import { getState } from '@/core/store';
import { files } from '@/platform/files';
import { isDownloadFailure } from '@/platform/files/failure';
import type { DownloadEntry } from '../caches/records';
import { deleteDownloadedEpisode, deleteDownloadFiles } from './deletion';
import { downloadEntry, putDownloadEntry } from './entries';
import { keepPicture, recordToKeep } from './episodeData';
import { audioExtension, getEpisodeDownloadDirectory } from './paths';
import { beginTransfer, type DownloadDone, isTransferring } from './transfers';

const alreadyThere = 'You have already downloaded this podcast, remove it first!';
const notAvailable = 'Download failed, the episode is not available!';
const noSpace = 'Download failed, there is not enough free space on your device!';

/** Milliseconds between two reports of how far a transfer has come. */
const reportPause = 200;

/** Passes on at most one report in each pause. */
function seldom(report: (share: number) => void): (share: number) => void {
  let reportedAt = 0;
  return (share) => {
    if (Date.now() - reportedAt < reportPause) return;
    reportedAt = Date.now();
    report(share);
  };
}

/**
 * Keeps an episode on the device. Its entry in the store tells how far that has come; deleting the
 * entry cancels it.
 */
export async function downloadEpisodeAndSave(
  address: string,
  podcastID: number,
  episodeID: number,
  done?: DownloadDone,
): Promise<void> {
  if (downloadEntry(podcastID, episodeID)?.downloadCompleted || isTransferring(episodeID)) {
    showAlert(alreadyThere);
    done?.();
    return;
  }
  // An earlier run of the app may have ended halfway through it.
  deleteDownloadedEpisode(podcastID, episodeID);

  const transfer = beginTransfer(episodeID, done);
  putDownloadEntry(podcastID, episodeID, {
    downloadURL: address,
    downloadPercentage: 0,
    downloadStartTime: Date.now(),
    apiConnectionCount: getState().apiConnectionCount,
  });
  const update = (changes: Partial<DownloadEntry>) => {
    const entry = downloadEntry(podcastID, episodeID);
    if (!entry || !transfer.isPending()) return false;
    putDownloadEntry(podcastID, episodeID, { ...entry, ...changes });
    return true;
  };

  const audioPath = getEpisodeDownloadDirectory(episodeID, audioExtension(address));
  try {
    await files.download(address, audioPath, {
      signal: transfer.signal,
      onProgress: seldom((downloadPercentage) => update({ downloadPercentage })),
    });
    const record = await recordToKeep(address, podcastID, episodeID);
    const image = await keepPicture(record, transfer.signal);
    const isKept = update({
      downloadPercentage: 1,
      downloadCompleted: true,
      episodeData: { ...record, downloadedAudio: audioPath, image },
    });
    if (isKept) transfer.end(audioPath);
    // It was cancelled just as a file had come in whole.
    else if (!downloadEntry(podcastID, episodeID)) deleteDownloadFiles(episodeID, address);
  } catch (failure) {
    if (!transfer.isPending()) return;
    showAlert(isDownloadFailure(failure) && failure.kind === 'space' ? noSpace : notAvailable);
    deleteDownloadedEpisode(podcastID, episodeID);
  }
}
