import { useEffect, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { afterPaint } from '@/core/timing/afterPaint';

/** They fill about a screen. */
const firstCards = 2;

/**
 * How many of a list's cards to draw: one more each frame, until they reach a window beyond what
 * has been seen. The others would cost their time and their pictures before anybody wants them.
 */
export function useCardsInReach(total: number) {
  const windowHeight = useWindowDimensions().height;
  const [count, setCount] = useState(firstCards);
  const [height, noteHeight] = useState(0);
  const [windowsSeen, setWindowsSeen] = useState(1);
  const isShort = count < total && height < (windowsSeen + 1) * windowHeight;

  useEffect(() => {
    if (isShort) afterPaint(() => setCount(count + 1));
  }, [isShort, count]);

  const noteOffset = (offset: number) => {
    const windows = 1 + Math.ceil(offset / windowHeight);
    if (windows > windowsSeen) setWindowsSeen(windows);
  };
  return { count, isEmpty: count >= total && height === 0, noteHeight, noteOffset };
}
