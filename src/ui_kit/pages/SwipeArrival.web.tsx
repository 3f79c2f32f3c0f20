import { useEffect } from 'react';
import type { SwipeArrivalProps } from './SwipeArrival';

/** The fraction of a page's width below which the remaining movement is invisible. */
const rest = 0.01;

/**
 * Reports the new page as soon as a swipe looks finished. On the web the pager keeps animating for
 * another half second, and only then reports it.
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
