import type { RootState, SliceKey } from '.';

/** The names of a slot's fields, by slice. */
export type SlotFields = { [Key in SliceKey]?: { [Field in keyof RootState[Key]]?: true } };

/** The values of a slot's fields, by slice. */
export type SlotValues = { [Key in SliceKey]?: Partial<RootState[Key]> };

const get = (record: object | undefined, key: string) => record && Reflect.get(record, key);

/** Reads the fields that `fields` names from the state. */
export const readFields = (fields: object, state: Partial<RootState>): SlotValues =>
  Object.fromEntries(
    Object.entries(fields).map(([key, names]) => {
      const values = Object.keys(names).map((name) => [name, get(get(state, key), name)]);
      return [key, Object.fromEntries(values)];
    }),
  );

/** The last result for each slice of a copy, because selectors read it again after every action. */
const merged = new WeakMap<object, { slice: object; result: object }>();

function withValues(slice: object, values: object): object {
  const last = merged.get(values);
  if (last?.slice === slice) return last.result;
  const result = { ...slice, ...values };
  merged.set(values, { slice, result });
  return result;
}

/**
 * The slices of a slot, with these values in place of their own. A missing slice is being reset, and
 * so are its copies.
 */
export const slicesWith = (values: object, state: Partial<RootState>): Partial<RootState> =>
  Object.fromEntries(
    Object.entries(values).map(([key, own]) => {
      const slice = get(state, key);
      return [key, slice && withValues(slice, own)];
    }),
  );
