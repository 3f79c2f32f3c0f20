import { useIsFocused } from '@react-navigation/native';
import { useLayoutEffect } from 'react';
import type { ID } from '@/core/records/ids';
import { dispatch, getState, type RootState } from '@/core/store';
import { addressed, type Slot, SlotActions } from '@/core/store/slots';

/**
 * Retains a subject's copy of a slot while the page is mounted, and returns a function that gives
 * the state as this page sees it (unchanged without a slot). Call it before the hook that loads.
 */
export function useSlotCopy(slot: Slot | undefined, subject: ID) {
  const isFocused = useIsFocused();
  useLayoutEffect(() => {
    if (!slot) return;
    dispatch(addressed(slot, subject, { type: SlotActions.SLOT_PAGE_MOUNTED }));
    return () => void dispatch(addressed(slot, subject, { type: SlotActions.SLOT_PAGE_UNMOUNTED }));
  }, [slot, subject]);
  useLayoutEffect(() => {
    if (slot && isFocused)
      dispatch(addressed(slot, subject, { type: SlotActions.SLOT_PAGE_FOCUSED }));
  }, [slot, subject, isFocused]);

  return (state: RootState = getState()) => slot?.seenBy(subject, state) ?? state;
}
