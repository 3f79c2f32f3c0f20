/** An object with the same value under each key. Unlike `Object.fromEntries`, its type keeps the keys. */
export const fromKeys = <Key extends string, Value>(keys: readonly Key[], value: Value) =>
  Object.fromEntries(keys.map((key) => [key, value])) as Record<Key, Value>;
