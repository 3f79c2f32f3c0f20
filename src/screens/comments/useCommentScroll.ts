import { useEffect, useRef, useState } from 'react';
import type { ListHandle, ScrollEvent } from '@/ui_kit/lists/LoadMoreList';

/** Within this many points of the end, the list counts as scrolled to the last comment. */
const nearEnd = 40;

/**
 * Scrolls to a requested comment once it has loaded, and follows new comments while the user is at
 * the end of the list.
 */
export function useCommentScroll(
  rows: { id: number }[],
  isWhole: boolean,
  firstSoughtID?: number | null,
) {
  const ref = useRef<ListHandle>(null);
  const isAtEnd = useRef(false);
  const onScrollHandler = ({ nativeEvent }: ScrollEvent) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    isAtEnd.current = contentOffset.y + layoutMeasurement.height > contentSize.height - nearEnd;
  };

  const lastID = rows.at(-1)?.id;
  useEffect(() => {
    if (lastID && isAtEnd.current) ref.current?.scrollToEnd();
  }, [lastID]);

  const [soughtID, seek] = useState(firstSoughtID);
  const place = isWhole ? rows.findIndex(({ id }) => id === soughtID) : -1;
  useEffect(() => {
    if (place === -1) return;
    ref.current?.scrollToRow(place);
    seek(null);
  }, [place]);

  return { scrolling: { ref, onScrollHandler }, seek };
}
