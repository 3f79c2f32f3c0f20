import { shallowEqual } from 'react-redux';
import type { RequestResult } from '@/core/requests/RequestResult';
import { getState, type RootState, useSelector } from '@/core/store';
import { type Loaded, type Subject, useLoader } from './useLoader';

/** A page, in each of the ways that loaders count. */
export interface Page {
  limit: number;
  /** The pages before it, times the step. */
  offset: number;
  /** The rows before it: the offset for a list that loses rows, or whose pages differ in size. */
  held: number;
  /** The rows up to its end, for a loader that brings all from the first each time. */
  total: number;
}

interface PagedList<Row> {
  of: Subject;
  rowsIn: (state: RootState) => readonly Row[];
  /** Brings the page to the store. The first one, at offset 0, must begin the list anew. */
  load: (page: Page) => Promise<RequestResult>;
  step: number;
  /** It asks for no more once it holds so many rows. */
  most?: number;
  /** A page that adds no row ends a list, unless it is endless: there may be new ones later. */
  isEndless?: boolean;
  /** The store's own flag, for a list that others load too. */
  isLoadingIn?: (state: RootState) => boolean;
  /** Whether the store has the first page already when a subject comes. */
  isThere?: () => boolean;
}

/**
 * A list that a loader brings to the store page by page.
 *
 *     const chart = usePagedList({
 *       of: isIndie,
 *       rowsIn: ({ leaderboard }) => leaderboard.sonaveraTop100Week,
 *       load: ({ limit, offset }) => dispatch(getSonaveraTop100Week(limit, offset, isIndie)),
 *       step: 20,
 *     });
 */
export function usePagedList<Row>(list: PagedList<Row>) {
  const { of, rowsIn, load, step, most, isEndless, isLoadingIn, isThere } = list;
  const rows = useSelector(rowsIn, shallowEqual);
  const isStoreLoading = useSelector((state) => isLoadingIn?.(state) ?? false);

  /** Gives the number of rows at which the list has ended, if it has. */
  const loadPage = async (page: number, limit = step): Promise<Loaded<number | undefined>> => {
    const count = () => rowsIn(getState()).length;
    const held = page === 1 ? 0 : count();
    const result = await load({ limit, offset: (page - 1) * step, held, total: page * step });
    if (result.ok) return { ok: true, value: count() > held ? undefined : count() };
    // It has given way to somebody else's request.
    return isLoadingIn?.(getState()) ? { ok: true, value: undefined } : result;
  };
  const { value: endedAt, ...loadStatus } = useLoader(of, loadPage, isThere);

  const isFull = most !== undefined && rows.length >= most;
  const hasEnded = !isEndless && endedAt !== undefined && rows.length <= endedAt;
  const loadMore = (limit?: number) => {
    if (!isStoreLoading) loadStatus.loadNext((page) => loadPage(page, limit));
  };
  const reload = () => loadStatus.loadPage(1);
  const isOthersTurn = isStoreLoading && loadStatus.state === 'ready';

  return {
    rows,
    state: isOthersTurn ? 'loadingMore' : loadStatus.state,
    reason: loadStatus.reason,
    tryAgain: () => (loadStatus.state === 'loadMoreFailed' ? loadMore() : reload()),
    /** Takes the size of the page, where that isn't the step. */
    loadMore: isFull || hasEnded ? undefined : loadMore,
    /** For a pull. */
    refresh: loadStatus.refresh,
    /** Begins anew without the pull's spinner. */
    reload,
  } as const;
}
