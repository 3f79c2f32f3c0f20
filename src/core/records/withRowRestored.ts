/**
 * Rolls back an optimistic removal: reinserts the row before the first of its former successors
 * that is still in the list. `before` is the list before the removal.
 */
export function withRowRestored<Row>(
  rows: Row[],
  before: Row[],
  matches: (row: Row) => boolean,
): Row[] {
  const place = before.findIndex(matches);
  if (place < 0 || rows.some(matches)) return rows;
  const next = before.slice(place + 1).find((row) => rows.includes(row));
  const index = next === undefined ? rows.length : rows.indexOf(next);
  return [...rows.slice(0, index), before[place] as Row, ...rows.slice(index)];
}
