import { numOfItemsPerPage } from '@/core/constants/lists';
import type { Reply } from '@/core/requests/sendAPIRequest';
import { type DeferredAction, dispatch, type RootState } from '@/core/store';
import type { Subject } from '@/ui_kit/loading/useLoader';
import { type Page, usePagedList } from '@/ui_kit/loading/usePagedList';

/** How to select a ranked list's rows from the store, and how to load them. */
export interface Ranking<Row> {
  rowsIn: (state: RootState) => readonly Row[];
  /** Loading the first page replaces the list. */
  load: (page: Page) => DeferredAction<Promise<Reply>>;
  keyOf: (row: Row) => number;
}

const maxRows = 100;

/** Paginates a ranked list, up to 100 rows. A change of its filters restarts it. */
export function useRanking<Row>({ rowsIn, load, keyOf }: Ranking<Row>, filters: Subject = null) {
  const { rows, ...loadStatus } = usePagedList({
    of: filters,
    rowsIn,
    load: (page) => dispatch(load(page)),
    step: numOfItemsPerPage,
    rowLimit: maxRows,
  });
  // A row that dropped in rank between two requests appears in both pages.
  const uniqueRows = new Map(rows.map((row) => [keyOf(row), row]));
  return { rows: [...uniqueRows.values()].slice(0, maxRows), loadStatus };
}
