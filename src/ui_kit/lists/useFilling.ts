import { useEffect, useEffectEvent, useRef, useState } from 'react';

/**
 * Rows that don't fill their list can't be scrolled, and the rest would be out of reach: this asks for
 * more, once for a number of rows. `count` is 0 while there is no more to ask for. What it returns
 * takes each new layout.
 */
export function useFilling(count: number, isLoading: boolean, askForMore: () => void) {
  const [fittingCount, setFittingCount] = useState(0);
  const askedAt = useRef(0);
  const ask = useEffectEvent(askForMore);

  useEffect(() => {
    if (askedAt.current === count) return;
    const isDue = count > 0 && count === fittingCount && !isLoading;
    askedAt.current = isDue ? count : 0;
    if (isDue) ask();
  }, [count, fittingCount, isLoading]);

  return (rows: number, doFit: boolean) => setFittingCount(doFit ? rows : 0);
}
