import { useEffect, useEffectEvent, useRef, useState } from 'react';

/**
 * Requests more rows while the rows don't fill their list, which then can't be scrolled to load the
 * rest. Requests once per row count; pass a `count` of 0 when there is no more. Call the returned
 * function after each layout.
 */
export function useLoadUntilFull(count: number, isLoading: boolean, requestMore: () => void) {
  const [fittingCount, setFittingCount] = useState(0);
  const requestedCount = useRef(0);
  const ask = useEffectEvent(requestMore);

  useEffect(() => {
    if (requestedCount.current === count) return;
    const isDue = count > 0 && count === fittingCount && !isLoading;
    requestedCount.current = isDue ? count : 0;
    if (isDue) ask();
  }, [count, fittingCount, isLoading]);

  return (rows: number, doFit: boolean) => setFittingCount(doFit ? rows : 0);
}
