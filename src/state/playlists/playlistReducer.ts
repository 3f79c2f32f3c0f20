import * as shape from '@/core/records/shapes';
import { put, requestChanges, requestTypes, sliceReducer } from '@/core/store/slice';
import { idTypePair, playlistRecord } from '@/server/caches/entityRecords';
import type { ListedItems } from './PlaylistActionCreators';
import { PlaylistActions } from './PlaylistActions';

export const savedPlaylists = shape.partial({
  playlistDetails: shape.orNull(playlistRecord),
  playlistItemIDs: shape.list(idTypePair),
  /** The playlist that `playlistItemIDs` belongs to. */
  itemsPlaylistID: shape.orNull(shape.number),
  /** Makes the user's own Lists tab reload. */
  listRefreshTrigger: shape.flag,

  // Not used by the app yet.

  playlistArray: shape.list(playlistRecord),
});

/** The playlist on the list page. */
interface PlaylistsSlice extends Required<shape.Read<typeof savedPlaylists>> {
  // Not used by the app yet.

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
  // A request still in flight was for the closed profile. Resetting the flag drops its response.
  [PlaylistActions.CLEAR_PLAYLIST_ARRAY]: () => ({
    playlistArray: [],
    loadingPlaylistArray: false,
  }),
});
