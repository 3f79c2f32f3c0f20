import type { Action } from './store';

/** What an action changes: the keys it returns replace the slice's, the others stay. */
type Change<Slice> = (slice: Slice, payload: never) => Partial<Slice>;

type Changes<Slice> = Record<string, Change<Slice>>;

/** A reducer from its defaults and a table: action type to change. */
export function sliceReducer<Slice extends object>(defaults: Slice, changes: Changes<Slice>) {
  return (slice: Slice = defaults, action: Action): Slice => {
    const change = Object.hasOwn(changes, action.type) ? changes[action.type] : undefined;
    return change ? { ...slice, ...change(slice, action.payload as never) } : slice;
  };
}

/** The change that puts the payload under one key. */
export const put =
  <Key extends string>(key: Key) =>
  <Value>(_slice: unknown, payload: Value) =>
    ({ [key]: payload }) as Record<Key, Value>;
