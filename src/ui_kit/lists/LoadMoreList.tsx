import { FlashList, type FlashListRef } from '@shopify/flash-list';
import {
  type ComponentType,
  memo,
  type ReactElement,
  type Ref,
  useImperativeHandle,
  useRef,
} from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  RefreshControl,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { platformIsIOS } from '@/core/device/window';
import { FieldScroll } from '@/platform/keyboard';
import { ListCell } from './ListCell';
import { useFilling } from './useFilling';

export type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

interface RowProps<Item> {
  item: Item;
  index: number;
}

export interface ListHandle {
  /** Glides to so many points from the top, unless told to jump. */
  scrollTo: (offset: number, isAnimated?: boolean) => void;
  scrollToEnd: (isAnimated?: boolean) => void;
  /** Brings a row as near to the middle as the ends of the list allow. */
  scrollToRow: (index: number) => void;
}

export interface LoadMoreListProps<Item> {
  ref?: Ref<ListHandle>;
  dataList?: readonly Item[];
  /** So many items stand side by side, each in an equal share of the width. */
  columns?: number;
  /** Its head or its rows are written in: it keeps that line above the keyboard. */
  hasFields?: boolean;
  /** It keeps no rows in reserve, as it otherwise does up to the most that it ever showed at once. */
  hasHeavyRows?: boolean;
  isRefreshing?: boolean;
  /** A page is on its way; the list asks for no other meanwhile. */
  isLoadingMore?: boolean;
  shouldLoadMore?: boolean;
  /** Whether scrolling may ask again while the number of rows stays the same. */
  keepLoadingMore?: boolean;
  /** For a list that never knows its end: rows that don't fill it are all that there is. */
  growsByScrollingOnly?: boolean;
  /** Points from the end of the content at which the next page is asked for. */
  loadMoreThreshold?: number;
  listContainerStyles?: StyleProp<ViewStyle>;
  listStyles?: StyleProp<ViewStyle>;
  refreshControlStyles?: StyleProp<ViewStyle>;
  keyExtractor?: (item: Item, index: number) => string;
  onScrollHandler?: (event: ScrollEvent) => void;
  /** Only phones tell. */
  onDragStartHandler?: () => void;
  /** The finger is lifted; only phones tell, with the speed of the throw. */
  onDragEndHandler?: (event: ScrollEvent) => void;
  /** Without it, the list can't be pulled. */
  onRefreshHandler?: () => void;
  loadMoreHandler?: () => void;
  /** In place of `ListItemComponent`, for rows that need more than their item. */
  renderRow?: (item: Item, index: number) => ReactElement | null;
  /** Must stay the same component from one drawing to the next, as must the other three. */
  ListItemComponent?: ComponentType<RowProps<Item>>;
  ListHeaderComponent?: ComponentType | ReactElement;
  ListFooterComponent?: ComponentType | ReactElement;
  ListEmptyComponent?: ComponentType | ReactElement;
}

const indexAsKey = (_: unknown, index: number) => String(index);

/**
 * A list that grows page by page: when it is scrolled to its end, or its rows don't fill it. Only the
 * rows near the screen exist; one that is scrolled away and back begins anew, so what it must remember
 * belongs to its item. Screens take `RowList`, which adds the states of loading.
 */
