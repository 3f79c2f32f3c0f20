import { showMenu } from '@/core/dialogs/showMenu';
import type { Ending } from '@/core/requests/Ending';
import { dispatch } from '@/core/store';
import type { IdTypePair, PlaylistRecord } from '@/server/caches/entityRecords';
import * as APIManager from '@/services/APIManager';
import { setRefreshTrigger } from '@/state/feed/FeedActionCreators';
import { awaitPlaylistChange, reloadOpenPlaylist } from '@/state/playlists/playlistRequests';
import { countBookmark } from '../countBookmark';
import { type ListItem, removeItem } from './items';

const bookmarkEntry = (bookmarked: boolean | undefined, kind: string) =>
  `${bookmarked ? 'Unbookmark' : 'Bookmark'} ${kind}`;

export async function toggleListBookmark(playlistID: number): Promise<Ending> {
  const sent = APIManager.addRemoveBookmarkWithItemID.ask(playlistID, 'playlist');
  countBookmark('playlist');
  reloadOpenPlaylist(playlistID);
  const outcome = await sent;
  if (outcome.ok) dispatch(setRefreshTrigger(true, null));
  return outcome;
}

export const togglePrivacy = ({ id, is_public }: PlaylistRecord): Promise<Ending> =>
  awaitPlaylistChange(id, APIManager.updatePlaylist.ask(id, null, null, !is_public));

export function showListMenu(
  { is_public, bookmarked }: PlaylistRecord,
  isOwn: boolean,
  acts: Record<'edit' | 'togglePrivacy' | 'bookmark' | 'share', () => void>,
): void {
  showMenu(
    isOwn
      ? [
          { text: 'Edit list', action: acts.edit },
          { text: `Make list ${is_public ? 'private' : 'public'}`, action: acts.togglePrivacy },
        ]
      : [
          { text: bookmarkEntry(bookmarked, 'list'), action: acts.bookmark },
          { text: 'Share list', action: acts.share },
        ],
  );
}

export const showOwnItemMenu = (playlistID: number, item: ListItem) =>
  showMenu([{ text: 'Remove from list', action: () => removeItem(playlistID, item) }]);

/** For an item of somebody else's list. */
export function showItemMenu(item: ListItem, share: (item: IdTypePair) => void): void {
  const { type, id, record } = item;
  const download = () => {
    if (type !== 'episode' || !record.audio || !record.podcast_data) return;
    APIManager.downloadEpisodeAndSave(record.audio, record.podcast_data.id, id);
  };
  showMenu([
    {
      text: bookmarkEntry(record.bookmarked, type),
      action: () => APIManager.addRemoveBookmarkWithItemID.ask(id, type),
    },
    ...(type === 'episode' ? [{ text: 'Download episode', action: download }] : []),
    { text: `Share ${type}`, action: () => share({ type, id }) },
  ]);
}
