import { useEffect, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { afterPaint } from '@/core/timing/afterPaint';

/** They fill about a screen. */
const firstCards = 2;

/**
 * The cards of a list that are worth drawing: one more each frame, until they reach a window beyond
 * what has been seen. The others would cost their time and their pictures before anybody wants them.
 * A list that `isNew` has nothing but placeholders to show, and leaves the first frame to the tabs.
 */
export function useCardsInReach<Card>(allCards: () => Card[], isNew: boolean) {
  const windowHeight = useWindowDimensions().height;
  const [count, setCount] = useState(isNew ? 0 : firstCards);
  const [height, noteHeight] = useState(0);
  const [windowsSeen, setWindowsSeen] = useState(1);

  const cards = count === 0 ? [] : allCards().slice(0, count);
  const areAllDrawn = cards.length < count;
  const isShort = !areAllDrawn && height < (windowsSeen + 1) * windowHeight;

  useEffect(() => {
    if (isShort) afterPaint(() => setCount(Math.max(count + 1, firstCards)));
  }, [isShort, count]);

  const noteOffset = (offset: number) => {
    const windows = 1 + Math.ceil(offset / windowHeight);
    if (windows > windowsSeen) setWindowsSeen(windows);
  };
  return { cards, isEmpty: areAllDrawn && height === 0, noteHeight, noteOffset };
}
