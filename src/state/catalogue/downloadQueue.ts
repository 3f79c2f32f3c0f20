import { getUniqueID } from '@/core/records/ids';
import { creator } from '@/core/store/slice';
import { EpisodeActions } from './EpisodeActions';
import type { DownloadQueueEntry } from './records';

/** The episodes to download. The home shell processes them one at a time. */
interface DownloadQueue {
  downloadQueue: DownloadQueueEntry[];
  downloadingEpisode: boolean;
}

/** Matches by `queueID` if there is one, and otherwise (an entry built by a button) by episode. */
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

/**
 * A finished download passes its own queue entry, so it can't remove a newer one for the episode.
 */
export const removeItemFromDownloadQueue = creator<DownloadQueueEntry>(
  EpisodeActions.REMOVE_ITEM_FROM_DOWNLOAD_QUEUE,
);

export const startDownloadingEpisode = creator(EpisodeActions.START_DOWNLOADING_EPISODE);
