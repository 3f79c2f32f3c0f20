import { changeRows, withoutRows } from '../records/changeRows';
import type { Action, RootState, SliceKey } from '.';
import { sliceReducer } from './slice';
import { type SlotCopy, type SlotPage, slotFields } from './slots';

type Slots = RootState['slots'];

const isOn =
  ({ subject }: SlotPage) =>
  (copy: SlotCopy) =>
    copy.subject === subject;

/** Moves the copy of the page's subject to the end, and creates it if there is none. */
function withPageOnTop(slots: Slots, page: SlotPage, addedPages: number): Slots {
  const copies = slots[page.slot] ?? [];
  const { subject, slices, pages } = copies.find(isOn(page)) ?? { ...page, pages: 0 };
  const copy = { subject, slices, pages: pages + addedPages };
  return { [page.slot]: [...withoutRows(copies, isOn(page)), copy] };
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

type Slices = Partial<RootState>;

/** The slices of a slot, with the slot's fields from `own` and all other fields from `shared`. */
function mergeSlices(slot: string, own: Slices, shared: Slices): Slices {
  const slices = Object.entries(slotFields.get(slot) ?? {}).map(([key, fields]) => {
    const slice = Reflect.get(own, key);
    const values = Object.keys(fields).map((field) => [field, slice[field]]);
    return [key, { ...Reflect.get(shared, key), ...Object.fromEntries(values) }];
  });
  return Object.fromEntries(slices);
}

/** Runs the reducers of some slices, or of all. An unchanged state stays the same object. */
type ReduceSlices = (state: Slices, action: Action, keys?: SliceKey[]) => RootState;

/** Runs the slice reducers on the state, and then on each copy that the action changes. */
export function reduceWithSlots(
  before: Slices,
  action: Action,
  reduceSlices: ReduceSlices,
): RootState {
  const { recipient } = action;
  let after = reduceSlices(before, action);
  // The slices' own fields are only defaults, so they stay as they were.
  if (recipient) after = { ...after, ...mergeSlices(recipient.slot, before, after) };

  const reduceCopy = (slot: string, copy: SlotCopy): SlotCopy => {
    const keys = Object.keys(copy.slices) as SliceKey[];
    const isFor = !recipient || (recipient.slot === slot && recipient.subject === copy.subject);
    const own = isFor ? reduceSlices(copy.slices, action, keys) : copy.slices;
    const isSame = own === copy.slices && keys.every((key) => after[key] === before[key]);
    return isSame ? copy : { ...copy, slices: mergeSlices(slot, own, after) };
  };

  let { slots } = after;
  for (const [slot, copies] of Object.entries(slots)) {
    const changed = copies.map((copy) => reduceCopy(slot, copy));
    if (changed.some((copy, index) => copy !== copies[index]))
      slots = { ...slots, [slot]: changed };
  }
  return slots === after.slots ? after : { ...after, slots };
}
