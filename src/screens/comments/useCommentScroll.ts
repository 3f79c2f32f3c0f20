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
  isLoaded: boolean,
  initialTargetID?: number | null,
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

  const [targetID, setTargetID] = useState(initialTargetID);
  const targetIndex = isLoaded ? rows.findIndex(({ id }) => id === targetID) : -1;
  useEffect(() => {
    if (targetIndex === -1) return;
    ref.current?.scrollToRow(targetIndex);
    setTargetID(null);
  }, [targetIndex]);

  return { scrolling: { ref, onScrollHandler }, scrollToComment: setTargetID };
}
