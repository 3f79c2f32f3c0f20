import { useEffect, useRef } from 'react';
import type { LoadStatus } from '../loading/LoadStatus';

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
