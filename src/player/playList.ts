import { idArrayTypes } from '@/core/constants/server';
import { isOnline } from '@/core/device/connection';
import { showAlert, showDefaultError } from '@/core/dialogs/alerts';
import { latestRequest } from '@/core/requests/latestRequest';
import { withTimeout } from '@/core/requests/withTimeout';
import { dispatch } from '@/core/store';
import { cachedRecord } from '@/server/caches/entityCaches';
import type { IdTypePair } from '@/server/caches/entityRecords';
import { getEpisodeAndShowIDsForPlaylist } from '@/server/commands/playlists';
import { launchPlayer, watchLaunch } from './launch';
import { playableRecord } from './records';

/**
 * In milliseconds. A command waits for the socket to reconnect, and playback must not start that
 * long after the press.
 */
const timeout = 15_000;

const alertNoEpisodes = () => showAlert('Sorry... There are no episodes in this list');

/** Plays an episode of a list, and then the episodes below it. */
export function playListFrom(playlistID: number, episodeID: number): Promise<void> {
  const record = playableRecord(cachedRecord('episodesDataCache', episodeID));
  return dispatch(launchPlayer(episodeID, record, true, playlistID));
}

/** Plays a list from its top episode. Lists are displayed in reverse, so that is the last item. */
export function playListItems(
  playlistID: number,
  items: IdTypePair[],
  onNoEpisodes = alertNoEpisodes,
): void {
  const first = items.findLast(({ type }) => type === idArrayTypes.episode);
  if (first) playListFrom(playlistID, first.id);
  else onNoEpisodes();
}

const latestList = latestRequest();

/** Fetches a list's items and plays them, unless the user has started something else meanwhile. */
export async function playList(playlistID: number, onNoEpisodes?: () => void): Promise<void> {
  const isLatest = latestList();
  const isSameLaunch = watchLaunch();
  const outcome = (await isOnline())
    ? await withTimeout(timeout, getEpisodeAndShowIDsForPlaylist.ask(playlistID))
    : { ok: false as const };
  if (!isLatest() || !isSameLaunch()) return;

  if (outcome.ok) playListItems(playlistID, outcome.body.playlist_item_ids, onNoEpisodes);
  else showDefaultError();
}
