/** Helpers for arrays, maps and lookup tables. */

export const idOf = ({ id }: { id: number }) => id;

export const byId = <Row extends { id: number }>(rows: Row[]) =>
  new Map(rows.map((row) => [row.id, row]));

/** The rows with these ids, in the ids' order. Unknown ids are skipped. */
export const withIds = <Row extends object>(rows: Map<number, Row>, ids: number[]): Row[] =>
  ids.map((id) => rows.get(id)).filter((row) => row !== undefined);

/** Looks up an untrusted key, ignoring inherited properties such as "constructor". */
export const entryOf = <Entry>(table: Partial<Record<string, Entry>>, name: string) =>
  Object.hasOwn(table, name) ? table[name] : undefined;

/** The value at index `turn`, wrapping around at the end. */
export const cycle = <Value>(values: readonly [Value, ...Value[]], turn: number) =>
  values[turn % values.length] ?? values[0];

/** Sorts by `at`, latest first. Among equal times, the one added last comes first. */
export const latestFirst = <Happening extends { at: number }>(happenings: Iterable<Happening>) =>
  [...happenings].reverse().sort((a, b) => b.at - a.at);

/** A stable sort by count, highest first. Calls `countOf` only once per row. */
export const mostFirst = <Row>(rows: Iterable<Row>, countOf: (row: Row) => number): Row[] =>
  [...rows]
    .map((row) => ({ row, count: countOf(row) }))
    .sort((a, b) => b.count - a.count)
    .map(({ row }) => row);

/** Returns a function that counts how often an id occurs in `ids`. */
export function tally(ids: number[]): (id: number) => number {
  const same = Map.groupBy(ids, (id) => id);
  return (id) => same.get(id)?.length ?? 0;
}

/**
 * Adds or removes a row in place; toggles without `wish`. Returns whether the row is now present.
 */
export function toggle<Row>(rows: Row[], matches: (row: Row) => boolean, row: Row, wish?: boolean) {
  const place = rows.findIndex(matches);
  const isWanted = wish ?? place < 0;
  if (isWanted && place < 0) rows.push(row);
  if (!isWanted && place >= 0) rows.splice(place, 1);
  return isWanted;
}
