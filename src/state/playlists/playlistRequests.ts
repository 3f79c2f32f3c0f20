import { latestRequest } from '@/core/requests/latestRequest';
import { isRefusal, type RequestResult } from '@/core/requests/RequestResult';
import { dispatch, getState } from '@/core/store';
import { failureToast } from '@/core/toast';
import { failureReporter } from '@/core/toast/failureReporter';
import { getEpisodeAndShowIDsForPlaylist, refreshPlaylistCache } from '@/server/commands/playlists';
import { listSlot } from '../slots';
import {
  PlaylistActions,
  setFetchingPlaylistsError,
  setPlayListItems,
  setPlaylistArray,
  setPlaylistDetails,
  startFetchingPlaylist,
  startFetchingPlaylistArray,
} from './PlaylistActionCreators';

const gone = 'It has been deleted, or made private.';

export const getPlaylistDetailsInRedux = (playlistID: number): Promise<RequestResult> =>
  dispatch(
    listSlot.to(playlistID, async (dispatch) => {
      dispatch(startFetchingPlaylist());
      const outcome = await refreshPlaylistCache.ask([playlistID]);
      if (!outcome.ok) {
        dispatch(setFetchingPlaylistsError());
        return outcome;
      }
      const [playlist = null] = outcome.body.playlists;
      dispatch(setPlaylistDetails(playlist));
      return playlist ? outcome : { ok: false, message: gone };
    }),
  );

export const getEpisodeAndShowIDsForPlaylistinRedux = (
  playlistID: number,
): Promise<RequestResult> =>
  dispatch(
    listSlot.to(playlistID, async (dispatch) => {
      const outcome = await getEpisodeAndShowIDsForPlaylist.ask(playlistID);
      if (outcome.ok)
        dispatch(setPlayListItems({ playlistID, items: outcome.body.playlist_item_ids }));
      return outcome;
    }),
  );

/** Loads a playlist's items and details into `listSlot`. */
export async function loadPlaylist(playlistID: number): Promise<RequestResult> {
  const [items, details] = await Promise.all([
    getEpisodeAndShowIDsForPlaylistinRedux(playlistID),
    getPlaylistDetailsInRedux(playlistID),
  ]);
  return details.ok ? items : details;
}

/** Reloads a playlist after a change, if a page shows it. */
export function reloadOpenPlaylist(playlistID: number): void {
  if (listSlot.has(playlistID)) loadPlaylist(playlistID);
}

/**
 * Awaits a playlist change, and reports its failure. Then reloads the playlist, also after a refusal:
 * another device may have deleted it. While no page shows it, its cards in the feeds still do.
 */
export async function awaitPlaylistChange(
  playlistID: number,
  sent: Promise<RequestResult>,
): Promise<RequestResult> {
  const reportFailure = failureReporter(failureToast('The list could not be changed.'));
  const result = await sent;
  if (!result.ok) reportFailure();
  if (result.ok || isRefusal(result)) {
    const reload = listSlot.has(playlistID) ? loadPlaylist : getPlaylistDetailsInRedux;
    reload(playlistID);
  }
  return result;
}

// Not used by the app yet.

/** Always runs, exactly once, with whether the requested playlists were stored. */
type Done = (hasArrived: boolean) => void;

const startArrayRequest = latestRequest();

export async function getPlaylistArrayInRedux(playlistIDs: number[], done?: Done): Promise<void> {
  const isLatest = startArrayRequest();
  dispatch(startFetchingPlaylistArray());
  if (playlistIDs.length === 0) {
    dispatch(setPlaylistArray([]));
    done?.(true);
    return;
  }
  const outcome = await refreshPlaylistCache.ask(playlistIDs);
  const isWanted = isLatest() && getState().playlists.loadingPlaylistArray;
  const hasArrived = isWanted && outcome.ok;
  if (hasArrived) dispatch(setPlaylistArray(outcome.body.playlists));
  else if (isWanted) dispatch({ type: PlaylistActions.GET_PLAYLIST_ARRAY_FAILURE });
  done?.(hasArrived);
}
