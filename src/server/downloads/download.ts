import { getImageURI } from '@/core/addresses/pictures';
import { showAlert } from '@/core/dialogs/alerts';
import { getField } from '@/core/records';
import { getState } from '@/core/store';
import { device } from '@/platform/device';
import { files } from '@/platform/files';
import type { DownloadFailure } from '@/platform/files/types';
import { cachedRecord } from '../caches/entityCaches';
import type { EpisodeRecord } from '../caches/entityRecords';
import { getPodcastEpisodesForIDs } from '../caches/fetchers';
import type { DownloadEntry } from '../caches/records';
import { deleteDownloadedEpisode, deleteDownloadFiles } from './deletion';
import { downloadEntry, putDownloadEntry } from './entries';
import {
  audioExtension,
  getEpisodeDownloadDirectory,
  getEpisodeImageDownloadDirectory,
} from './paths';
import { beginTransfer, type DownloadDone, isTransferring } from './transfers';

const alreadyThere = 'You have already downloaded this podcast, remove it first!';
const notAvailable = 'Download failed, the episode is not available!';
const noSpace = 'Download failed, there is not enough free space on your device!';

/** Milliseconds between two reports of how far a transfer has come. */
const reportPause = 200;

/** Milliseconds that the server has to say what it knows of an episode. */
const patience = 10_000;

/** Passes on at most one report in each pause. */
function seldom(report: (share: number) => void): (share: number) => void {
  let reportedAt = 0;
  return (share) => {
    if (Date.now() - reportedAt < reportPause) return;
    reportedAt = Date.now();
    report(share);
  };
}

/** What the server says of the episode now; without an answer, what the device knows of it. */
async function recordToKeep(
  address: string,
  podcastID: number,
  episodeID: number,
): Promise<EpisodeRecord> {
  const fetched = await new Promise<EpisodeRecord | undefined>((resolve) => {
    const timer = setTimeout(resolve, patience);
    getPodcastEpisodesForIDs([episodeID], true, (answer) => {
      clearTimeout(timer);
      resolve(getField<EpisodeRecord[]>(answer, 'episodes', [])[0]);
    });
  });
  return (
    fetched ??
    cachedRecord('episodesDataCache', episodeID) ?? {
      id: episodeID,
      audio: address,
      podcast_data: cachedRecord('podcastsDataCache', podcastID) ?? { id: podcastID },
    }
  );
}

/** Where the picture is from now on: on the device, or still at the server when it can't be had. */
async function keepPicture(
  { id, image }: EpisodeRecord,
  signal: AbortSignal,
): Promise<string | undefined> {
  if (!image) return image;
  const path = getEpisodeImageDownloadDirectory(id);
  try {
    await files.download(getImageURI(image).uri, path, { signal });
    return device.system === 'android' ? `file://${path}` : path;
  } catch {
    return image;
  }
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
    if (!entry || !transfer.isUnderWay()) return false;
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
    if (!transfer.isUnderWay()) return;
    showAlert((failure as DownloadFailure).kind === 'space' ? noSpace : notAvailable);
    deleteDownloadedEpisode(podcastID, episodeID);
  }
}
