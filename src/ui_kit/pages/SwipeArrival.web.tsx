import { useEffect, useRef } from 'react';
import type { SwipeArrivalProps } from './SwipeArrival';

/** The fraction of a page's width below which the remaining movement is invisible. */
const rest = 0.01;

/** The fraction of a page's width that no swipe moves within a frame. */
const jump = 0.5;

/**
 * Reports the new page as soon as a swipe looks finished. On the web the pager keeps animating for
 * another half second, and only then reports it.
 *
 * If the finger lifts as soon as the pager has noticed the swipe, the pager counts its offset twice:
 * it jumps to a wrong page and glides back. Such a swipe is left to the pager.
 */
export function SwipeArrival({ position, current, isReleased, onArrived }: SwipeArrivalProps) {
  const last = useRef(current);
  useEffect(() => {
    const listener = position.addListener(({ value }) => {
      if (Math.abs(value - last.current) > jump) isReleased.current = false;
      last.current = value;
      const nearest = Math.round(value);
      if (!isReleased.current || Math.abs(value - nearest) > rest) return;
      isReleased.current = false;
      if (nearest !== current) onArrived(nearest);
    });
    return () => position.removeListener(listener);
  }, [position, current, isReleased, onArrived]);
  return null;
}
