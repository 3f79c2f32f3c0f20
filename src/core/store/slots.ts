import type { ID } from '../records/ids';
import { type Action, type DeferredAction, dispatch, getState, type RootState } from '.';

/**
 * A slot is a set of store fields that all pages of one kind share, such as the details of the open
 * group. Its subject is the id of what a page shows. Several such pages can be in the stack at
 * once, so one rule holds for every slot:
 *
 * Each subject that a mounted page shows has its own copy of the fields, until its last page
 * unmounts.
 *
 * The slices contain the copy of the most recently focused page; the other copies are in `slots`.
 * An action sent `to` a subject changes only that subject's copy. Every other action changes all
 * copies, so a like or a new name reaches covered pages too.
 */
export interface Slot {
  name: string;
  /** The state with this subject's copy in the slot's fields. */
  seenBy(subject: ID, state?: RootState): RootState;
  /** Whether the subject has a copy. Responses for subjects without one can be dropped. */
  has(subject: ID): boolean;
  /** How many mounted pages show the subject. */
  pagesOn(subject: ID): number;
  /**
   * Scopes an action, or everything that a thunk reads and dispatches, to one subject. If no page
   * uses the slot, the subject claims it, because a request may be sent before its page mounts.
   */
  to<Result>(subject: ID, action: DeferredAction<Result>): DeferredAction<Result>;
  to(subject: ID, action: Action): DeferredAction;
}

/** Marks the fields of a slot, at any depth of the state. */
export type SlotFields<State = RootState> = {
  [Key in keyof State]?: true | SlotFields<State[Key]>;
};

export interface SlotUse {
  /** The subject whose copy is currently in the slices. */
  front?: string;
  /** The number of mounted pages, by subject. */
  pages: ReadonlyMap<string, number>;
  /** The copies of the other subjects. */
  covered: ReadonlyMap<string, object>;
}

declare module '.' {
  interface RootState {
    slots: Record<string, SlotUse>;
  }
}

export interface SlotAction extends Action {
  address?: { slot: string; subject: string };
}

export const SlotActions = {
  SLOT_REQUESTED: 'SLOT_REQUESTED',
  SLOT_PAGE_MOUNTED: 'SLOT_PAGE_MOUNTED',
  SLOT_PAGE_FOCUSED: 'SLOT_PAGE_FOCUSED',
  SLOT_PAGE_UNMOUNTED: 'SLOT_PAGE_UNMOUNTED',
} as const;

export const addressed = (slot: Slot, subject: ID, action: Action): SlotAction => ({
  address: { slot: slot.name, subject: String(subject) },
  ...action,
});

/** The fields of every slot, by its name. */
export const slotFields = new Map<string, SlotFields>();

/** `target` with the marked fields of `source`; the same object when they are equal already. */
export function withFields<Target extends object>(
  fields: object,
  target: Target,
  source: object,
): Target {
  let result = target;
  for (const [key, inner] of Object.entries(fields)) {
    const [old, given] = [Reflect.get(target, key), Reflect.get(source, key)];
    const value = inner === true ? given : withFields(inner, old ?? {}, given);
    if (value !== old) result = { ...result, [key]: value };
  }
  return result;
}

export function sharedSlot(name: string, fields: SlotFields): Slot {
  slotFields.set(name, fields);

  const slot: Slot = {
    name,
    seenBy(subject, state = getState()) {
      const copy = state.slots[name]?.covered.get(String(subject));
      return copy ? withFields(fields, state, copy) : state;
    },
    has: (subject) =>
      getState().slots[name]?.front === String(subject) || slot.pagesOn(subject) > 0,
    pagesOn: (subject) => getState().slots[name]?.pages.get(String(subject)) ?? 0,
    to: (subject: ID, action: Action | DeferredAction<unknown>) => () => {
      const send = (next: Action | DeferredAction<unknown>): unknown =>
        typeof next === 'function'
          ? next(send as typeof dispatch, () => slot.seenBy(subject))
          : dispatch(addressed(slot, subject, next));
      if (!slot.has(subject)) send({ type: SlotActions.SLOT_REQUESTED });
      return send(action);
    },
  };
  return slot;
}
