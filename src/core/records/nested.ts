export type Fields = Record<string, unknown>;

/** An object literal or parsed JSON: no array, and no instance of a class such as `RecordMap`. */
const isPlain = (value: unknown): value is Fields =>
  typeof value === 'object' &&
  value !== null &&
  Object.getPrototypeOf(Object.getPrototypeOf(value) ?? {}) === null;

/** Collects every plain object in a value, at any depth. */
export function nestedRecords(value: unknown, found: Fields[] = []): Fields[] {
  if (isPlain(value)) found.push(value);
  else if (!Array.isArray(value)) return found;
  for (const inner of Object.values(value)) nestedRecords(inner, found);
  return found;
}

export interface NestedChange {
  /** New values for a record. Only fields that the record already has are written. */
  fieldsOf?: (record: Fields) => Fields | false;
  /** Whether to remove a record from the array that contains it. */
  isGone?: (row: Fields) => boolean;
}

/** Updates records at any depth. Unchanged parts keep their identity, so they don't re-render. */
export function changeNested<Value>(value: Value, change: NestedChange): Value {
  if (Array.isArray(value)) {
    const rows = value
      .filter((row) => !(isPlain(row) && change.isGone?.(row)))
      .map((row) => changeNested(row, change));
    const isSame = rows.length === value.length && rows.every((row, at) => row === value[at]);
    return isSame ? value : (rows as Value);
  }
  if (!isPlain(value)) return value;

  const fields = change.fieldsOf?.(value) || {};
  let changed: Fields = value;
  for (const [name, current] of Object.entries(value)) {
    const next = fields[name] === undefined ? changeNested(current, change) : fields[name];
    if (next !== current) changed = { ...changed, [name]: next };
  }
  return changed as Value;
}
