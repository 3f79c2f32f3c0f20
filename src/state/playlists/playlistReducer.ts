import * as shape from '@/core/records/shapes';
import { requestTypes } from '@/core/requests/requestTypes';
import { put, requestChanges, sliceReducer } from '@/core/store/slice';
import { idTypePair, playlistRecord } from '@/server/caches/entityRecords';
import type { ListedItems } from './PlaylistActionCreators';
import { PlaylistActions } from './PlaylistActions';

export const savedPlaylists = shape.partial({
  playlistDetails: shape.orNull(playlistRecord),
  playlistItemIDs: shape.list(idTypePair),
  /** The list that these are the items of. */
  itemsPlaylistID: shape.orNull(shape.number),
  playlistArray: shape.list(playlistRecord),
  /** The user's own Lists tab has to load its lists again. */
  listRefreshTrigger: shape.flag,
});

/** The list that the list page shows, and the lists of the profile that is open. */
interface PlaylistsSlice extends Required<shape.Read<typeof savedPlaylists>> {
  loadingPlaylistDetails: boolean;
  loadingPlaylistArray: boolean;
}

declare module '@/core/store' {
  interface RootState {
    playlists: PlaylistsSlice;
  }
}

const defaults: PlaylistsSlice = {
  playlistDetails: null,
  loadingPlaylistDetails: false,
  playlistItemIDs: [],
  itemsPlaylistID: null,
  playlistArray: [],
  loadingPlaylistArray: false,
  listRefreshTrigger: false,
};

export const playlistReducer = sliceReducer<PlaylistsSlice>(defaults, {
  ...requestChanges<PlaylistsSlice>(requestTypes('GET_PLAYLIST_DETAILS'), {
    reply: 'playlistDetails',
    loading: 'loadingPlaylistDetails',
  }),
  ...requestChanges<PlaylistsSlice>(requestTypes('GET_PLAYLIST_ARRAY'), {
    reply: 'playlistArray',
    loading: 'loadingPlaylistArray',
  }),
  [PlaylistActions.GET_PLAYLIST_ITEMS_SUCCESS]: (_, { playlistID, items }: ListedItems) => ({
    playlistItemIDs: items,
    itemsPlaylistID: playlistID,
  }),
  [PlaylistActions.SET_LIST_REFRESH_TRIGGER]: put('listRefreshTrigger'),
  // What is still under way was for the profile that has been closed.
  [PlaylistActions.CLEAR_PLAYLIST_ARRAY]: () => ({
    playlistArray: [],
    loadingPlaylistArray: false,
  }),
});
