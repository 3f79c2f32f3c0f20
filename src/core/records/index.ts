import { showWarning } from '../logging';

/** The value of an empty cache slice; storing it clears the slice. */
export const reducerInitState = null;

type Fields = Record<string, unknown>;

/**
 * Reads a dot-separated path, or returns `fallback` if any step is null or undefined. Other falsy
 * values (false, 0, "") are returned as they are.
 */
export function getField<Value = unknown>(
  object: unknown,
  path: string | number,
  fallback?: Value,
): Value {
  let value = object;
  for (const name of String(path).split('.')) {
    if (value === null || value === undefined) return fallback as Value;
    value = (value as Fields)[name];
  }
  return (value ?? fallback) as Value;
}

/** Reads a space-separated path. Throws if a step before the last is missing. */
export function getTaggingFields(object: unknown, path: string): unknown {
  return path.split(' ').reduce((value, name) => (value as Fields)[name], object);
}

const deprecated = (operation: string) => showWarning(`${operation} is deprecated`);

/** A deep copy through JSON. */
export function makeCopyOfObject<Value>(value: Value): Value {
  deprecated('makeCopyOfObject');
  return JSON.parse(JSON.stringify(value)) as Value;
}

export function makeSurfaceCopyOfObject<Value extends object>(value: Value): Value {
  deprecated('makeSurfaceCopyOfObject');
  return (Array.isArray(value) ? [...value] : { ...value }) as Value;
}

export function isObjectsMatching(a: unknown, b: unknown): boolean {
  deprecated('isObjectsMatching');
  return JSON.stringify(a) === JSON.stringify(b);
}

export const reducerStateValid = (value: unknown): boolean => Boolean(value);

export const reducerStateEmpty = (record: unknown): boolean =>
  Object.keys(record ?? {}).length === 0;

export const notNull = <Value>(value: Value): value is NonNullable<Value> =>
  value !== null && value !== undefined;

/** True unless a field is an empty or blank string. Null counts as filled. */
export const dataFieldsComplete = (record: object): boolean =>
  Object.values(record).every((value) => typeof value !== 'string' || value.trim() !== '');

interface WithID {
  id: number;
}

/**
 * Returns a callback that removes the item with this id from a list, or null if an argument is
 * missing.
 */
export function getRemoveFromEpisodeArrayFunction<Item extends WithID>(
  id: number | undefined,
  list: Item[] | undefined,
  setter: ((list: Item[]) => void) | undefined,
): (() => void) | null {
  if (!id || !list || !setter) return null;
  return () => setter(list.filter((item) => item.id !== id));
}

const largestUniqueID = 1_000_000;
let currentUniqueID = 0;

/** The next number of the app-wide counter: 1 to 1,000,000, then 0, 1, 2 and so on. */
export function getUniqueID(): number {
  currentUniqueID = currentUniqueID < largestUniqueID ? currentUniqueID + 1 : 0;
  return currentUniqueID;
}

/** Ids from deep links and from the podcast directory may be strings. */
export type ID = number | string;

/** 7 and "7" are the same id. Two missing ids are not. */
export const isSameID = (a: ID | null | undefined, b: ID | null | undefined): boolean =>
  notNull(a) && String(a) === String(b);

/** Returns undefined for invalid JSON instead of throwing. */
export function parseJSON(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}
