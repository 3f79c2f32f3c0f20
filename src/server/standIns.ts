import { dispatch } from '@/core/store';
import { files } from '@/platform/files';
import { DataCacheActions } from './caches/DataCacheActions';
import { getEpisodeDownloadDirectory, getEpisodeImageDownloadDirectory } from './downloads/paths';

/**
 * Stand-ins for downloads. Each answers the way its failure would, and goes
 * away when the real one is built; the file goes with the last of them.
 */

export function deleteDownloadedEpisode(_podcastID: number | string, _episodeID: number): void {}

export function deleteAllDownloadedEpisodes(): void {
  dispatch(DataCacheActions.downloadedEpisodesDataCacheUpdated(null));
  for (const folder of [getEpisodeDownloadDirectory(), getEpisodeImageDownloadDirectory()]) {
    files.removeFolder(folder).catch(() => {});
  }
}
