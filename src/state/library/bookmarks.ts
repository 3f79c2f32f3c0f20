import { flag, partial } from '@/core/records/shapes';
import { change } from '@/core/requests/changes';
import type { RequestResult } from '@/core/requests/RequestResult';
import { sendServerRequestUtility } from '@/core/requests/sendServerRequestUtility';
import { dispatch, getState, useSelector } from '@/core/store';
import { analytics } from '@/platform/analytics';
import type { IdTypePair } from '@/server/caches/entityRecords';
import { changeByToggling } from '@/server/commands/changeByToggling';
import { command } from '@/server/commands/command';
import { getBookmarks, updateBookmarkList } from '@/server/commands/idLists';
import { hasLibraryMark, markChange } from './libraryReducer';

/**
 * The user's bookmarks are changed only here, by three functions that differ in the protocol and in
 * the analytics event. A control uses `useBookmark`, and passes the function for its screen. What
 * responses say about bookmarks is stored by `watchLibrary.ts`.
 */

const sendToggle = command('add_remove_bookmark_with_item_id', {
  offlineAlert: true,
  fields: (itemID: number, itemType: IdTypePair['type']) => ({
    item_id: itemID,
    item_type: itemType,
  }),
  answer: partial({ bookmarked: flag }),
  onAnswer: () => getBookmarks(),
});

/** Over the websocket: for shows, and for the entries of menus. */
export const addRemoveBookmarkWithItemID = (item: IdTypePair, isSet: boolean) =>
  changeByToggling({
    ...markChange(item, isSet),
    toggle: () => sendToggle.whenConnected(item.id, item.type),
    valueIn: ({ bookmarked }) => bookmarked,
  });

const events = {
  episode: 'Bookmark: Episode',
  podcast: 'Bookmark: Podcast',
  playlist: 'Bookmark: Playlist',
};

/** Over the websocket, with an analytics event: for pages and cards that show cached records. */
export function setBookmarkAndLog(item: IdTypePair, isSet: boolean) {
  analytics.logEvent(events[item.type]);
  return addRemoveBookmarkWithItemID(item, isSet);
}

/**
 * Over HTTP: for the player, and for rows and cards that show records of the "v2/" API. That has no
 * endpoint for shows.
 */
export const setBookmarkOverREST = (
  item: { type: 'episode' | 'playlist'; id: number },
  isSet: boolean,
) =>
  change({
    ...markChange(item, isSet),
    send: () =>
      dispatch(
        sendServerRequestUtility({
          path: `feed/bookmark-${item.type}`,
          body: { [`${item.type}_id`]: item.id, is_bookmarked: isSet },
          toast: 'all',
          onSuccess: () => updateBookmarkList(item, isSet),
        }),
      ),
  });

/**
 * Whether an item is bookmarked, the same for every control, and the function that toggles it.
 * Without an id there is no bookmark, and `toggle` fails.
 */
export function useBookmark<Type extends IdTypePair['type']>(
  type: Type,
  id: number | undefined,
  set: (item: { type: Type; id: number }, isSet: boolean) => Promise<RequestResult>,
) {
  const isBookmarked = useSelector(
    (state) => id !== undefined && hasLibraryMark(state, { type, id }),
  );
  const toggle = async (): Promise<RequestResult> =>
    id === undefined ? { ok: false } : set({ type, id }, !hasLibraryMark(getState(), { type, id }));
  return { isBookmarked, toggle };
}
