/**
 * A list with a row again that was taken out of it too early: before the next of its old neighbours
 * that is still there. `before` is the list as it was with the row.
 */
export function withRowBack<Row>(
  rows: Row[],
  before: Row[],
  isMeant: (row: Row) => boolean,
): Row[] {
  const place = before.findIndex(isMeant);
  if (place < 0 || rows.some(isMeant)) return rows;
  const next = before.slice(place + 1).find((row) => rows.includes(row));
  const index = next === undefined ? rows.length : rows.indexOf(next);
  return [...rows.slice(0, index), before[place] as Row, ...rows.slice(index)];
}
