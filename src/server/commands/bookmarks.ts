import type { idArrayTypes } from '@/core/constants/server';
import { notNull } from '@/core/records';
import { flag, listOrEmpty, partial, record } from '@/core/records/shapes';
import { cachedRecord, changeRecord } from '../caches/entityCaches';
import { idTypePair } from '../caches/entityRecords';
import { putSlice } from '../caches/slices';
import { isLast } from './answers';
import { command } from './command';

/** The caches of what can be bookmarked, by its kind. */
const bookmarkable = {
  podcast: 'podcastsDataCache',
  episode: 'episodesDataCache',
  playlist: 'playlistsDataCache',
} as const;

type ItemType = keyof typeof idArrayTypes;

/** Shows a cached record as bookmarked or not, and gives the way back. */
const bookmarkStatusOf =
  (itemType: ItemType) =>
  (id: number, bookmarked: boolean | null | undefined): (() => void) =>
    notNull(bookmarked) ? changeRecord(bookmarkable[itemType], id, { bookmarked }) : () => {};

export const updatePodcastBookmarkStatus = bookmarkStatusOf('podcast');
export const updateEpisodeBookmarkStatus = bookmarkStatusOf('episode');
export const updatePlaylistBookmarkStatus = bookmarkStatusOf('playlist');

export const getBookmarks = command('get_bookmarks_id_array', {
  fields: (count: number | null = 10) => ({ result_count: count }),
  answer: record({ bookmarks: listOrEmpty(idTypePair), last_page: isLast }),
  onAnswer: ({ bookmarks }) => putSlice('bookmarkedEpisodesIDCache', bookmarks),
});

/** Sets a bookmark, or takes away the one that is there. */
export const addRemoveBookmarkWithItemID = command('add_remove_bookmark_with_item_id', {
  offlineAlert: true,
  saysFailure: true,
  fields: (itemID: number, itemType: ItemType) => ({ item_id: itemID, item_type: itemType }),
  /** Where it doesn't say how it is now, it is the other way than before. */
  answer: partial({ bookmarked: flag }),
  atOnce: (itemID, itemType) =>
    bookmarkStatusOf(itemType)(itemID, !cachedRecord(bookmarkable[itemType], itemID)?.bookmarked),
  onAnswer: () => getBookmarks(),
});
