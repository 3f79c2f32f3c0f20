import { APIMethod } from '@/core/constants/server';
import type { RequestResult } from '@/core/requests/RequestResult';
import { sendServerRequestUtility } from '@/core/requests/sendServerRequestUtility';
import { dispatch, getState, useSelector } from '@/core/store';
import type { IdTypePair } from '@/server/caches/entityRecords';
import { addRemoveBookmarkWithItemID, updateBookmarkList } from '@/server/commands/bookmarks';
import { changeLibraryMark, changeLibraryMarkByToggle } from './changeLibraryMark';
import { hasLibraryMark } from './libraryReducer';

export const setBookmarkOverSocket = (item: IdTypePair, isSet: boolean) =>
  changeLibraryMarkByToggle(
    item,
    isSet,
    () => addRemoveBookmarkWithItemID.whenConnected(item.id, item.type),
    ({ bookmarked }) => bookmarked,
  );

/** Shows are excluded: the "v2/" API has no endpoint for bookmarking them. */
export const setBookmarkOverREST = (
  item: { type: 'episode' | 'playlist'; id: number },
  isSet: boolean,
) =>
  changeLibraryMark(item, isSet, () =>
    dispatch(
      sendServerRequestUtility({
        path: `feed/bookmark-${item.type}`,
        method: APIMethod.POST,
        body: { [`${item.type}_id`]: item.id, is_bookmarked: isSet },
        toast: 'all',
        onSuccess: () => updateBookmarkList(item, isSet),
      }),
    ),
  );

/**
 * Whether an item is bookmarked, the same for every control, and the function that toggles it. `set`
 * chooses the protocol. Without an id there is no bookmark, and `toggle` fails.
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
