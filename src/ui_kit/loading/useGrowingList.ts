import { useState } from 'react';
import type { Failure } from '@/core/requests/RequestResult';
import { type Loaded, type Subject, useLoader } from './useLoader';

export interface GrowingList<Row, Answer> {
  of: Subject;
  step: number;
  /** Requests the first `count` rows. */
  ask: (count: number) => Promise<{ ok: true; body: Answer } | Failure>;
  /** A response without rows counts as a failure. */
  rowsOf: (answer: Answer) => readonly Row[] | null | undefined;
  /**
   * For a response without `last_page`. With neither, the list ends when rows fall short of
   * `count`.
   */
  isLast?: (answer: Answer) => boolean | undefined;
  /** Rows to show until the first response. */
  start?: readonly Row[] | null;
  /** The size of the first request, in steps; 1 by default. */
  firstSteps?: number;
  /** No more is requested once the list has this many rows. */
  rowLimit?: number;
}

interface LoadedRows<Row> {
  rows: readonly Row[];
  isLast: boolean;
}

const none: readonly never[] = [];

/**
 * A list that paginates by requesting ever more rows from the start; each response replaces the
 * list. For ids of cached records, use `useGrowingRecords`.
 */
export function useGrowingList<Row, Answer extends object>(list: GrowingList<Row, Answer>) {
  const { of, step, ask, rowsOf, isLast, start, firstSteps = 1, rowLimit } = list;
  const [hidden, setHidden] = useState<readonly string[]>(none);

  const loadPage = async (page: number): Promise<Loaded<LoadedRows<Row>>> => {
    const count = (page - 1 + firstSteps) * step;
    const reply = await ask(count);
    if (!reply.ok) return reply;
    const rows = rowsOf(reply.body);
    if (!rows) return { ok: false };
    const reportedLast = isLast?.(reply.body) ?? lastPageOf(reply.body);
    return { ok: true, value: { rows, isLast: reportedLast ?? rows.length < count } };
  };
  const { value, ...loadStatus } = useLoader(of, loadPage);

  const loadedRows = value?.rows ?? start ?? none;
  const hasEnded = value?.isLast || (rowLimit !== undefined && loadedRows.length >= rowLimit);
  const loadMore = () => loadStatus.loadNext();
  const reload = () => loadStatus.loadPage(Math.max(1, loadStatus.pages));
  // Rows are compared by value, because each response has new objects for the same rows.
  const keyOf = (row: Row) => JSON.stringify([of, row]);

  return {
    rows:
      hidden.length === 0 ? loadedRows : loadedRows.filter((row) => !hidden.includes(keyOf(row))),
    state: loadStatus.state,
    reason: loadStatus.reason,
    tryAgain: () => (loadStatus.state === 'loadMoreFailed' ? loadMore() : reload()),
    loadMore: hasEnded ? undefined : loadMore,
    loadedCount: value?.rows.length,
    /** For pull-to-refresh: goes back to the first page. */
    refresh: loadStatus.refresh,
    /** Reloads all the pages loaded so far. */
    reload,
    /**
     * Hides a row optimistically, also in responses still in flight. Returns a function that undoes
     * it.
     */
    remove: (row: Row) => {
      const key = keyOf(row);
      setHidden((keys) => [...keys, key]);
      return () => setHidden((keys) => keys.filter((other) => other !== key));
    },
  };
}

const lastPageOf = (answer: object) =>
  'last_page' in answer && typeof answer.last_page === 'boolean' ? answer.last_page : undefined;
