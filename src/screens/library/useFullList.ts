import { useRef, useState } from 'react';
import { getState, useSelector } from '@/core/store';
import { failureReporter } from '@/core/toast/failureReporter';
import { refused } from '@/server/commands/operation';
import * as AppManager from '@/services/AppManager';
import { isMarkRemoved } from '@/state/library/libraryReducer';
import { useGrowingList } from '@/ui_kit/loading/useGrowingList';
import { awaitEntries, type Entry, itemRow, type Row, useRows } from './entries';
import type { FullList } from './fullLists';

/** A removed entry is known again by what it holds, in this order. */
const plain = ({ id, type }: Entry): Entry => ({ id, type });

/**
 * The rows of a full list. It keeps its entries to itself: the store's are cut to ten by every bookmark
 * and subscription.
 */
export function useFullList({
  startIn,
  ask,
  asksOnce,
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
    step: asksOnce ?? 10,
    // A page has come when its records have, so the list never looks empty in between.
    ask: async (count) => {
      const outcome = await ask(count);
      return !outcome.ok || (await awaitEntries(outcome.body.entries)) ? outcome : refused;
    },
    rowsOf: (answer) => answer.entries.map(plain),
    isLast: () => (asksOnce ? true : undefined),
    start,
  });

  const listens = useSelector((state) =>
    hasOfflineListens ? state.playedOfflineEpisodesDataCache : null,
  );
  const played = AppManager.getPlayedOfflineEpisodesData(listens).map((record) => ({
    ...itemRow({ type: 'episode', id: record.id, record }),
    key: `offline ${record.id}`,
  }));
  const library = useSelector((state) => state.library);
  const isRemoved = ({ item }: Row) => item && markOf && isMarkRemoved(library, markOf(item));
  const listed = useRows(entries).filter((row) => !isRemoved(row));

  /** Two presses may come before the row has gone, and the server would refuse the second. */
  const leaving = useRef(new Set<string>());
  async function removeRow(row: Row) {
    if (!remove || leaving.current.has(row.key)) return;
    leaving.current.add(row.key);
    const reportFailure = failureReporter();
    const bringBack = hide(plain(row.entry));
    const { ok } = await remove(row);
    leaving.current.delete(row.key);
    if (ok) return;
    bringBack();
    reportFailure();
  }

  return { rows: [...played, ...listed], loadStatus, removeRow: remove && removeRow };
}
