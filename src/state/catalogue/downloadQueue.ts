import { getUniqueID } from '@/core/records';
import { creator } from '@/core/store/slice';
import { EpisodeActions } from './EpisodeActions';
import type { DownloadQueueEntry } from './records';

/** The episodes to download, one at a time; the home shell works through them. */
interface DownloadQueue {
  downloadQueue: DownloadQueueEntry[];
  downloadingEpisode: boolean;
}

/** An entry from the queue means itself; one that a button has put together, its episode. */
const isMeantBy = (meant: DownloadQueueEntry) => (entry: DownloadQueueEntry) =>
  meant.queueID === undefined
    ? entry.episodeID === meant.episodeID && entry.podcastID === meant.podcastID
    : entry.queueID === meant.queueID;

export const queueChanges = {
  [EpisodeActions.ADD_ITEM_IN_DOWNLOAD_QUEUE]: (
    { downloadQueue }: DownloadQueue,
    entry: DownloadQueueEntry,
  ) => ({ downloadQueue: [...downloadQueue, entry] }),
  [EpisodeActions.REMOVE_ITEM_FROM_DOWNLOAD_QUEUE]: (
    { downloadQueue, downloadingEpisode }: DownloadQueue,
    meant: DownloadQueueEntry,
  ) => {
    const place = downloadQueue.findIndex(isMeantBy(meant));
    if (place < 0) return {};
    return {
      downloadQueue: downloadQueue.filter((_, index) => index !== place),
      downloadingEpisode: downloadingEpisode && place > 0,
    };
  },
  [EpisodeActions.START_DOWNLOADING_EPISODE]: () => ({ downloadingEpisode: true }),
};

export const addItemInDownloadQueue = (entry: DownloadQueueEntry) => ({
  type: EpisodeActions.ADD_ITEM_IN_DOWNLOAD_QUEUE,
  payload: { ...entry, queueID: getUniqueID() },
});

/** A download's end hands back the entry from the queue, so that it can't remove a newer one. */
export const removeItemFromDownloadQueue = creator<DownloadQueueEntry>(
  EpisodeActions.REMOVE_ITEM_FROM_DOWNLOAD_QUEUE,
);

export const startDownloadingEpisode = creator(EpisodeActions.START_DOWNLOADING_EPISODE);
