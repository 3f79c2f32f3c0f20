export const notNull = <Value>(value: Value): value is NonNullable<Value> =>
  value !== null && value !== undefined;

export const reducerStateEmpty = (record: unknown): boolean =>
  Object.keys(record ?? {}).length === 0;

/** True unless a field is an empty or blank string. Null counts as filled. */
export const dataFieldsComplete = (record: object): boolean =>
  Object.values(record).every((value) => typeof value !== 'string' || value.trim() !== '');

// Not used by the app yet.

/** The value of an empty cache slice; storing it clears the slice. */
export const reducerInitState = null;

export const reducerStateValid = (value: unknown): boolean => Boolean(value);
