import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import type { LoadStatus } from '../loading/LoadStatus';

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
