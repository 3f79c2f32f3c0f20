import { showWarning } from '../logging';

// Not used by the app yet.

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
