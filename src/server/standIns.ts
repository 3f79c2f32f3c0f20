import { WS_MSG_ERROR } from '@/core/constants/server';
import { dispatch } from '@/core/store';
import { files } from '@/platform/files';
import { DataCacheActions } from './caches/DataCacheActions';
import { getEpisodeDownloadDirectory, getEpisodeImageDownloadDirectory } from './downloads/paths';

/**
 * Stand-ins for the websocket and for downloads. Each answers the way its failure would, and goes
 * away when the real one is built; the file goes with the last of them.
 */

export function establishWebSocketConnection(): void {}

export function disconnectWebsocket(): void {}

export function resetBadgeCount(callback: (message: { message_id: number }) => void): void {
  callback({ message_id: WS_MSG_ERROR });
}

export function deleteDownloadedEpisode(_podcastID: number | string, _episodeID: number): void {}

export function deleteAllDownloadedEpisodes(): void {
  dispatch(DataCacheActions.downloadedEpisodesDataCacheUpdated(null));
  for (const folder of [getEpisodeDownloadDirectory(), getEpisodeImageDownloadDirectory()]) {
    files.removeFolder(folder).catch(() => {});
  }
}
