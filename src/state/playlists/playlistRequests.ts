import type { Ending } from '@/core/requests/Ending';
import { latestAsked } from '@/core/requests/latestAsked';
import { dispatch, getState } from '@/core/store';
import { failureTeller } from '@/core/toast/failureTeller';
import { getEpisodeAndShowIDsForPlaylist, refreshPlaylistCache } from '@/server/commands/playlists';
import {
  PlaylistActions,
  setFetchingPlaylistsError,
  setPlayListItems,
  setPlaylistArray,
  setPlaylistDetails,
  startFetchingPlaylist,
  startFetchingPlaylistArray,
} from './PlaylistActionCreators';

/**
 * Loads lists for the pages that share the `playlists` slice. Each of its places belongs to whoever
 * asked last: an answer for somebody before them, or for a page that has been left, is dropped.
 */

/** Runs once, in any case, and hears whether the slice now holds what was asked for. */
type Done = (hasArrived: boolean) => void;

const askForDetails = latestAsked();
const askForItems = latestAsked();
const askForArray = latestAsked();

const gone = 'It has been deleted, or made private.';

export async function getPlaylistDetailsInRedux(playlistID: number): Promise<Ending> {
  const isLatest = askForDetails();
  dispatch(startFetchingPlaylist());
  const outcome = await refreshPlaylistCache.ask([playlistID]);
  const { loadingPlaylistDetails, playlistDetails } = getState().playlists;
  if (!isLatest() || !loadingPlaylistDetails) return outcome;

  const [playlist] = outcome.ok ? outcome.body.playlists : [];
  const isGone = outcome.ok && !playlist;
  if (playlist) dispatch(setPlaylistDetails(playlist));
  else if (isGone && playlistDetails?.id === playlistID) dispatch(setPlaylistDetails(null));
  else dispatch(setFetchingPlaylistsError());
  return isGone ? { ok: false, message: gone } : outcome;
}

export async function getEpisodeAndShowIDsForPlaylistinRedux(playlistID: number): Promise<Ending> {
  const isLatest = askForItems(playlistID);
  const outcome = await getEpisodeAndShowIDsForPlaylist.ask(playlistID);
  if (isLatest() && outcome.ok) {
    dispatch(setPlayListItems({ playlistID, items: outcome.body.playlist_item_ids }));
  }
  return outcome;
}

/** Makes a list the open one: its items and its details. */
export async function loadPlaylist(playlistID: number): Promise<Ending> {
  const [items, details] = await Promise.all([
    getEpisodeAndShowIDsForPlaylistinRedux(playlistID),
    getPlaylistDetailsInRedux(playlistID),
  ]);
  return details.ok ? items : details;
}

/** After a change of a list. Any other than the open one would take that one's place. */
export function reloadOpenPlaylist(playlistID: number): void {
  if (getState().playlists.playlistDetails?.id === playlistID) loadPlaylist(playlistID);
}

/** Waits for a change of a list that has just been sent: its page shows it, or its failure is said. */
export async function awaitPlaylistChange(
  playlistID: number,
  sent: Promise<Ending>,
): Promise<Ending> {
  const tell = failureTeller();
  const ending = await sent;
  if (ending.ok) reloadOpenPlaylist(playlistID);
  else tell();
  return ending;
}

export function getPlaylistArrayInRedux(playlistIDs: number[], done?: Done): void {
  const isLatest = askForArray();
  dispatch(startFetchingPlaylistArray());
  if (playlistIDs.length === 0) {
    dispatch(setPlaylistArray([]));
    done?.(true);
    return;
  }
  refreshPlaylistCache(playlistIDs, (outcome) => {
    const isWanted = isLatest() && getState().playlists.loadingPlaylistArray;
    const hasArrived = isWanted && outcome.ok;
    if (hasArrived) dispatch(setPlaylistArray(outcome.body.playlists));
    else if (isWanted) dispatch({ type: PlaylistActions.GET_PLAYLIST_ARRAY_FAILURE });
    done?.(hasArrived);
  });
}
