import { dispatch, getState, store } from '@/core/store';
import { downloadEpisodeAndSave } from '@/server/downloads/download';
import {
  removeItemFromDownloadQueue,
  startDownloadingEpisode,
} from '@/state/catalogue/EpisodeActionCreators';

/** Downloads the first episode that waits, unless one is under way. */
function work(): void {
  const { downloadQueue, downloadingEpisode } = getState().episodes;
  const [next] = downloadQueue;
  if (!next || downloadingEpisode) return;

  dispatch(startDownloadingEpisode());
  const done = () => dispatch(removeItemFromDownloadQueue(next));
  downloadEpisodeAndSave(next.audioURL, next.podcastID, next.episodeID, done);
}

/** Works off the queue, one episode after the other; returns what ends that. */
export const startDownloadQueue = (): (() => void) => store.subscribe(work);
