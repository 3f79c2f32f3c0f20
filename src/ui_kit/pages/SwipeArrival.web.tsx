import { useEffect } from 'react';
import type { SwipeArrivalProps } from './SwipeArrival';

/** Of a page's width: nobody sees it any more. */
const rest = 0.01;

/**
 * In a browser the pages go on moving for half a second after they look still, and only then tell which
 * one a swipe has brought. This tells it at once.
 */
export function SwipeArrival({ position, current, isReleased, onArrived }: SwipeArrivalProps) {
  useEffect(() => {
    const listener = position.addListener(({ value }) => {
      const nearest = Math.round(value);
      if (!isReleased.current || Math.abs(value - nearest) > rest) return;
      isReleased.current = false;
      if (nearest !== current) onArrived(nearest);
    });
    return () => position.removeListener(listener);
  }, [position, current, isReleased, onArrived]);
  return null;
}
