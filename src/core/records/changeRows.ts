/**
 * Merges `change` into the matching rows. Other rows keep their identity, and so does a list
 * without a match, so that only what has changed re-renders.
 */
export function changeRows<Row extends object>(
  rows: Row[],
  matches: (row: Row) => boolean,
  change: Partial<Row>,
): Row[] {
  if (!rows.some(matches)) return rows;
  return rows.map((row) => (matches(row) ? { ...row, ...change } : row));
}

/** Removes the matching rows. A list without a match keeps its identity. */
export const withoutRows = <Row>(rows: Row[], matches: (row: Row) => boolean): Row[] =>
  rows.some(matches) ? rows.filter((row) => !matches(row)) : rows;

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

interface WithID {
  id: number;
}

/**
 * Returns a callback that removes the item with this id from a list, or null if an argument is
 * missing.
 */
export function getRemoveFromEpisodeArrayFunction<Item extends WithID>(
  id: number | undefined,
  list: Item[] | undefined,
  setter: ((list: Item[]) => void) | undefined,
): (() => void) | null {
  if (!id || !list || !setter) return null;
  return () => setter(list.filter((item) => item.id !== id));
}
