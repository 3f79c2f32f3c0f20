import { changeRows, withoutRows } from '../records/changeRows';
import type { Action, RootState, SliceKey } from '.';
import { sliceReducer } from './slice';
import { readFields, slicesWith } from './slotFields';
import type { SlotCopy, SlotPage } from './slots';

type Slots = RootState['slots'];

const isOn =
  ({ subject }: SlotPage) =>
  (copy: SlotCopy) =>
    copy.subject === subject;

/** Moves the copy of the page's subject to the end, and creates it if there is none. */
function withPageOnTop(slots: Slots, page: SlotPage, addedPages: number): Slots {
  const { slot, subject, defaults } = page;
  const copies = slots[slot] ?? [];
  const { pages, fields } = copies.find(isOn(page)) ?? { pages: 0, fields: defaults };
  const copy = { subject, pages: pages + addedPages, fields };
  return { [slot]: [...withoutRows(copies, isOn(page)), copy] };
}

/** Removes the subject's copy with its last page. */
function withoutPage(slots: Slots, page: SlotPage): Slots {
  const copies = slots[page.slot] ?? [];
  const pages = (copies.find(isOn(page))?.pages ?? 0) - 1;
  return {
    [page.slot]:
      pages > 0 ? changeRows(copies, isOn(page), { pages }) : withoutRows(copies, isOn(page)),
  };
}

export const slotsReducer = sliceReducer<Slots>(
  {},
  {
    SLOT_PAGE_MOUNTED: (slots, page: SlotPage) => withPageOnTop(slots, page, 1),
    SLOT_PAGE_FOCUSED: (slots, page: SlotPage) => withPageOnTop(slots, page, 0),
    SLOT_PAGE_UNMOUNTED: withoutPage,
  },
);

/** Runs the reducers of some slices, or of all. An unchanged state stays the same object. */
type ReduceSlices = (state: Partial<RootState>, action: Action, keys?: SliceKey[]) => RootState;

/** Runs the slice reducers, and runs them again on each copy that the action changes. */
export function reduceWithSlots(
  before: Partial<RootState>,
  action: Action,
  reduceSlices: ReduceSlices,
): RootState {
  const after = reduceSlices(before, action);
  const reduceCopy = (copy: SlotCopy): SlotCopy => {
    const seen = slicesWith(copy.fields, before);
    const changed = reduceSlices(seen, action, Object.keys(seen) as SliceKey[]);
    return changed === seen ? copy : { ...copy, fields: readFields(copy.fields, changed) };
  };

  if (action.recipient) {
    const { slot, subject, fields } = action.recipient;
    const copies = (after.slots[slot] ?? []).map((copy) =>
      copy.subject === subject ? reduceCopy(copy) : copy,
    );
    // The slices' own fields are only defaults, so they stay as they were.
    const slices = slicesWith(readFields(fields, before), after);
    return { ...after, ...slices, slots: { ...after.slots, [slot]: copies } };
  }

  let { slots } = after;
  for (const [slot, copies] of Object.entries(slots)) {
    const changed = copies.map(reduceCopy);
    if (changed.some((copy, index) => copy !== copies[index]))
      slots = { ...slots, [slot]: changed };
  }
  return slots === after.slots ? after : { ...after, slots };
}
