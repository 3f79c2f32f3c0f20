import { useIsFocused } from '@react-navigation/native';
import { useLayoutEffect } from 'react';
import type { ID } from '@/core/records/ids';
import { dispatch, getState, type RootState } from '@/core/store';
import { pageFocused, pageMounted, pageUnmounted, type Slot } from '@/core/store/slots';

/**
 * Retains a subject's copy of a slot while the page is mounted, and returns a function that gives
 * the state as this page sees it (unchanged without a slot). Call it before the hook that loads.
 */
export function useSlotCopy(slot: Slot | undefined, subject: ID) {
  const isFocused = useIsFocused();
  useLayoutEffect(() => {
    if (!slot) return;
    dispatch(pageMounted(slot.page(subject)));
    return () => void dispatch(pageUnmounted(slot.page(subject)));
  }, [slot, subject]);
  useLayoutEffect(() => {
    if (slot && isFocused) dispatch(pageFocused(slot.page(subject)));
  }, [slot, subject, isFocused]);

  return (state: RootState = getState()) => slot?.seenBy(subject, state) ?? state;
}
