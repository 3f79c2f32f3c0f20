import { type ReactElement, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LoadStatus } from '../loading/LoadStatus';
import { Pending } from '../loading/Pending';
import { LoadMoreList, type LoadMoreListProps } from './LoadMoreList';
import { usePastHiddenPages } from './usePastHiddenPages';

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
  /** How their loading goes. */
  loadStatus: LoadStatus;
  /** That they could not be loaded, as a sentence. */
  failure: string;
  /** Shown only once it is known that there are no rows. */
  empty: ReactElement | null;
  /** While the first rows are on their way, and further ones; a spinner when left out. */
  placeholder?: ReactElement;
  morePlaceholder?: ReactElement;
  /** In every state; they scroll with the rows. */
  header?: ReactElement;
  footer?: ReactElement;
  /** With it, the list can be pulled. */
  onRefresh?: () => void;
}

/** Milliseconds before scrolling asks again for a page that was lost, or brought nothing. */
const pause = 1000;

/** A list that owns its states: under way, failed, empty, and the next page coming or lost. */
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

  /** The rows that it had when it last asked for more, and when that ended. */
  const last = useRef({ count: 0, endedAt: 0 });
  useEffect(() => {
    if (!isLoadingMore) return;
    return () => {
      last.current.endedAt = Date.now();
    };
  }, [isLoadingMore]);
  useEffect(() => {
    // The list begins anew, perhaps with as many rows as before.
    if (!mayGrow) last.current.count = 0;
  }, [mayGrow]);
  const askForMore = () => {
    const { count, endedAt } = last.current;
    if (count === rows.length && Date.now() - endedAt < pause) return;
    last.current.count = rows.length;
    loadMore?.();
  };

  usePastHiddenPages(loadStatus, rows.length);

  const withoutRows =
    state === 'ready' ? (
      <View style={styles.empty}>{empty}</View>
    ) : (
      <Pending loadStatus={loadStatus} failure={failure} placeholder={placeholder} />
    );
  const pending = (
    <Pending
      loadStatus={loadStatus}
      failure={state === 'loadMoreFailed' ? 'The rest didn’t come.' : failure}
      placeholder={morePlaceholder}
    />
  );
  // Rows from before a failed load, such as saved ones, would otherwise pass for the response.
  const aboveRows = rows.length > 0 && state === 'failed' && pending;
  const belowRows = rows.length > 0 && (isLoadingMore || state === 'loadMoreFailed') && pending;

  return (
    <LoadMoreList
      {...scrolling}
      dataList={rows}
      isLoadingMore={isLoadingMore}
      isRefreshing={state === 'refreshing'}
      keyExtractor={(row, index) => String(keyOf(row, index))}
      ListEmptyComponent={withoutRows}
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
      loadMoreHandler={askForMore}
      loadMoreThreshold={loadMoreThreshold}
      onRefreshHandler={onRefresh}
      renderRow={renderRow}
      shouldLoadMore={mayGrow && loadMore !== undefined && rows.length > 0}
    />
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  empty: { flexGrow: 1, justifyContent: 'center', paddingVertical: 24 },
});
