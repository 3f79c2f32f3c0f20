import { useIsFocused } from '@react-navigation/native';
import { useLayoutEffect } from 'react';
import type { ID } from '@/core/records';
import { dispatch, getState, type RootState } from '@/core/store';
import { addressed, type Slot, SlotActions } from '@/core/store/slots';

/**
 * Keeps a subject's copy of a slot while the page is mounted, and returns how the page sees the state.
 * Call it before the hook that loads. Without a slot the page sees the state as it is.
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
