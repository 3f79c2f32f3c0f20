/*
 * Tests the lists and their empty states as rendered trees. The list tests build a `LoadMoreList`
 * with `list`, move it with `scrollTo`, and then read what is on screen with `texts` or count the
 * calls of two shared mocks. The last test puts a panel inside real tab and stack navigators, and
 * checks both the page it leads to and the state left in the store.
 */
import '@/testing/phone';
// Gives the list a window of 900 points, and each row 100.
import '@shopify/flash-list/jestSetup';
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { NavigationContainer, useNavigation, useRoute } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { setHomeSearchMode } from '@/core/appState/actions';
import { homePageTabs, navigablePages, searchPageModes } from '@/core/constants/places';
import { dispatch, getState } from '@/core/store';
import { Text } from '@/core/text/Text';
import { resetStore } from '@/testing/store';
import { CallToActionPanel } from './CallToActionPanel';
import { EmptyState } from './EmptyState';
import { EmptyStatePanel } from './EmptyStatePanel';
import { LoadMoreList } from './LoadMoreList';

/**
 * Prints the index before the item, as in "0 a", so that a test sees both which row is shown and
 * which place it was given.
 */
const Row = ({ item, index }: { item: string; index: number }) => <Text>{`${index} ${item}`}</Text>;
const Header = () => <Text>Header</Text>;
const Footer = () => <Text>Footer</Text>;
const Nothing = () => <Text>Nothing</Text>;

const rows = (count: number) => Array.from({ length: count }, (_, index) => `row ${index}`);
/**
 * Collects each text that has at least one character, in tree order. `getAllByText` throws if
 * there is none, so tests that expect an empty screen use `queryByText` instead.
 */
const texts = () => screen.getAllByText(/./).map(({ children }) => children.join(''));

const loadMore = jest.fn();
const noticed = jest.fn();
// The mocks are shared by all tests, so their calls are cleared before each one to make the counts
// start at zero.
beforeEach(() => jest.clearAllMocks());

type ListProps = Partial<ComponentProps<typeof LoadMoreList<string>>>;

/**
 * `props` is spread last, so a test can override any default, such as `shouldLoadMore`.
 */
const list = (props: ListProps) => (
  <LoadMoreList
    ListItemComponent={Row}
    loadMoreHandler={loadMore}
    onScrollHandler={noticed}
    shouldLoadMore
    {...props}
  />
);

/** Scrolls a 500-point viewport over 2000 points of content. */
async function scrollTo(y: number) {
  const [view] = screen.container.queryAll(({ type }) => type === 'RCTScrollView');
  if (!view) throw new Error('Nothing scrolls');
  // The distance left to the end is 2000 - 500 - y, so an offset of 1500 is the very end. These
  // sizes are fixed, whatever number of rows the list has.
  await fireEvent.scroll(view, {
    nativeEvent: {
      contentOffset: { x: 0, y },
      contentSize: { height: 2000, width: 300 },
      layoutMeasurement: { height: 500, width: 300 },
    },
  });
}

test('a list renders its parts in order, and its empty component only without rows', async () => {
  const slots = {
    ListEmptyComponent: Nothing,
    ListFooterComponent: Footer,
    ListHeaderComponent: Header,
  };
  await render(list(slots));
  expect(texts()).toEqual(['Header', 'Nothing', 'Footer']);
  await screen.rerender(list({ ...slots, dataList: ['a', 'b'] }));
  expect(texts()).toEqual(['Header', '0 a', '1 b', 'Footer']);
});

test('rows know their new places, also when two of them have one key', async () => {
  const keyed = { keyExtractor: (item: string) => item };
  await render(list({ ...keyed, dataList: ['a', 'b', 'c'] }));
  // "b" moves from place 1 to place 0 and also appears at place 2, so two rows share a key. The
  // texts are sorted because a list that recycles its views need not keep them in row order.
  await screen.rerender(list({ ...keyed, dataList: ['b', 'c', 'b'] }));
  expect(texts().sort()).toEqual(['0 b', '1 c', '2 b']);
});

test('of thousands of rows only those near the screen exist, to the end and back', async () => {
  await render(list({ dataList: rows(5000) }));
  // 5000 rows of 100 points are 500,000 points high, so the first offset lies beyond the last row.
  // The second one returns to the start.
  for (const [offset, row] of [
    [1_000_000, 4999],
    [0, 0],
  ] as const) {
    await scrollTo(offset);
    expect(screen.getByText(`${row} row ${row}`)).toBeTruthy();
    // A window of 900 points shows about nine rows; the limit leaves room for those kept ready
    // outside it.
    expect(texts().length).toBeLessThan(40);
  }
});

