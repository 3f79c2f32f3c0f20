import type { Action } from '.';

/** Handles one action type. The returned keys are merged into the slice. */
type Change<Slice> = (slice: Slice, payload: never) => Partial<Slice>;

type Changes<Slice> = Record<string, Change<Slice>>;

/**
 * Builds a reducer from defaults and a table of handlers by action type. If no value changes, the
 * slice keeps its identity, so nothing re-renders.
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

/** Makes an action creator whose argument, if any, becomes the payload. */
export const creator =
  <Payload = void>(type: string) =>
  (payload: Payload) => ({ type, payload });

/** A handler that stores the payload under `key`. */
export const put =
  <Key extends string>(key: Key) =>
  <Value>(_slice: unknown, payload: Value) =>
    ({ [key]: payload }) as Record<Key, Value>;

/** The three action types of one request; a type that is left out is not dispatched. */
export interface RequestTypes {
  requestType?: string;
  successType?: string;
  failureType?: string;
}

/** For `GET_CATEGORIES`, returns `GET_CATEGORIES_REQUEST` and its success and failure types. */
export const requestTypes = <Name extends string, End extends string = 'FAILURE'>(
  name: Name,
  failure = 'FAILURE' as End,
) => ({
  requestType: `${name}_REQUEST` as const,
  successType: `${name}_SUCCESS` as const,
  failureType: `${name}_${failure}` as const,
});

/** The server's error message; undefined if it wasn't reached, null if there was no failure. */
export type Refusal = string | null | undefined;

interface RequestKeys<Key extends string> {
  /** The key that receives the response body. */
  reply?: Key;
  /** Whether the response's rows are appended to the existing ones. */
  isAppended?: boolean;
  /** The key that is true while the request is in flight. */
  loading?: Key;
  /**
   * The key that stores the server's message when it rejects the request, and null on success. If
   * the server wasn't reached it is unchanged, because the last response still holds.
   */
  error?: Key;
}

/** The handlers for a request's REQUEST, SUCCESS and FAILURE actions. */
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
      const existing = reply && isAppended ? (slice[reply] as unknown[]) : [];
      const now = isAppended ? [...existing, ...(payload as unknown[])] : payload;
      return { ...ended(), ...change(error, null), ...change(reply, now) };
    },
    // Screens test the error for truthiness, so an empty message is replaced with a default.
    [failureType]: (_: Slice, message: unknown) => ({
      ...ended(),
      ...(message !== undefined && change(error, message || 'An error has occurred.')),
    }),
  };
}