export function LoadMoreList<Item>({
  ref,
  dataList = [],
  columns,
  hasFields = false,
  hasHeavyRows = false,
  isRefreshing = false,
  isLoadingMore = false,
  shouldLoadMore = false,
  keepLoadingMore = true,
  growsByScrollingOnly = false,
  loadMoreThreshold = 0,
  listContainerStyles,
  listStyles,
  refreshControlStyles,
  keyExtractor = indexAsKey,
  onScrollHandler,
  onDragStartHandler,
  onDragEndHandler,
  onRefreshHandler,
  loadMoreHandler,
  renderRow,
  ListItemComponent,
  ListHeaderComponent,
  ListFooterComponent,
  ListEmptyComponent,
}: LoadMoreListProps<Item>) {
  const list = useRef<FlashListRef<Item>>(null);
  useImperativeHandle(ref, () => ({
    scrollTo: (offset, animated = true) => list.current?.scrollToOffset({ offset, animated }),
    scrollToEnd: (animated = true) => list.current?.scrollToEnd({ animated }),
    scrollToRow: (index) =>
      list.current?.scrollToIndex({ index, animated: true, viewPosition: 0.5 }),
  }));

  /** The number of rows when the list last asked for more. */
  const recordedCount = useRef(0);

  const askForMore = () => {
    recordedCount.current = dataList.length;
    loadMoreHandler?.();
  };

  const scrolled = (event: ScrollEvent) => {
    onScrollHandler?.(event);
    const isNewCount = dataList.length !== recordedCount.current;
    if (!shouldLoadMore || isLoadingMore || !(keepLoadingMore || isNewCount)) return;
    if (isNearEnd(event.nativeEvent, loadMoreThreshold)) askForMore();
  };

  const fillsItself = shouldLoadMore && !growsByScrollingOnly;
  const noteFit = useFilling(fillsItself ? dataList.length : 0, isLoadingMore, askForMore);
  const laidOut = () => noteFit(dataList.length, list.current !== null && fits(list.current));

  const keys = uniqueKeys(dataList, keyExtractor);
  const draw =
    renderRow ??
    ((item: Item, index: number) =>
      ListItemComponent ? <ListItemComponent index={index} item={item} /> : null);
  const drawRow = ({ item, index }: RowProps<Item>) => (
    // The list lends the place of a row to another one; the key keeps their states apart.
    <Row draw={draw} index={index} item={item} key={keys[index]} />
  );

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
      maxItemsInRecyclePool={hasHeavyRows ? 0 : undefined}
      numColumns={columns}
      onCommitLayoutEffect={laidOut}
      onScroll={scrolled}
      onScrollBeginDrag={onDragStartHandler}
      onScrollEndDrag={onDragEndHandler}
      ref={list}
      refreshControl={
        // Elsewhere the control lies around the list, which would begin anew when it comes or goes.
        onRefreshHandler || !platformIsIOS() ? (
          <RefreshControl
            enabled={onRefreshHandler !== undefined}
            onRefresh={onRefreshHandler}
            refreshing={isRefreshing}
            style={refreshControlStyles}
          />
        ) : undefined
      }
      renderItem={drawRow}
      renderScrollComponent={hasFields ? FieldScroll : undefined}
      scrollEventThrottle={16}
      showsVerticalScrollIndicator={false}
      style={listStyles}
    />
  );
}

function DrawnRow<Item>({
  draw,
  item,
  index,
}: RowProps<Item> & { draw: (item: Item, index: number) => ReactElement | null }) {
  return draw(item, index);
}

const Row = memo(DrawnRow) as typeof DrawnRow;

/** Whether all rows are in sight, so that there is nothing to scroll. */
function fits<Item>(list: FlashListRef<Item>): boolean {
  const room = list.getWindowSize().height;
  const needed = list.getFirstItemOffset() + list.getChildContainerDimensions().height;
  return room > 0 && needed <= room + 1;
}

/** Pages may overlap, and of two rows with one key the list would leave out the first. */
function uniqueKeys<Item>(
  rows: readonly Item[],
  keyOf: (item: Item, index: number) => string,
): string[] {
  const seen = new Map<string, number>();
  return rows.map((row, index) => {
    const key = keyOf(row, index);
    const before = seen.get(key) ?? 0;
    seen.set(key, before + 1);
    return before === 0 ? key : `${key} again ${before}`;
  });
}

/** A list that hasn't been scrolled never is. */
export function isNearEnd(event: NativeScrollEvent, threshold: number): boolean {
  const { contentOffset, contentSize, layoutMeasurement } = event;
  const bottom = layoutMeasurement.height + contentOffset.y;
  return contentOffset.y > 1 && bottom >= contentSize.height - threshold;
}
