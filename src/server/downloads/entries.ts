import type { ID } from '@/core/records/ids';
import { getState } from '@/core/store';
import type { DownloadEntry } from '../caches/records';
import { putSlice } from '../caches/slices';

export const getDownloadEntry = (podcastID: ID, episodeID: ID): DownloadEntry | undefined =>
  getState().downloadedEpisodesDataCache?.[podcastID]?.[episodeID];

/** The episode record of a completed download. */
export const downloadedEpisode = (episodeID: ID): DownloadEntry['episodeData'] =>
  Object.values(getState().downloadedEpisodesDataCache ?? {})
    .map((ofShow) => ofShow[episodeID])
    .find((entry) => entry?.downloadCompleted)?.episodeData;

/** The local audio path of a completed download. */
export const downloadedAudioPath = (episodeID: ID): string | undefined =>
  downloadedEpisode(episodeID)?.downloadedAudio;

export function putDownloadEntry(podcastID: ID, episodeID: ID, entry: DownloadEntry): void {
  const downloads = getState().downloadedEpisodesDataCache;
  const ofShow = { ...downloads?.[podcastID], [episodeID]: entry };
  putSlice('downloadedEpisodesDataCache', { ...downloads, [podcastID]: ofShow });
}

export function removeDownloadEntry(podcastID: ID, episodeID: ID): void {
  const downloads = getState().downloadedEpisodesDataCache;
  const ofShow = { ...downloads?.[podcastID] };
  delete ofShow[episodeID];
  putSlice('downloadedEpisodesDataCache', { ...downloads, [podcastID]: ofShow });
}

export const finishedDownloads = (
  downloads: Record<string, Record<string, DownloadEntry>> | null | undefined,
): DownloadEntry[] =>
  Object.values(downloads ?? {})
    .flatMap((ofShow) => Object.values(ofShow))
    .filter(({ downloadCompleted }) => downloadCompleted);
