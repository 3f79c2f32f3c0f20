import { shallowEqual } from 'react-redux';
import type { RequestResult } from '@/core/requests/RequestResult';
import { getState, type RootState, useSelector } from '@/core/store';
import { type Loaded, type Subject, useLoader } from './useLoader';

/** The page to load, in each of the forms that endpoints take. */
export interface Page {
  limit: number;
  /** The number of earlier pages times the step. */
  offset: number;
  /** The rows loaded so far: the offset for a list that loses rows, or has uneven pages. */
  loadedCount: number;
}

interface PagedList<Row> {
  of: Subject;
  rowsIn: (state: RootState) => readonly Row[];
  /** Loads the page into the store. The first page, at offset 0, must replace the list. */
  load: (page: Page) => Promise<RequestResult>;
  step: number;
  /** No more is requested once the list has this many rows. */
  rowLimit?: number;
  /** Keeps loading after a page that adds no rows, because new rows may appear later. */
  isEndless?: boolean;
  /** Selects the store's own loading flag, for a list that other code loads too. */
  isLoadingIn?: (state: RootState) => boolean;
  /** Whether the store already has the first page of a new subject. */
  isLoaded?: () => boolean;
}

/**
 * A paginated list whose rows are loaded into the store.
 *
 *     const chart = usePagedList({
 *       of: isIndie,
 *       rowsIn: ({ leaderboard }) => leaderboard.sonaveraTop100Week,
 *       load: ({ limit, offset }) => dispatch(getSonaveraTop100Week(limit, offset, isIndie)),
 *       step: 20,
 *     });
 */
export function usePagedList<Row>(list: PagedList<Row>) {
  const { of, rowsIn, load, step, rowLimit, isEndless, isLoadingIn, isLoaded } = list;
  const rows = useSelector(rowsIn, shallowEqual);
  const isStoreLoading = useSelector((state) => isLoadingIn?.(state) ?? false);

  /** The result's value is the final row count, once a page has added no rows. */
  const loadPage = async (page: number, limit = step): Promise<Loaded<number>> => {
    const count = () => rowsIn(getState()).length;
    const loadedCount = page === 1 ? 0 : count();
    const result = await load({ limit, offset: (page - 1) * step, loadedCount });
    if (result.ok) return { ok: true, value: count() > loadedCount ? undefined : count() };
    // Not a failure if another caller's request has superseded this request.
    return isLoadingIn?.(getState()) ? { ok: true } : result;
  };
  const { value: finalCount, ...loadStatus } = useLoader(of, loadPage, isLoaded);

  const isFull = rowLimit !== undefined && rows.length >= rowLimit;
  const hasEnded = !isEndless && rows.length === finalCount;
  const loadMore = (limit?: number) => {
    if (!isStoreLoading) loadStatus.loadNext((page) => loadPage(page, limit));
  };
  const reload = () => loadStatus.loadPage(1);
  const isLoadingElsewhere = isStoreLoading && loadStatus.state === 'ready';

  return {
    rows,
    state: isLoadingElsewhere ? 'loadingMore' : loadStatus.state,
    reason: loadStatus.reason,
    tryAgain: () => (loadStatus.state === 'loadMoreFailed' ? loadMore() : reload()),
    /** Takes an optional page size, which defaults to `step`. */
    loadMore: isFull || hasEnded ? undefined : loadMore,
    /** For pull-to-refresh. */
    refresh: loadStatus.refresh,
    /** Reloads from the first page, without the refresh spinner. */
    reload,
  } as const;
}
