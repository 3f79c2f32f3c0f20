import { showMenu } from '@/core/dialogs/showMenu';
import type { RequestResult } from '@/core/requests/RequestResult';
import { dispatch, getState } from '@/core/store';
import type { IdTypePair, PlaylistRecord } from '@/server/caches/entityRecords';
import * as APIManager from '@/services/APIManager';
import { addItemInDownloadQueue } from '@/state/catalogue/EpisodeActionCreators';
import { setBookmarkAndLog } from '@/state/library/bookmarks';
import { hasLibraryMark } from '@/state/library/libraryReducer';
import { type ListItem, removeItem } from './items';

function bookmarkEntry(item: IdTypePair, kind: string, set: typeof setBookmarkAndLog) {
  const isSet = hasLibraryMark(getState(), item);
  return { text: `${isSet ? 'Unbookmark' : 'Bookmark'} ${kind}`, action: () => set(item, !isSet) };
}

export const togglePrivacy = ({ id, is_public }: PlaylistRecord): Promise<RequestResult> =>
  APIManager.awaitPlaylistChange(id, APIManager.updatePlaylist(id, null, null, !is_public));

export function showListMenu(
  { id, is_public }: PlaylistRecord,
  isOwn: boolean,
  acts: Record<'edit' | 'togglePrivacy' | 'share', () => void>,
): void {
  showMenu(
    isOwn
      ? [
          { text: 'Edit list', action: acts.edit },
          { text: `Make list ${is_public ? 'private' : 'public'}`, action: acts.togglePrivacy },
        ]
      : [
          bookmarkEntry({ type: 'playlist', id }, 'list', setBookmarkAndLog),
          { text: 'Share list', action: acts.share },
        ],
  );
}

export const showOwnItemMenu = (playlistID: number, item: ListItem) =>
  showMenu([{ text: 'Remove from list', action: () => removeItem(playlistID, item) }]);

/** The menu for an item in another user's list. */
export function showItemMenu(item: ListItem, share: (item: IdTypePair) => void): void {
  const { type, id, record } = item;
  const download = () => {
    if (type !== 'episode' || !record.audio || !record.podcast_data) return;
    const episode = { audioURL: record.audio, podcastID: record.podcast_data.id, episodeID: id };
    dispatch(addItemInDownloadQueue(episode));
  };
  showMenu([
    bookmarkEntry({ type, id }, type, APIManager.addRemoveBookmarkWithItemID),
    ...(type === 'episode' ? [{ text: 'Download episode', action: download }] : []),
    { text: `Share ${type}`, action: () => share({ type, id }) },
  ]);
}
