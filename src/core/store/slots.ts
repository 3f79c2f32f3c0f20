import type { ID } from '../records/ids';
import {
  type Action,
  type DeferredAction,
  type Dispatch,
  dispatch,
  getState,
  type RootState,
  type SliceKey,
} from '.';
import { creator } from './slice';

/**
 * A slot is a set of store fields that all pages of one kind share, such as the details and members
 * of the open group. Its subject is the id of what a page shows. Several such pages can be in the
 * stack at once, so one rule holds for every slot:
 *
 * Each subject that a mounted page shows has its own copy of the fields. An action sent `to` a
 * subject changes that copy, and every other action changes all copies. The slices' own fields are
 * only the defaults that a new copy starts from.
 *
 * For example, the page of group 5 is open, and above it the page of group 6:
 *
 *     state.groups      = { groupDetails: {}, otherMembers: [], … }
 *     state.slots.group = [
 *       { subject: '5', pages: 1, slices: { groups: { groupDetails: { name: 'Runners' }, … } } },
 *       { subject: '6', pages: 1, slices: { groups: { groupDetails: { name: 'Cooks' }, … } } },
 *     ]
 *
 *     groupSlot.seenBy(5).groups.groupDetails       // { name: 'Runners' }
 *     dispatch(groupSlot.to(6, { type, payload }))  // changes the copy of group 6
 *     dispatch(groupSlot.to(6, thunk))              // so does all that the thunk dispatches, and
 *                                                   // its `getState` is `groupSlot.seenBy(6)`
 *     dispatch({ type: USER_BLOCKED, payload: 3 })  // removes user 3 from the members of both
 *
 * `useSlotCopy` reports the pages. A subject's copy is removed with its last page.
 */
export interface Slot {
  /** The state with the subject's copy in place of the slices' own fields. */
  seenBy(subject: ID, state?: RootState): RootState;
  /** The state as seen by the subject whose page was focused last. */
  seenOnTop(state?: RootState): RootState;
  /** The state as seen by each subject that has a copy. */
  seenByEach(): RootState[];
  /** How many mounted pages show the subject. */
  pagesOn(subject: ID): number;
  /** Whether a mounted page shows the subject. */
  has(subject: ID): boolean;
  /** Scopes an action, or everything that a thunk reads and dispatches, to one subject. */
  to<Result>(subject: ID, action: DeferredAction<Result>): DeferredAction<Result>;
  to(subject: ID, action: Action): DeferredAction;
  /** The payload of `pageMounted`, `pageFocused` and `pageUnmounted`. */
  page(subject: ID): SlotPage;
}

export interface SlotCopy {
  subject: string;
  /** How many mounted pages show the subject. */
  pages: number;
  /** The slot's slices as the subject sees them: only the slot's fields are its own. */
  slices: Partial<RootState>;
}

/** A page that has mounted, gained focus or unmounted. */
export interface SlotPage {
  slot: string;
  subject: string;
  /** What the subject's copy starts from if it has none yet. */
  slices: Partial<RootState>;
}

declare module '.' {
  interface RootState {
    /** The copies by slot. The subject whose page was focused last is at the end. */
    slots: Record<string, SlotCopy[]>;
  }
  interface Action {
    /** The subject whose copy is the only one that the action changes. */
    recipient?: { slot: string; subject: string };
  }
}

export const pageMounted = creator<SlotPage>('SLOT_PAGE_MOUNTED');
export const pageFocused = creator<SlotPage>('SLOT_PAGE_FOCUSED');
export const pageUnmounted = creator<SlotPage>('SLOT_PAGE_UNMOUNTED');

/** Marks the fields of a slot, by slice. */
export type SlotFields = { [Key in SliceKey]?: { [Field in keyof RootState[Key]]?: true } };

/** The fields of every slot, by its name. */
export const slotFields = new Map<string, SlotFields>();

export function sharedSlot(name: string, fields: SlotFields): Slot {
  slotFields.set(name, fields);
  const copiesIn = (state: RootState) => state.slots[name] ?? [];
  const copyOf = (subject: ID, state = getState()) =>
    copiesIn(state).find((copy) => copy.subject === String(subject));
  // Inherits the other slices, because selectors run too often to copy them all.
  const seenWith = (copy: SlotCopy | undefined, state: RootState) =>
    copy ? Object.assign(Object.create(state), copy.slices) : state;

  const slot: Slot = {
    seenBy: (subject, state = getState()) => seenWith(copyOf(subject, state), state),
    seenOnTop: (state = getState()) => seenWith(copiesIn(state).at(-1), state),
    seenByEach: () => copiesIn(getState()).map((copy) => seenWith(copy, getState())),
    pagesOn: (subject) => copyOf(subject)?.pages ?? 0,
    has: (subject) => slot.pagesOn(subject) > 0,
    to: (subject: ID, action: Action | DeferredAction<unknown>) => () => {
      const recipient = { slot: name, subject: String(subject) };
      const send = (next: Action | DeferredAction<unknown>): unknown =>
        typeof next === 'function'
          ? next(send as Dispatch, () => slot.seenBy(subject))
          : dispatch({ ...next, recipient });
      return send(action);
    },
    page(subject) {
      const state = getState();
      const slices = (Object.keys(fields) as SliceKey[]).map((key) => [key, state[key]]);
      return { slot: name, subject: String(subject), slices: Object.fromEntries(slices) };
    },
  };
  return slot;
}
