import type { ID } from '@/core/records';
import { dispatch } from '@/core/store';
import { addressed, type Slot, SlotActions } from '@/core/store/slots';

/**
 * Dispatches a page's mount and focus actions to a slot. The returned function unmounts the page.
 */
export function openPageOn(slot: Slot, subject: ID): () => void {
  const tell = (type: string) => void dispatch(addressed(slot, subject, { type }));
  tell(SlotActions.SLOT_PAGE_MOUNTED);
  tell(SlotActions.SLOT_PAGE_FOCUSED);
  return () => tell(SlotActions.SLOT_PAGE_UNMOUNTED);
}
