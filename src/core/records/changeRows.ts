/**
 * Merges `change` into the matching rows. Other rows keep their identity, and so does a list
 * without a match, so that only what has changed re-renders.
 */
export function changeRows<Row extends object>(
  rows: Row[],
  isMeant: (row: Row) => boolean,
  change: Partial<Row>,
): Row[] {
  if (!rows.some(isMeant)) return rows;
  return rows.map((row) => (isMeant(row) ? { ...row, ...change } : row));
}

/** Removes the matching rows. A list without a match keeps its identity. */
export const withoutRows = <Row>(rows: Row[], isMeant: (row: Row) => boolean): Row[] =>
  rows.some(isMeant) ? rows.filter((row) => !isMeant(row)) : rows;
