import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LoadStatus } from '../loading/LoadStatus';
import { Pending } from '../loading/Pending';
import { LoadMoreList, type LoadMoreListProps } from './LoadMoreList';
import { useRequestMore, useSkipFilteredPages } from './nextPage';

type Scrolling<Row> = Pick<
  LoadMoreListProps<Row>,
  | 'columns'
  | 'growsByScrollingOnly'
  | 'hasFields'
  | 'hasHeavyRows'
  | 'listContainerStyles'
  | 'listStyles'
  | 'loadMoreThreshold'
  | 'onDragEndHandler'
  | 'onDragStartHandler'
  | 'onScrollHandler'
  | 'ref'
  | 'refreshControlStyles'
>;

interface Props<Row> extends Scrolling<Row> {
  rows: readonly Row[] | undefined;
  keyOf: (row: Row, index: number) => number | string;
  renderRow: (row: Row, index: number) => ReactElement | null;
  loadStatus: LoadStatus;
  /** A sentence that says the rows could not be loaded. */
  failure: string;
  /** Shown only once it is known that there are no rows. */
  empty: ReactElement | null;
  /** Shown while the first page loads (`morePlaceholder`: a later page). Defaults to a spinner. */
  placeholder?: ReactElement;
  morePlaceholder?: ReactElement;
  /** The header and footer are shown in every state, and scroll with the rows. */
  header?: ReactElement;
  footer?: ReactElement;
  /** Enables pull-to-refresh. */
  onRefresh?: () => void;
}

/** A list that renders its own loading, error and empty states, also those of the next page. */
export function RowList<Row>({
  rows = [],
  keyOf,
  renderRow,
  loadStatus,
  failure,
  empty,
  placeholder,
  morePlaceholder,
  header,
  footer,
  onRefresh,
  listContainerStyles,
  loadMoreThreshold = 100,
  ...scrolling
}: Props<Row>) {
  const { state, loadMore } = loadStatus;
  const isLoadingMore = state === 'loadingMore';
  const mayGrow = state === 'ready' || state === 'loadMoreFailed' || isLoadingMore;

  const requestMore = useRequestMore(loadStatus, rows.length);
  useSkipFilteredPages(loadStatus, rows.length);

  const hasRows = rows.length > 0;
  const pending = (
    <Pending
      loadStatus={loadStatus}
      failure={hasRows && state === 'loadMoreFailed' ? 'The rest didn’t come.' : failure}
      placeholder={hasRows ? morePlaceholder : placeholder}
    />
  );
  // The error goes above stale rows, such as cached ones, which would otherwise look up to date.
  const aboveRows = hasRows && state === 'failed' && pending;
  const belowRows = hasRows && (isLoadingMore || state === 'loadMoreFailed') && pending;

  return (
    <LoadMoreList
      {...scrolling}
      dataList={rows}
      isLoadingMore={isLoadingMore}
      isRefreshing={state === 'refreshing'}
      keyExtractor={(row, index) => String(keyOf(row, index))}
      ListEmptyComponent={state === 'ready' ? <View style={styles.empty}>{empty}</View> : pending}
      ListFooterComponent={
        <>
          {belowRows}
          {footer}
        </>
      }
      ListHeaderComponent={
        <>
          {header}
          {aboveRows}
        </>
      }
      listContainerStyles={[styles.content, listContainerStyles]}
      loadMoreHandler={requestMore}
      loadMoreThreshold={loadMoreThreshold}
      onRefreshHandler={onRefresh}
      renderRow={renderRow}
      shouldLoadMore={mayGrow && loadMore !== undefined && hasRows}
    />
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  empty: { flexGrow: 1, justifyContent: 'center', paddingVertical: 24 },
});
