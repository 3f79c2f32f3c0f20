import { numOfItemsPerPage } from '@/core/constants/lists';
import type { Reply } from '@/core/requests/sendAPIRequest';
import { type DeferredAction, dispatch, type RootState } from '@/core/store';
import { type Page, usePagedList } from '@/ui_kit/loading/usePagedList';

/** Where the rows of a ranked list lie, and how they get there. */
export interface Ranking<Row> {
  rowsIn: (state: RootState) => readonly Row[];
  /** The first page begins the list anew. */
  load: (page: Page) => DeferredAction<Promise<Reply>>;
  keyOf: (row: Row) => number;
}

const mostRows = 100;

/** A ranked list, page by page up to its hundredth row. */
export function useRanking<Row>({ rowsIn, load, keyOf }: Ranking<Row>) {
  const { rows, ...loadStatus } = usePagedList({
    of: null,
    rowsIn,
    load: (page) => dispatch(load(page)),
    step: numOfItemsPerPage,
    most: mostRows,
  });
  // A row that has sunk since the page before comes again with the next.
  const once = new Map(rows.map((row) => [keyOf(row), row]));
  return { rows: [...once.values()].slice(0, mostRows), loadStatus };
}
