import { useEffect, useEffectEvent, useRef, useState } from 'react';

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
