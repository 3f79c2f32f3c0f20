/** A read-only table whose values equal their keys. */
export function keysAsValues<const Key extends string>(...keys: Key[]) {
  return Object.freeze(Object.fromEntries(keys.map((key) => [key, key]))) as {
    readonly [Name in Key]: Name;
  };
}

type RequestActionName<Name extends string> = `${Name}_${'REQUEST' | 'SUCCESS' | 'FAILURE'}`;

/** The REQUEST, SUCCESS and FAILURE action types for each name. */
export const requestActionNames = <const Name extends string>(
  ...names: Name[]
): RequestActionName<Name>[] =>
  names.flatMap((name) => [`${name}_REQUEST`, `${name}_SUCCESS`, `${name}_FAILURE`] as const);
