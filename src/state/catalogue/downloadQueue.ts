import { getUniqueID } from '@/core/records/ids';
import { creator } from '@/core/store/slice';
import { EpisodeActions } from './EpisodeActions';
import type { DownloadQueueEntry } from './records';

/** The episodes to download. `player/downloadQueue.ts` downloads them one at a time. */
interface DownloadQueue {
  downloadQueue: DownloadQueueEntry[];
  downloadingEpisode: boolean;
}

/** Matches by `queueID` if there is one, and otherwise (an entry built by a button) by episode. */
const matchesEntry = (target: DownloadQueueEntry) => (entry: DownloadQueueEntry) =>
  target.queueID === undefined
    ? entry.episodeID === target.episodeID && entry.podcastID === target.podcastID
    : entry.queueID === target.queueID;

export const queueChanges = {
  [EpisodeActions.ADD_ITEM_IN_DOWNLOAD_QUEUE]: (
    { downloadQueue }: DownloadQueue,
    entry: DownloadQueueEntry,
  ) => ({ downloadQueue: [...downloadQueue, entry] }),
  [EpisodeActions.REMOVE_ITEM_FROM_DOWNLOAD_QUEUE]: (
    { downloadQueue, downloadingEpisode }: DownloadQueue,
    target: DownloadQueueEntry,
  ) => {
    const position = downloadQueue.findIndex(matchesEntry(target));
    if (position < 0) return {};
    return {
      downloadQueue: downloadQueue.filter((_, index) => index !== position),
      downloadingEpisode: downloadingEpisode && position > 0,
    };
  },
  [EpisodeActions.START_DOWNLOADING_EPISODE]: () => ({ downloadingEpisode: true }),
};

export const addItemInDownloadQueue = (entry: DownloadQueueEntry) => ({
  type: EpisodeActions.ADD_ITEM_IN_DOWNLOAD_QUEUE,
  payload: { ...entry, queueID: getUniqueID() },
});

/**
 * A finished download passes its own queue entry, so it can't remove a newer one for the episode.
 */
export const removeItemFromDownloadQueue = creator<DownloadQueueEntry>(
  EpisodeActions.REMOVE_ITEM_FROM_DOWNLOAD_QUEUE,
);

export const startDownloadingEpisode = creator(EpisodeActions.START_DOWNLOADING_EPISODE);
