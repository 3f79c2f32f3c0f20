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

/** A list less some of its rows; one without such a row stays the same object. */
export const withoutRows = <Row>(rows: Row[], isMeant: (row: Row) => boolean): Row[] =>
  rows.some(isMeant) ? rows.filter((row) => !isMeant(row)) : rows;