// Each case holds the props, the offset and the expected number of requests. With a threshold of
// 200, offset 1299 leaves 201 points and asks for nothing, while 1300 leaves exactly 200 and does.
// A threshold larger than the whole content must not cause a request at offset 1.
test.each<[ListProps, number, number]>([
  [{}, 1499, 0],
  [{}, 1500, 1],
  [{ loadMoreThreshold: 200 }, 1299, 0],
  [{ loadMoreThreshold: 200 }, 1300, 1],
  [{ loadMoreThreshold: 5000 }, 1, 0],
  [{ isLoadingMore: true }, 1500, 0],
  [{ shouldLoadMore: false }, 1500, 0],
])('with %j a scroll to %d asks for more %d times', async (props, offset, times) => {
  await render(list({ dataList: rows(20), ...props }));
  await scrollTo(offset);
  expect(loadMore).toHaveBeenCalledTimes(times);
  // The caller's scroll handler runs in every case, also when no page is requested.
  expect(noticed).toHaveBeenCalledTimes(1);
});

test.each([
  [{ heading: 'None', subTitle: 'Add one' }, ['None', 'Add one', 'Child']],
  [{ subTitle: 'Add one' }, ['Add one', 'Child']],
  [{}, ['Child']],
])('an empty state with %j shows %j', async (props, shown) => {
  await render(
    <EmptyState {...props}>
      <Text>Child</Text>
    </EmptyState>,
  );
  expect(texts()).toEqual(shown);
  // The child is left out here, so this shows that the heading and subtitle give way to the
  // loading indicator.
  await screen.rerender(<EmptyState {...props} loading />);
  expect(screen.getByLabelText('Loading')).toBeTruthy();
  expect(screen.queryByText(/./)).toBeNull();
});

test('a panel without a heading or a text has no line to press', async () => {
  await render(<EmptyStatePanel heading="No lists" subTitle="" type="list" />);
  expect(texts()).toEqual(['No lists']);
  await screen.rerender(<EmptyStatePanel heading="" subTitle="Create a list" type="list" />);
  // Without a heading the subtitle is hidden too, although it is set.
  expect(screen.queryByText(/./)).toBeNull();
});

test('an empty state’s action creates a list, or runs the caller’s handler', async () => {
  const press = () => fireEvent.press(screen.getByRole('button', { name: 'Go on' }));
  const goOn = jest.fn();
  await render(<EmptyStatePanel listPopUpShow={goOn} subTitle="Go on" type="list" />);
  await press();
  await screen.rerender(<CallToActionPanel onPress={goOn} subTitle="Go on" />);
  await press();
  // Both panels get the same mock, so the total is one call per press.
  expect(goOn).toHaveBeenCalledTimes(2);
});

const Stack = createNativeStackNavigator();
const Tab = createBottomTabNavigator();

/** The action's label is the name of the page that renders the panel. */
const Panel = () => (
  <EmptyStatePanel navigation={useNavigation()} subTitle={useRoute().name} type="share" />
);
const SearchTab = () => <Text>The search</Text>;
/**
 * Hiding the tab bar leaves the panel's button as the way to reach the search tab. "Feed" comes
 * first, so it is the tab shown at the start.
 */
const Home = () => (
  <Tab.Navigator tabBar={() => null}>
    <Tab.Screen component={Panel} name="Feed" />
    <Tab.Screen component={SearchTab} name="Search" />
  </Tab.Navigator>
);

// The number is the index of the active route. 0 keeps only the tabs, with the panel inside them;
// 1 puts the "List" page on top, which the press then has to leave.
test.each([
  ['Feed', 0],
  ['List', 1],
])('a panel on the page %s leads to the search for podcasts', async (page, index) => {
  resetStore();
  // Starts in another mode, so that finding `podcasts` at the end proves that the press changed
  // it.
  dispatch(setHomeSearchMode(searchPageModes.groups));
  const routes = [{ name: navigablePages.tabController }, { name: 'List' }];
  await render(
    <NavigationContainer initialState={{ index, routes: routes.slice(0, index + 1) }}>
      <Stack.Navigator>
        <Stack.Screen component={Home} name={navigablePages.tabController} />
        <Stack.Screen component={Panel} name="List" />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  await fireEvent.press(screen.getByRole('button', { name: page }));
  expect(screen.getByText('The search')).toBeVisible();
  expect(screen.queryByRole('button', { name: page })).toBeNull();
  expect(getState().app).toMatchObject({
    homeSearchMode: searchPageModes.podcasts,
    homeTabIndex: homePageTabs.search,
  });
});
