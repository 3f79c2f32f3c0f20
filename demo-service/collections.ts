/** Small ways with the lists, maps and tables that the world and the answers are made of. */

export const idOf = ({ id }: { id: number }) => id;

export const byId = <Row extends { id: number }>(rows: Row[]) =>
  new Map(rows.map((row) => [row.id, row]));

/** The rows that some ids stand for, in their order; those that aren't there are left out. */
export const withIds = <Row extends object>(rows: Map<number, Row>, ids: number[]): Row[] =>
  ids.map((id) => rows.get(id)).filter((row) => row !== undefined);

/** What a table has under a name that came from outside, which may as well be "constructor". */
export const entryOf = <Entry>(table: Partial<Record<string, Entry>>, name: string) =>
  Object.hasOwn(table, name) ? table[name] : undefined;

/** The values one after the other, round and round. */
export const inTurn = <Value>(values: readonly [Value, ...Value[]], turn: number) =>
  values[turn % values.length] ?? values[0];

/** What happened, the latest first. Of what happened at once, that is what was added last. */
export const latestFirst = <Happening extends { at: number }>(happenings: Iterable<Happening>) =>
  [...happenings].reverse().sort((a, b) => b.at - a.at);

/** Those with the highest count first, and equal ones as they stood. Each is counted once. */
export const mostFirst = <Row>(rows: Iterable<Row>, countOf: (row: Row) => number): Row[] =>
  [...rows]
    .map((row) => ({ row, count: countOf(row) }))
    .sort((a, b) => b.count - a.count)
    .map(({ row }) => row);

/** Tells how often an id is among some. */
export function tally(ids: number[]): (id: number) => number {
  const same = Map.groupBy(ids, (id) => id);
  return (id) => same.get(id)?.length ?? 0;
}

/** Puts a row in or takes it out; without a wish, whichever is a change. Returns whether it is there. */
export function toggle<Row>(rows: Row[], isIt: (row: Row) => boolean, row: Row, wish?: boolean) {
  const place = rows.findIndex(isIt);
  const isWanted = wish ?? place < 0;
  if (isWanted && place < 0) rows.push(row);
  if (!isWanted && place >= 0) rows.splice(place, 1);
  return isWanted;
}
