import type { RequestTypes } from '../requests/requestTypes';
import type { Action } from '.';

/** What an action changes: the keys it returns replace the slice's, the others stay. */
type Change<Slice> = (slice: Slice, payload: never) => Partial<Slice>;

type Changes<Slice> = Record<string, Change<Slice>>;

/**
 * A reducer from its defaults and a table: action type to change. A slice whose values all stay is
 * the same object as before, so nobody who reads it is asked to draw.
 */
export function sliceReducer<Slice extends object>(defaults: Slice, changes: Changes<Slice>) {
  return (slice: Slice = defaults, action: Action): Slice => {
    const change = Object.hasOwn(changes, action.type) ? changes[action.type] : undefined;
    if (!change) return slice;
    const changed = change(slice, action.payload as never);
    const keys = Object.keys(changed) as (keyof Slice)[];
    return keys.some((key) => changed[key] !== slice[key]) ? { ...slice, ...changed } : slice;
  };
}

/** Makes the creator of an action that carries what the creator is given, if anything. */
export const creator =
  <Payload = void>(type: string) =>
  (payload: Payload) => ({ type, payload });

/** The change that puts the payload under one key. */
export const put =
  <Key extends string>(key: Key) =>
  <Value>(_slice: unknown, payload: Value) =>
    ({ [key]: payload }) as Record<Key, Value>;

/** What the server said when it refused; undefined when it wasn't reached, null without a failure. */
export type Refusal = string | null | undefined;

interface RequestKeys<Key extends string> {
  /** Where the reply goes. */
  reply?: Key;
  /** Whether the reply's rows go behind those that are there. */
  isAppended?: boolean;
  /** True from the request to its end. */
  loading?: Key;
  /** Where a failure's message stays until the next success. */
  error?: Key;
}

/** What the course of one request changes in a slice. */
export function requestChanges<Slice extends object>(
  { requestType, successType, failureType }: Required<RequestTypes>,
  { reply, isAppended = false, loading, error }: RequestKeys<keyof Slice & string>,
): Changes<Slice> {
  const change = (key: string | undefined, value: unknown) =>
    (key === undefined ? {} : { [key]: value }) as Partial<Slice>;
  const ended = () => change(loading, false);

  return {
    [requestType]: () => change(loading, true),
    [successType]: (slice: Slice, payload: unknown) => {
      const held = reply && isAppended ? (slice[reply] as unknown[]) : [];
      const now = isAppended ? [...held, ...(payload as unknown[])] : payload;
      return { ...ended(), ...change(error, null), ...change(reply, now) };
    },
    // Screens only ask whether there is an error, so a refusal without words is given some.
    [failureType]: (_: Slice, message: unknown) => ({
      ...ended(),
      ...change(error, message === '' ? 'An error has occurred.' : message),
    }),
  };
}
