import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import type { LoadStatus } from '../loading/LoadStatus';

/**
 * A page whose rows are all filtered out adds nothing to scroll to, and the pages behind it would be out
 * of reach: this asks for the next page at once.
 */
export function usePastHiddenPages(
  { state, loadMore, loadedCount = 0 }: LoadStatus,
  shownCount: number,
) {
  const last = useRef({ loadedCount: 0, shownCount: 0 });
  const askForMore = useEffectEvent(() => loadMore?.());

  // Before the paint, or the list would say for a moment that it is empty.
  useLayoutEffect(() => {
    if (state !== 'ready') return;
    const before = last.current;
    last.current = { loadedCount, shownCount };
    const isPageHidden = loadedCount > before.loadedCount && shownCount <= before.shownCount;
    const hasLostAllRows = shownCount === 0 && before.shownCount > 0 && loadedCount > 0;
    if (isPageHidden || hasLostAllRows) askForMore();
  }, [state, loadedCount, shownCount]);
}
