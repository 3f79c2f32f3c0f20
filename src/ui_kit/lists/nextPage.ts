import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import type { LoadStatus } from '../loading/LoadStatus';

// A `LoadMoreList` requests its next page when it is scrolled near its end. These hooks handle the
// lists for which that is too often, or never happens.

/** Milliseconds before scrolling retries a page that failed or added no rows. */
const pause = 1000;

/**
 * Returns the function that loads a list's next page, with a pause after a page that left the list
 * as long as it was. Without it, scrolling at the end would request such a page nonstop.
 */
export function useRequestMore({ state, loadMore }: LoadStatus, rowCount: number) {
  /** The number of rows at the last request, and when that request ended. */
  const last = useRef({ rowCount: 0, endTime: 0 });
  useEffect(() => {
    // A reload may end with the same number of rows, which says nothing about the next page.
    if (state === 'loading' || state === 'refreshing') last.current.rowCount = 0;
    if (state !== 'loadingMore') return;
    return () => {
      last.current.endTime = Date.now();
    };
  }, [state]);

  return () => {
    const isAsLong = rowCount === last.current.rowCount;
    if (isAsLong && Date.now() - last.current.endTime < pause) return;
    last.current.rowCount = rowCount;
    loadMore?.();
  };
}

/**
 * Requests the next page when all rows of a page are filtered out. Such a page adds nothing to
 * scroll to, so the pages after it would never load.
 */
export function useSkipFilteredPages(
  { state, loadMore, loadedCount = 0 }: LoadStatus,
  shownCount: number,
) {
  const last = useRef({ loadedCount: 0, shownCount: 0 });
  const requestMore = useEffectEvent(() => loadMore?.());

  // Runs before paint, or the empty state would flash.
  useLayoutEffect(() => {
    if (state !== 'ready') return;
    const before = last.current;
    last.current = { loadedCount, shownCount };
    const isPageHidden = loadedCount > before.loadedCount && shownCount <= before.shownCount;
    const hasLostAllRows = shownCount === 0 && before.shownCount > 0 && loadedCount > 0;
    if (isPageHidden || hasLostAllRows) requestMore();
  }, [state, loadedCount, shownCount]);
}

interface Rows {
  rowCount: number;
  hasMore: boolean;
  isLoading: boolean;
  requestMore: () => void;
}

/**
 * Requests more rows while the rows don't fill their list, which then can't be scrolled to load the
 * rest. Requests once per row count. After each layout, call the returned function with whether all
 * rows are visible.
 */
export function useLoadUntilFull({ rowCount, hasMore, isLoading, requestMore }: Rows) {
  const [visibleCount, setVisibleCount] = useState(0);
  const requestedCount = useRef(0);
  const request = useEffectEvent(requestMore);

  useEffect(() => {
    if (hasMore && rowCount === requestedCount.current) return;
    const isDue = hasMore && rowCount > 0 && rowCount === visibleCount && !isLoading;
    requestedCount.current = isDue ? rowCount : 0;
    if (isDue) request();
  }, [rowCount, hasMore, visibleCount, isLoading]);

  return (areAllVisible: boolean) => setVisibleCount(areAllVisible ? rowCount : 0);
}
