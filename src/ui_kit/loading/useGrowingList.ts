import { useState } from 'react';
import type { Failure } from '@/core/requests/RequestResult';
import { type Loaded, type Subject, useLoader } from './useLoader';

export interface GrowingList<Row, Answer> {
  of: Subject;
  step: number;
  /** Asks for the first so many rows. */
  ask: (count: number) => Promise<{ ok: true; body: Answer } | Failure>;
  /** An answer without them has failed. */
  rowsOf: (answer: Answer) => readonly Row[] | null | undefined;
  /** For an answer that has no `last_page`. Without either, fewer rows than asked for are the last. */
  isLast?: (answer: Answer) => boolean | undefined;
  /** Shown until the first answer. */
  start?: readonly Row[] | null;
  /** The first request is for so many steps; 1 when left out. */
  firstSteps?: number;
  /** It asks for no more once it holds so many rows. */
  most?: number;
}

interface Held<Row> {
  rows: readonly Row[];
  isLast: boolean;
}

const none: readonly never[] = [];

/**
 * A list that asks for more and more rows, each time from the first; each answer replaces it. For ids
 * of cached records there is `useGrowingRecords`.
 */
export function useGrowingList<Row, Answer extends object>(list: GrowingList<Row, Answer>) {
  const { of, step, ask, rowsOf, isLast, start, firstSteps = 1, most } = list;
  const [hidden, setHidden] = useState<readonly string[]>(none);

  const loadPage = async (page: number): Promise<Loaded<Held<Row>>> => {
    const count = (page - 1 + firstSteps) * step;
    const reply = await ask(count);
    if (!reply.ok) return reply;
    const rows = rowsOf(reply.body);
    if (!rows) return { ok: false };
    const said = isLast?.(reply.body) ?? lastPageOf(reply.body);
    return { ok: true, value: { rows, isLast: said ?? rows.length < count } };
  };
  const { value, ...loadStatus } = useLoader(of, loadPage);

  const held = value?.rows ?? start ?? none;
  const hasEnded = value?.isLast || (most !== undefined && held.length >= most);
  const loadMore = () => loadStatus.loadNext();
  const reload = () => loadStatus.loadPage(Math.max(1, loadStatus.pages));
  // Each answer brings new objects for the same rows.
  const keyOf = (row: Row) => JSON.stringify([of, row]);

  return {
    rows: hidden.length === 0 ? held : held.filter((row) => !hidden.includes(keyOf(row))),
    state: loadStatus.state,
    reason: loadStatus.reason,
    tryAgain: () => (loadStatus.state === 'loadMoreFailed' ? loadMore() : reload()),
    loadMore: hasEnded ? undefined : loadMore,
    loadedCount: value?.rows.length,
    /** For a pull: back to the first page. */
    refresh: loadStatus.refresh,
    /** Asks again for as many as it holds. */
    reload,
    /** Takes a row out at once, also of answers under way. What it returns brings it back. */
    remove: (row: Row) => {
      const key = keyOf(row);
      setHidden((keys) => [...keys, key]);
      return () => setHidden((keys) => keys.filter((other) => other !== key));
    },
  };
}

const lastPageOf = (answer: object) =>
  'last_page' in answer && typeof answer.last_page === 'boolean' ? answer.last_page : undefined;
