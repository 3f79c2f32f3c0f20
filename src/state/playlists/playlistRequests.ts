import { latestAsked } from '@/core/requests/latestAsked';
import { dispatch, getState } from '@/core/store';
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

export function getPlaylistDetailsInRedux(playlistID: number): void {
  const isLatest = askForDetails();
  dispatch(startFetchingPlaylist());
  refreshPlaylistCache([playlistID], (outcome) => {
    if (!isLatest() || !getState().playlists.loadingPlaylistDetails) return;
    const [playlist] = outcome.ok ? outcome.body.playlists : [];
    dispatch(playlist ? setPlaylistDetails(playlist) : setFetchingPlaylistsError());
  });
}

export function getEpisodeAndShowIDsForPlaylistinRedux(playlistID: number, done?: Done): void {
  const isLatest = askForItems(playlistID);
  getEpisodeAndShowIDsForPlaylist(playlistID, (outcome) => {
    const hasArrived = isLatest() && outcome.ok;
    if (hasArrived) dispatch(setPlayListItems(outcome.body.playlist_item_ids));
    done?.(hasArrived);
  });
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
