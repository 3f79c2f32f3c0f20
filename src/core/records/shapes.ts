/**
 * A shape validates external data once, where it enters the app. It returns a value of its type, or
 * undefined for a missing or invalid one. It never throws, and returns valid input as the same
 * object.
 *
 *     const tipJar = shape.record({ url: shape.text }, { service_type: shape.text });
 *     type TipJar = Read<typeof tipJar>; // { url: string; service_type?: string }
 */
export type Shape<Value> = ((given: unknown) => Value | undefined) & InferredEagerly;

/**
 * TypeScript defers inference for a call that returns a plain function type, so a shape written
 * inline in an argument would infer nothing. This property makes `Shape` more than a function type.
 */
type InferredEagerly = { readonly name?: string };

/** The type that a shape returns. */
export type Read<Of> = Of extends (given: unknown) => infer Value
  ? Exclude<Value, undefined>
  : never;

type Fields = Record<string, Shape<unknown>>;

type Flat<Parts> = { [Key in keyof Parts]: Parts[Key] };

type RecordOf<Needed, Optional> = Flat<
  { [Key in keyof Needed]: Read<Needed[Key]> } & { [Key in keyof Optional]?: Read<Optional[Key]> }
>;

export const isRecord = (given: unknown): given is Record<string, unknown> =>
  typeof given === 'object' && given !== null && !Array.isArray(given);

export const text: Shape<string> = (given) => (typeof given === 'string' ? given : undefined);

/** Also accepts numeric strings, because servers send decimals that way. */
export const number: Shape<number> = (given) => {
  const value = typeof given === 'string' && /^-?\d+(\.\d+)?$/.test(given) ? Number(given) : given;
  return Number.isFinite(value) ? (value as number) : undefined;
};

/** Also accepts numbers. For digits that aren't a quantity, such as a phone number. */
export const digits: Shape<string> = (given) =>
  typeof given === 'number' ? String(given) : text(given);

export const flag: Shape<boolean> = (given) => (typeof given === 'boolean' ? given : undefined);

/** Accepts any value but null. For fields that are only passed on or checked for presence. */
export const anything: Shape<unknown> = (given) => given ?? undefined;

export const oneOf =
  <const Value>(values: readonly Value[]): Shape<Value> =>
  (given) =>
    values.includes(given as Value) ? (given as Value) : undefined;

/** Tries `first`, then `second`. */
export const either =
  <First, Second>(first: Shape<First>, second: Shape<Second>): Shape<First | Second> =>
  (given) => {
    const value = first(given);
    return value === undefined ? second(given) : value;
  };

/** Preserves null, for a field in which it has a meaning. */
export const orNull = <Value>(shape: Shape<Value>): Shape<Value | null> =>
  either(oneOf([null]), shape);

/**
 * A string that can be cleared: null becomes "", so that it overwrites the cached value in a merge.
 */
export const removableText: Shape<string> = (given) => (given === null ? '' : text(given));

/**
 * Adds a default. Not for records that are merged into cached ones: it would overwrite real data.
 */
export const orElse = <Value>(shape: Shape<Value>, fallback: NoInfer<Value>) =>
  either(shape, () => fallback) as (given: unknown) => Value;

/** An array. Invalid rows are dropped. */
export const list =
  <Row>(row: Shape<Row>): Shape<Row[]> =>
  (given) => {
    if (!Array.isArray(given)) return undefined;
    const rows = given.map((item) => row(item)).filter((item) => item !== undefined);
    const isUnchanged =
      rows.length === given.length && rows.every((item, at) => item === given[at]);
    return isUnchanged ? given : rows;
  };

/** Like `list`, but a missing or invalid array becomes an empty one. */
export const listOrEmpty = <Row>(row: Shape<Row>) => orElse(list(row), []);

/**
 * The list that a response was requested for. A missing one is empty, an invalid one a failure.
 */
export const requestedList =
  <Row>(row: Shape<Row>): Shape<Row[]> =>
  (given) =>
    list(row)(given ?? []);

/** Applies each field's shape to `given`, which is copied only if a field changes. */
function readFields(given: Record<string, unknown>, fields: [string, Shape<unknown>][]) {
  let read = given;
  for (const [key, shape] of fields) {
    const value = shape(given[key]);
    if (value === given[key]) continue;
    if (read === given) read = { ...given };
    if (value === undefined) delete read[key];
    else read[key] = value;
  }
  return read;
}

/**
 * An object. It is invalid if a `needed` field is; an invalid `optional` field is omitted. Unlisted
 * fields are preserved, though untyped, because some records are sent back to the server whole.
 */
export function record<Needed extends Fields, Optional extends Fields = Record<never, never>>(
  needed: Needed,
  optional?: Optional,
): Shape<RecordOf<Needed, Optional>> {
  const fields = Object.entries({ ...optional, ...needed });
  const neededKeys = Object.keys(needed);
  return (given) => {
    if (!isRecord(given)) return undefined;
    const read = readFields(given, fields);
    const isValid = neededKeys.every((key) => read[key] !== undefined);
    return isValid ? (read as RecordOf<Needed, Optional>) : undefined;
  };
}

/** An object whose fields are all optional. */
export const partial = <Optional extends Fields>(optional: Optional) => record({}, optional);

/** A dictionary with arbitrary keys. Invalid values are dropped. */
export const byKey =
  <Value>(shape: Shape<Value>): Shape<Record<string, Value>> =>
  (given) => {
    if (!isRecord(given)) return undefined;
    const fields = Object.keys(given).map((key): [string, Shape<Value>] => [key, shape]);
    return readFields(given, fields) as Record<string, Value>;
  };
