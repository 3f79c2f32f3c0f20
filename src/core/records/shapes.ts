/**
 * What comes from outside is read through a shape, once, where it comes in. A shape gives the value
 * that its type promises, or undefined: "this is missing". It never throws, and gives what is sound
 * back as the same object.
 *
 *     const tipJar = shape.record({ url: shape.text }, { service_type: shape.text });
 *     type TipJar = Read<typeof tipJar>; // { url: string; service_type?: string }
 */
export type Shape<Value> = ((given: unknown) => Value | undefined) & InferredAtOnce;

/** TypeScript puts off a call that gives a bare function; a shape written in a row would type nothing. */
type InferredAtOnce = { readonly name?: string };

/** The type of what a shape gives. */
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

/** Services send decimals as text. */
export const number: Shape<number> = (given) => {
  const value = typeof given === 'string' && /^-?\d+(\.\d+)?$/.test(given) ? Number(given) : given;
  return Number.isFinite(value) ? (value as number) : undefined;
};

export const flag: Shape<boolean> = (given) => (typeof given === 'boolean' ? given : undefined);

/** For what is only passed on, or asked whether it is there. */
export const anything: Shape<unknown> = (given) => given ?? undefined;

export const oneOf =
  <const Value>(values: readonly Value[]): Shape<Value> =>
  (given) =>
    values.includes(given as Value) ? (given as Value) : undefined;

/** The first of the two that fits. */
export const either =
  <First, Second>(first: Shape<First>, second: Shape<Second>): Shape<First | Second> =>
  (given) => {
    const value = first(given);
    return value === undefined ? second(given) : value;
  };

/** For a field whose null says something. */
export const orNull = <Value>(shape: Shape<Value>): Shape<Value | null> =>
  either(oneOf([null]), shape);

/** A text that can be taken away. Null says that it is gone, so the empty text replaces a known one. */
export const removableText: Shape<string> = (given) => (given === null ? '' : text(given));

/** Never missing. Not for a record that is merged into a known one: the default would overwrite. */
export const orElse = <Value>(shape: Shape<Value>, fallback: NoInfer<Value>) =>
  either(shape, () => fallback) as (given: unknown) => Value;

/** A row that doesn't fit is dropped. */
export const list =
  <Row>(row: Shape<Row>): Shape<Row[]> =>
  (given) => {
    if (!Array.isArray(given)) return undefined;
    const rows = given.map((item) => row(item)).filter((item) => item !== undefined);
    const isSound = rows.length === given.length && rows.every((item, at) => item === given[at]);
    return isSound ? given : rows;
  };

/** A list to go through, which is empty where there is none. */
export const listOrEmpty = <Row>(row: Shape<Row>) => orElse(list(row), []);

/** A response of several lists. It may leave out an empty one, but without any list it has failed. */
export function lists<Name extends string, Row>(row: Shape<Row>, ...names: Name[]) {
  const all = record(Object.fromEntries(names.map((name) => [name, listOrEmpty(row)])));
  return (given: unknown) =>
    isRecord(given) && names.some((name) => Array.isArray(given[name]))
      ? (all(given) as Record<Name, Row[]>)
      : undefined;
}

/** `given` with these of its fields as their shapes read them; copied only where one differs. */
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
 * Without one of its needed fields it is missing as a whole; an optional one that doesn't fit is left
 * out. Fields that it doesn't name stay, unseen by its type: some records go back to the server whole.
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
    const isWhole = neededKeys.every((key) => read[key] !== undefined);
    return isWhole ? (read as RecordOf<Needed, Optional>) : undefined;
  };
}

/** A record that needs none of its fields. */
export const partial = <Optional extends Fields>(optional: Optional) => record({}, optional);

/** Values by any key; one that doesn't fit is dropped. */
export const byKey =
  <Value>(shape: Shape<Value>): Shape<Record<string, Value>> =>
  (given) => {
    if (!isRecord(given)) return undefined;
    const fields = Object.keys(given).map((key): [string, Shape<Value>] => [key, shape]);
    return readFields(given, fields) as Record<string, Value>;
  };
