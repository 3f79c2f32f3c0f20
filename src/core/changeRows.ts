/**
 * A list with some of its rows changed. All other rows stay the same objects, and so does a list
 * without such a row, so that only what has changed is drawn anew.
 */
export function changeRows<Row extends object>(
  rows: Row[],
  isMeant: (row: Row) => boolean,
  change: Partial<Row>,
): Row[] {
  if (!rows.some(isMeant)) return rows;
  return rows.map((row) => (isMeant(row) ? { ...row, ...change } : row));
}
