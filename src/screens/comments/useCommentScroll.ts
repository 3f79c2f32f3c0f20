import { useEffect, useRef, useState } from 'react';
import type { ListHandle, ScrollEvent } from '@/ui_kit/lists/LoadMoreList';

/** Points from the end of the list within which its reader has seen the last comment. */
const nearEnd = 40;

/**
 * Keeps in sight what matters of a long list: a comment that is sought, once it is there, and the
 * newest ones for somebody who has read to the end.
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
