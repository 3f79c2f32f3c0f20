import { useRef, useState } from 'react';
import { getState, useSelector } from '@/core/store';
import { failureReporter } from '@/core/toast/failureReporter';
import { keyOfItem } from '@/server/caches/useCachedItems';
import * as AppManager from '@/services/AppManager';
import { isLibraryMarkRemoved } from '@/state/library/libraryReducer';
import { useGrowingList } from '@/ui_kit/loading/useGrowingList';
import { awaitEntries, cachedRow, type Entry, type Row, useRows } from './entries';
import type { FullList } from './fullLists';

/**
 * Normalizes an entry's fields and their order: `useGrowingList` matches removed entries by their
 * JSON.
 */
const plain = ({ id, type }: Entry): Entry => ({ id, type });

const none: Entry[] = [];

/**
 * The rows of a full list. The entries are local state, because every bookmark or subscription
 * change cuts the store's lists to ten.
 */
export function useFullList({
  startIn,
  startsWithAdditions,
  ask,
  singlePageSize,
  hasOfflineListens,
  remove,
  markOf,
}: FullList) {
  const [start] = useState(() => startIn(getState()).map(plain));
  const {
    rows: entries,
    remove: hide,
    ...loadStatus
  } = useGrowingList({
    of: null,
    step: singlePageSize ?? 10,
    // A page counts as loaded only once its records are cached, so the list never flashes empty.
    ask: async (count) => {
      const outcome = await ask(count);
      return !outcome.ok || (await awaitEntries(outcome.body.entries)) ? outcome : { ok: false };
    },
    rowsOf: (answer) => answer.entries.map(plain),
    isLast: () => (singlePageSize ? true : undefined),
    start,
  });

  const listens = useSelector((state) =>
    hasOfflineListens ? state.playedOfflineEpisodesDataCache : null,
  );
  const played = AppManager.getPlayedOfflineEpisodesData(listens).map((record) => ({
    ...cachedRow({ type: 'episode', id: record.id, record }),
    key: `offline ${record.id}`,
  }));
  const library = useSelector((state) => state.library);
  const isRemoved = ({ item }: Row) =>
    item && markOf && isLibraryMarkRemoved(library, markOf(item));
  const latest = useSelector((state) => (startsWithAdditions ? startIn(state) : none));
  const loadedKeys = new Set(entries.map(keyOfItem));
  const added = latest.filter((entry) => !loadedKeys.has(keyOfItem(entry)));
  const listed = useRows([...added, ...entries]).filter((row) => !isRemoved(row));

  /**
   * Rows being removed. A second press can land before the row is gone, and the server would reject
   * it.
   */
  const leaving = useRef(new Set<string>());
  async function removeRow(row: Row) {
    if (!remove || leaving.current.has(row.key)) return;
    leaving.current.add(row.key);
    const reportFailure = failureReporter();
    const undoHide = hide(plain(row.entry));
    const { ok } = await remove(row);
    leaving.current.delete(row.key);
    if (ok) return;
    undoHide();
    reportFailure();
  }

  return { rows: [...played, ...listed], loadStatus, removeRow: remove && removeRow };
}
