import type { ID } from '@/core/records/ids';
import { dispatch } from '@/core/store';
import { addressed, type Slot, SlotActions } from '@/core/store/slots';

/**
 * Dispatches a page's mount and focus actions to a slot. The returned function unmounts the page.
 */
export function openPageOn(slot: Slot, subject: ID): () => void {
  const send = (type: string) => void dispatch(addressed(slot, subject, { type }));
  send(SlotActions.SLOT_PAGE_MOUNTED);
  send(SlotActions.SLOT_PAGE_FOCUSED);
  return () => send(SlotActions.SLOT_PAGE_UNMOUNTED);
}
