/** A read-only table whose values equal their keys. */
export function keysAsValues<const Key extends string>(...keys: Key[]) {
  return Object.freeze(Object.fromEntries(keys.map((key) => [key, key]))) as {
    readonly [Name in Key]: Name;
  };
}
