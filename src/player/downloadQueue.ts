import { dispatch, getState, store } from '@/core/store';
import { downloadEpisodeAndSave } from '@/server/downloads/download';
import {
  removeItemFromDownloadQueue,
  startDownloadingEpisode,
} from '@/state/catalogue/EpisodeActionCreators';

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
