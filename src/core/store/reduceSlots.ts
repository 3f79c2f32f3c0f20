import type { Action, RootState, SliceKey } from '.';
import { type SlotAction, SlotActions, type SlotUse, slotFields, withFields } from './slots';

/** Runs the reducers of some slices; a missing slice starts from its defaults. */
type ReduceSlices = (keys: SliceKey[], state: Partial<RootState>, action: Action) => object;

const unused: SlotUse = { pages: new Map(), covered: new Map() };

function without<Value>(map: ReadonlyMap<string, Value>, key: string): Map<string, Value> {
  const rest = new Map(map);
  rest.delete(key);
  return rest;
}

/**
 * Enforces the rule described in `slots.ts`. `after` is the slice reducers' result for `before`.
 */
export function reduceSlots(
  before: Partial<RootState>,
  after: RootState,
  action: SlotAction,
  reduceSlices: ReduceSlices,
): RootState {
  let state = after;
  for (const [name, fields] of slotFields) {
    const subject = action.address?.slot === name ? action.address.subject : undefined;
    if (subject === undefined && !state.slots[name]?.covered.size) continue;

    const reduce = (from: Partial<RootState>) =>
      reduceSlices(Object.keys(fields) as SliceKey[], from, action);
    const slot = { state, use: state.slots[name] ?? unused, fields };
    const next =
      subject !== undefined && action.type in SlotActions
        ? applySlotAction(slot, action.type, subject, withFields(fields, {}, reduce({})))
        : applyToCopies(slot, subject, before, reduce);
    state =
      next.use === slot.use
        ? next.state
        : { ...next.state, slots: { ...state.slots, [name]: next.use } };
  }
  return state;
}

/** Applies a change made outside the slice reducers to the covered pages' copies too. */
export function changeCovered(state: RootState, change: (copy: object) => object): RootState {
  let { slots } = state;
  for (const [name, use] of Object.entries(slots)) {
    const covered = mapCopies(use.covered, change);
    if (covered !== use.covered) slots = { ...slots, [name]: { ...use, covered } };
  }
  return slots === state.slots ? state : { ...state, slots };
}

/** Maps over the copies. Returns the same map when none has changed. */
function mapCopies(copies: SlotUse['covered'], change: (copy: object, subject: string) => object) {
  let result = copies;
  for (const [subject, copy] of copies) {
    const changed = change(copy, subject);
    if (changed !== copy) result = new Map(result).set(subject, changed);
  }
  return result;
}

/** One slot, together with the root state, whose slices contain its front copy. */
interface SlotState {
  state: RootState;
  use: SlotUse;
  fields: object;
}

/** Applies an action to the copy of its subject, or to all copies when it has no subject. */
function applyToCopies(
  { state, use, fields }: SlotState,
  subject: string | undefined,
  before: Partial<RootState>,
  reduce: (state: Partial<RootState>) => object,
): SlotState {
  const covered = mapCopies(use.covered, (copy, owner) =>
    subject === undefined || subject === owner
      ? withFields(fields, copy, reduce(withFields(fields, before, copy)))
      : copy,
  );
  const isForFront = subject === undefined || subject === use.front;
  return {
    state: isForFront ? state : withFields(fields, state, before),
    use: covered === use.covered ? use : { ...use, covered },
    fields,
  };
}

/**
 * Handles the slot actions: a page mounts, gains focus or unmounts. `empty` is a new subject's
 * copy.
 */
function applySlotAction(slot: SlotState, type: string, subject: string, empty: object): SlotState {
  const { state, use, fields } = slot;
  const count = use.pages.get(subject) ?? 0;
  const isFree = use.front === undefined || !use.pages.has(use.front);

  switch (type) {
    case SlotActions.SLOT_REQUESTED:
      return isFree ? toFront(slot, subject, empty) : slot;
    case SlotActions.SLOT_PAGE_MOUNTED: {
      const pages = new Map(use.pages).set(subject, count + 1);
      if (isFree) return toFront({ ...slot, use: { ...use, pages } }, subject, empty);
      const covered = count > 0 ? use.covered : new Map(use.covered).set(subject, empty);
      return { ...slot, use: { ...use, pages, covered } };
    }
    case SlotActions.SLOT_PAGE_FOCUSED:
      return toFront(slot, subject, empty);
    default: {
      if (count > 1) {
        return { ...slot, use: { ...use, pages: new Map(use.pages).set(subject, count - 1) } };
      }
      const rest = { pages: without(use.pages, subject), covered: without(use.covered, subject) };
      return use.front === subject
        ? { state: withFields(fields, state, empty), use: rest, fields }
        : { ...slot, use: { ...use, ...rest } };
    }
  }
}

/**
 * Moves a subject's copy into the slices. The copy it replaces is retained if a mounted page shows
 * it.
 */
function toFront(slot: SlotState, subject: string, empty: object): SlotState {
  const { state, use, fields } = slot;
  const { front, pages } = use;
  if (front === subject) return slot;

  const covered = without(use.covered, subject);
  if (front !== undefined && pages.has(front)) covered.set(front, withFields(fields, {}, state));
  // An unused slot contains its defaults or restored state, which its first subject inherits.
  const copy = use.covered.get(subject) ?? (front === undefined ? state : empty);
  return {
    state: withFields(fields, state, copy),
    use: { front: subject, pages, covered },
    fields,
  };
}
