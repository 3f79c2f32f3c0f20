import { getUniqueID } from '@/core/records/ids';
import { dispatch, getState, store } from '@/core/store';
import { creator } from '@/core/store/slice';
import { downloadEpisodeAndSave } from '@/server/downloads/download';
import { EpisodeActions } from './EpisodeActions';
import type { DownloadQueueEntry } from './records';

/** The episodes to download, one at a time. */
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
  [EpisodeActions.CLEAR_DOWNLOAD_QUEUE]: () => ({ downloadQueue: [], downloadingEpisode: false }),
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

/** The running download goes on until it is deleted. */
export const clearDownloadQueue = creator(EpisodeActions.CLEAR_DOWNLOAD_QUEUE);

export const startDownloadingEpisode = creator(EpisodeActions.START_DOWNLOADING_EPISODE);

/** Starts the first queued download, unless a download is already running. */
function downloadNext(): void {
  const { downloadQueue, downloadingEpisode } = getState().episodes;
  const [next] = downloadQueue;
  if (!next || downloadingEpisode) return;

  dispatch(startDownloadingEpisode());
  const done = () => dispatch(removeItemFromDownloadQueue(next));
  downloadEpisodeAndSave(next.audioURL, next.podcastID, next.episodeID, done);
}

/** Downloads the queued episodes one at a time. Returns a function that unsubscribes. */
export const startDownloadQueue = (): (() => void) => store.subscribe(downloadNext);
