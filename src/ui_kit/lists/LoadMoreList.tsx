import { FlashList } from '@shopify/flash-list';
import { type ComponentType, memo, type ReactElement, useRef } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  RefreshControl,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { ListCell } from './ListCell';

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

interface RowProps<Item> {
  item: Item;
  index: number;
}

interface Props<Item> {
  dataList?: Item[];
  isRefreshing?: boolean;
  /** A page is on its way; the list asks for no other meanwhile. */
  isLoadingMore?: boolean;
  shouldLoadMore?: boolean;
  /**
   * Whether the list may ask again while the number of rows stays the same. Where it usually mayn't,
   * a caller whose page was lost sets this until the next one arrives.
   */
  keepLoadingMore?: boolean;
  /** Points from the end of the content at which the next page is asked for. */
  loadMoreThreshold?: number;
  listContainerStyles?: StyleProp<ViewStyle>;
  listStyles?: StyleProp<ViewStyle>;
  refreshControlStyles?: StyleProp<ViewStyle>;
  keyExtractor?: (item: Item, index: number) => string;
  onScrollHandler?: (event: ScrollEvent) => void;
  onRefreshHandler?: () => void;
  loadMoreHandler?: () => void;
  /** Must stay the same component from one drawing to the next, as must the other three. */
  ListItemComponent?: ComponentType<RowProps<Item>>;
  ListHeaderComponent?: ComponentType | ReactElement;
  ListFooterComponent?: ComponentType | ReactElement;
  ListEmptyComponent?: ComponentType | ReactElement;
}

const indexAsKey = (_: unknown, index: number) => String(index);

/**
 * A list that grows page by page. Only the rows near the screen exist; one that is scrolled away and
 * back begins anew, so what it must remember belongs to its item.
 */
export function LoadMoreList<Item>({
  dataList = [],
  isRefreshing = false,
  isLoadingMore = false,
  shouldLoadMore = false,
  keepLoadingMore = true,
  loadMoreThreshold = 0,
  listContainerStyles,
  listStyles,
  refreshControlStyles,
  keyExtractor = indexAsKey,
  onScrollHandler,
  onRefreshHandler,
  loadMoreHandler,
  ListItemComponent,
  ListHeaderComponent,
  ListFooterComponent,
  ListEmptyComponent,
}: Props<Item>) {
  /** The number of rows when the list last asked for more. */
  const recordedCount = useRef(0);

  const scrolled = (event: ScrollEvent) => {
    onScrollHandler?.(event);
    const isNewCount = dataList.length !== recordedCount.current;
    if (!shouldLoadMore || isLoadingMore || !(keepLoadingMore || isNewCount)) return;
    if (!isNearEnd(event.nativeEvent, loadMoreThreshold)) return;

    recordedCount.current = dataList.length;
    loadMoreHandler?.();
  };

  const keys = uniqueKeys(dataList, keyExtractor);
  const drawRow = ({ item, index }: RowProps<Item>) =>
    ListItemComponent ? (
      // The list lends the place of a row to another one; the key keeps their states apart.
      <Row
        component={ListItemComponent as ComponentType<RowProps<unknown>>}
        index={index}
        item={item}
        key={keys[index]}
      />
    ) : null;

  return (
    <FlashList
      CellRendererComponent={ListCell}
      contentContainerStyle={listContainerStyles}
      data={dataList}
      // Without it a row that moves keeps its old index.
      extraData={dataList}
      keyboardShouldPersistTaps="handled"
      keyExtractor={(_, index) => keys[index] ?? ''}
      ListEmptyComponent={ListEmptyComponent}
      ListFooterComponent={ListFooterComponent}
      ListHeaderComponent={ListHeaderComponent}
      // What a refresh puts on top is there to be seen.
      maintainVisibleContentPosition={{ disabled: true }}
      onScroll={scrolled}
      refreshControl={
        <RefreshControl
          onRefresh={onRefreshHandler}
          refreshing={isRefreshing}
          style={refreshControlStyles}
        />
      }
      renderItem={drawRow}
      scrollEventThrottle={16}
      showsVerticalScrollIndicator={false}
      style={listStyles}
    />
  );
}

const Row = memo(function Row({
  component: Component,
  ...row
}: RowProps<unknown> & { component: ComponentType<RowProps<unknown>> }) {
  return <Component {...row} />;
});

/** Pages may overlap, and of two rows with one key the list would leave out the first. */
function uniqueKeys<Item>(rows: Item[], keyOf: (item: Item, index: number) => string): string[] {
  const seen = new Map<string, number>();
  return rows.map((row, index) => {
    const key = keyOf(row, index);
    const before = seen.get(key) ?? 0;
    seen.set(key, before + 1);
    return before === 0 ? key : `${key} again ${before}`;
  });
}

/** A list that hasn't been scrolled never is. */
function isNearEnd(event: NativeScrollEvent, threshold: number): boolean {
  const { contentOffset, contentSize, layoutMeasurement } = event;
  const bottom = layoutMeasurement.height + contentOffset.y;
  return contentOffset.y > 1 && bottom >= contentSize.height - threshold;
}
