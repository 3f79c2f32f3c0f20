import { creator } from '@/core/store/slice';
import type { IdTypePair, PlaylistRecord } from '@/server/caches/entityRecords';
import { PlaylistActions } from './PlaylistActions';

export { PlaylistActions };

export const startFetchingPlaylist = creator(PlaylistActions.GET_PLAYLIST_DETAILS_REQUEST);
export const setPlaylistDetails = creator<PlaylistRecord | null>(
  PlaylistActions.GET_PLAYLIST_DETAILS_SUCCESS,
);
export const setFetchingPlaylistsError = creator(PlaylistActions.GET_PLAYLIST_DETAILS_FAILURE);

export interface ListedItems {
  playlistID: number;
  items: IdTypePair[];
}

export const setPlayListItems = creator<ListedItems>(PlaylistActions.GET_PLAYLIST_ITEMS_SUCCESS);

/** True makes the user's own Lists tab reload; the tab then resets it. */
export const setListRefreshTrigger = creator<boolean>(PlaylistActions.SET_LIST_REFRESH_TRIGGER);

// Not used by the app yet.

export const startFetchingPlaylistArray = creator(PlaylistActions.GET_PLAYLIST_ARRAY_REQUEST);
export const setPlaylistArray = creator<PlaylistRecord[]>(
  PlaylistActions.GET_PLAYLIST_ARRAY_SUCCESS,
);
export const clearPlaylistArray = creator(PlaylistActions.CLEAR_PLAYLIST_ARRAY);
