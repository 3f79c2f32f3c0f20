import { keysAsValues, requestActionNames } from '@/core/constants/keysAsValues';

export const PlaylistActions = keysAsValues(
  ...requestActionNames('GET_PLAYLIST_DETAILS'),
  'GET_PLAYLIST_ITEMS_SUCCESS',
  ...requestActionNames('GET_PLAYLIST_ARRAY'),
  'SET_LIST_REFRESH_TRIGGER',
  'CLEAR_PLAYLIST_ARRAY',
);
