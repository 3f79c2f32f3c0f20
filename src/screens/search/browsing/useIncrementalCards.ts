import { useEffect, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { afterPaint } from '@/core/timing/afterPaint';

/** Two cards fill about one screen. */
const firstCards = 2;

/**
 * Renders cards incrementally: one more per frame, until they extend one window height beyond the
 * furthest scroll position. Later cards would cost render time and image downloads before they are
 * needed. A list that `isNew` has only placeholders, so it starts empty to let the tabs paint
 * first.
 */
export function useIncrementalCards<Card>(allCards: () => Card[], isNew: boolean) {
  const windowHeight = useWindowDimensions().height;
  const [count, setCount] = useState(isNew ? 0 : firstCards);
  const [height, onContentHeight] = useState(0);
  const [windowsSeen, setWindowsSeen] = useState(1);

  const cards = count === 0 ? [] : allCards().slice(0, count);
  const areAllRendered = cards.length < count;
  const isShort = !areAllRendered && height < (windowsSeen + 1) * windowHeight;

  useEffect(() => {
    if (isShort) afterPaint(() => setCount(Math.max(count + 1, firstCards)));
  }, [isShort, count]);

  const onScrollOffset = (offset: number) => {
    const windows = 1 + Math.ceil(offset / windowHeight);
    if (windows > windowsSeen) setWindowsSeen(windows);
  };
  return { cards, isEmpty: areAllRendered && height === 0, onContentHeight, onScrollOffset };
}
