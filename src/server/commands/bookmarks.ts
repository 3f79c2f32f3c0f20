import { flag, partial, record, requestedList } from '@/core/records/shapes';
import { getState } from '@/core/store';
import { type IdTypePair, idTypePair } from '../caches/entityRecords';
import { putSlice } from '../caches/slices';
import { unlessBlank } from './answers';
import { command } from './command';

/** Updates the Library's bookmark list (newest first) after a change that doesn't reload it. */
export function updateBookmarkList(item: IdTypePair, isSet: boolean): void {
  const others = getState().bookmarkedEpisodesIDCache.filter(
    ({ id, type }) => id !== item.id || type !== item.type,
  );
  putSlice('bookmarkedEpisodesIDCache', isSet ? [item, ...others] : others);
}

export const getBookmarks = command('get_bookmarks_id_array', {
  fields: (count: number | null = 10) => ({ result_count: count }),
  answer: unlessBlank(record({ bookmarks: requestedList(idTypePair) })),
  onAnswer: ({ bookmarks }) => putSlice('bookmarkedEpisodesIDCache', bookmarks),
});

/** Toggles a bookmark. */
export const addRemoveBookmarkWithItemID = command('add_remove_bookmark_with_item_id', {
  offlineAlert: true,
  showsFailure: true,
  fields: (itemID: number, itemType: IdTypePair['type']) => ({
    item_id: itemID,
    item_type: itemType,
  }),
  /** If `bookmarked` is missing, the bookmark is assumed to have been toggled. */
  answer: partial({ bookmarked: flag }),
  onAnswer: () => getBookmarks(),
});
