import { FlashList, type FlashListRef } from '@shopify/flash-list';
import {
  type ComponentType,
  memo,
  type ReactElement,
  type Ref,
  useImperativeHandle,
  useRef,
  useState,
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
import { useLoadUntilFull } from './nextPage';

export type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

interface RowProps<Item> {
  item: Item;
  index: number;
}

export interface ListHandle {
  /** Scrolls to an offset in points; animated by default. */
  scrollTo: (offset: number, isAnimated?: boolean) => void;
  scrollToEnd: () => void;
  /** Scrolls a row as close to the middle as the ends of the list allow. */
  scrollToRow: (index: number) => void;
}

export interface LoadMoreListProps<Item> {
  ref?: Ref<ListHandle>;
  dataList?: readonly Item[];
  /** The number of items per row, all equally wide. */
  columns?: number;
  /** The header or the rows contain text inputs; keeps the focused line above the keyboard. */
  hasFields?: boolean;
  /** Turns off the recycling pool, which otherwise grows to the most rows ever shown at once. */
  hasHeavyRows?: boolean;
  isRefreshing?: boolean;
  /** While true, the list requests no further page. */
  isLoadingMore?: boolean;
  shouldLoadMore?: boolean;
  /**
   * Loads more only on scroll. For a list with no known end, where a short first page is
   * everything.
   */
  growsByScrollingOnly?: boolean;
  /** The distance from the end of the content, in points, at which the next page is requested. */
  loadMoreThreshold?: number;
  listContainerStyles?: StyleProp<ViewStyle>;
  listStyles?: StyleProp<ViewStyle>;
  refreshControlStyles?: StyleProp<ViewStyle>;
  keyExtractor?: (item: Item, index: number) => string;
  onScrollHandler?: (event: ScrollEvent) => void;
  /** Native only. */
  onDragStartHandler?: () => void;
  /** Native only. The event has the velocity of the fling. */
  onDragEndHandler?: (event: ScrollEvent) => void;
  /** Enables pull-to-refresh. */
  onRefreshHandler?: () => void;
  loadMoreHandler?: () => void;
  /** An alternative to `ListItemComponent`, for rows that need more than their item. */
  renderRow?: (item: Item, index: number) => ReactElement | null;
  ListHeaderComponent?: ComponentType | ReactElement;
  ListFooterComponent?: ComponentType | ReactElement;
  ListEmptyComponent?: ComponentType | ReactElement;

  // Not used by the app yet.

  /** Like the three components above, it must keep its identity between renders. */
  ListItemComponent?: ComponentType<RowProps<Item>>;
}

const indexAsKey = (_: unknown, index: number) => String(index);

/**
 * An empty row above all others. When rows are added further up, FlashList keeps the first visible
 * row in its place. At the top of the list that is this one, so the new rows come into view.
 */
const topRow = null;

/**
 * A paginated list that loads more when it is scrolled to its end or its rows don't fill it. Only
 * rows near the screen are mounted, so a row loses its state when it is scrolled away: keep lasting
 * state in the item. For rows that must be loaded, use `RowList`, which adds the loading states.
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
  const list = useRef<FlashListRef<Item | null>>(null);
  useImperativeHandle(ref, () => ({
    scrollTo: (offset, animated = true) => list.current?.scrollToOffset({ offset, animated }),
    scrollToEnd: () => list.current?.scrollToEnd({ animated: true }),
    scrollToRow: (index) =>
      list.current?.scrollToIndex({ index: index + 1, animated: true, viewPosition: 0.5 }),
  }));

  const requestMore = () => loadMoreHandler?.();

  // FlashList notes the first visible row when it renders, or has been still for a moment. New rows may come
  // as soon as it has arrived at `topRow`, so it must render right then.
  const [isAtTop, setIsAtTop] = useState(true);

  const scrolled = (event: ScrollEvent) => {
    setIsAtTop(event.nativeEvent.contentOffset.y <= 0);
    onScrollHandler?.(event);
    const mayLoadMore = shouldLoadMore && !isLoadingMore;
    if (mayLoadMore && isNearEnd(event.nativeEvent, loadMoreThreshold)) requestMore();
  };

  const reportFit = useLoadUntilFull({
    rowCount: dataList.length,
    hasMore: shouldLoadMore && !growsByScrollingOnly,
    isLoading: isLoadingMore,
    requestMore,
  });
  const laidOut = () => reportFit(list.current !== null && fits(list.current));

  const isEmpty = dataList.length === 0;
  // A list that has been emptied starts again from its top. FlashList would look for the row that
  // was visible before, so the keys change.
  const [filling, setFilling] = useState({ isEmpty, count: 0 });
  if (filling.isEmpty !== isEmpty) setFilling({ isEmpty, count: filling.count + 1 });

  const keys = uniqueKeys(dataList, keyExtractor);
  const render =
    renderRow ??
    ((item: Item, index: number) =>
      ListItemComponent ? <ListItemComponent index={index} item={item} /> : null);
  const renderItem = ({ item, index }: RowProps<Item | null>) =>
    item === topRow ? null : (
      // The list recycles cells; the key keeps a row from inheriting the previous row's state.
      <Row render={render} index={index - 1} item={item} key={keys[index - 1]} />
    );

  return (
    <FlashList
      CellRendererComponent={ListCell}
      contentContainerStyle={listContainerStyles}
      data={isEmpty ? [] : [topRow, ...dataList]}
      // Without `extraData`, a row that moves keeps its old index.
      extraData={[dataList, isAtTop]}
      keyboardShouldPersistTaps="handled"
      getItemType={(item) => (item === topRow ? 'top' : 'row')}
      keyExtractor={(_, index) => `${filling.count} ${keys[index - 1] ?? 'top'}`}
      ListEmptyComponent={ListEmptyComponent}
      ListFooterComponent={ListFooterComponent}
      ListHeaderComponent={ListHeaderComponent}
      maxItemsInRecyclePool={hasHeavyRows ? 0 : undefined}
      numColumns={columns}
      overrideItemLayout={(layout, item) => {
        if (item === topRow) layout.span = columns;
      }}
      onCommitLayoutEffect={laidOut}
      onScroll={scrolled}
      onScrollBeginDrag={onDragStartHandler}
      onScrollEndDrag={onDragEndHandler}
      ref={list}
      refreshControl={
        // Except on iOS the control wraps the list, so toggling it would remount the list.
        onRefreshHandler || !platformIsIOS() ? (
          <RefreshControl
            enabled={onRefreshHandler !== undefined}
            onRefresh={onRefreshHandler}
            refreshing={isRefreshing}
            style={refreshControlStyles}
          />
        ) : undefined
      }
      renderItem={renderItem}
      renderScrollComponent={hasFields ? FieldScroll : undefined}
      scrollEventThrottle={16}
      showsVerticalScrollIndicator={false}
      style={listStyles}
    />
  );
}

function RenderedRow<Item>({
  render,
  item,
  index,
}: RowProps<Item> & { render: (item: Item, index: number) => ReactElement | null }) {
  return render(item, index);
}

const Row = memo(RenderedRow) as typeof RenderedRow;

/** Whether all rows are visible, so that there is nothing to scroll. */
function fits<Item>(list: FlashListRef<Item>): boolean {
  const room = list.getWindowSize().height;
  const needed = list.getFirstItemOffset() + list.getChildContainerDimensions().height;
  return room > 0 && needed <= room + 1;
}

/**
 * Makes duplicate keys unique: pages may overlap, and the list would omit the first of two such
 * rows.
 */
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

/** False until the user has scrolled, even when all rows fit on the screen. */
export function isNearEnd(event: NativeScrollEvent, threshold: number): boolean {
  const { contentOffset, contentSize, layoutMeasurement } = event;
  const bottom = layoutMeasurement.height + contentOffset.y;
  return contentOffset.y > 1 && bottom >= contentSize.height - threshold;
}
