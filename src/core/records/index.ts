import { showWarning } from '../logging';

/** What a cache slice holds while it is empty, and what clears it. */
export const reducerInitState = null;

type Fields = Record<string, unknown>;

/**
 * Reads along a path of field names joined by dots; any gap gives the fallback. A value that is
 * there is returned as it is, also when it is false, 0 or empty.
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

/** Reads along a path of field names joined by blanks, each of which must exist. */
export function getTaggingFields(object: unknown, path: string): unknown {
  return path.split(' ').reduce((value, name) => (value as Fields)[name], object);
}

const deprecated = (operation: string) => showWarning(`${operation} is deprecated`);

/** A deep copy of what JSON can hold. */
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

/** Whether no field holds a text that is empty or only blanks; null counts as filled. */
export const dataFieldsComplete = (record: object): boolean =>
  Object.values(record).every((value) => typeof value !== 'string' || value.trim() !== '');

interface WithID {
  id: number;
}

/** The operation that takes one item out of a screen's list, or null when there is no such list. */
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

/** An id as a link or the podcast directory gives it may be a text. */
export type ID = number | string;

/** 7 and "7" are the same; two that are missing are not. */
export const isSameID = (a: ID | null | undefined, b: ID | null | undefined): boolean =>
  notNull(a) && String(a) === String(b);

/** Undefined for a text that isn't JSON. */
export function parseJSON(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}
