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

// Not used by the app yet.

/** Reads a space-separated path. Throws if a step before the last is missing. */
export function getTaggingFields(object: unknown, path: string): unknown {
  return path.split(' ').reduce((value, name) => (value as Fields)[name], object);
}
