/*
 * Tests the loading hooks from outside: some run alone in `renderHook`, others feed a `RowList`,
 * so that the list itself decides when to ask for more. The tests script the answers, through a
 * queue, a promise held open or a socket, then compare rows and state with the requests made. The
 * order of answers matters, since late ones must be ignored and old rows must survive a failed
 * page.
 */
import '@/testing/phone';
// Gives a list a window of 900 points, and each row 100.
import '@shopify/flash-list/jestSetup';
import { act, fireEvent, render, renderHook, screen, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { USER_PROFILES_FOR_IDS_RESPONSE } from '@/core/constants/server';
import type { RequestResult } from '@/core/requests/RequestResult';
import { dispatch, store } from '@/core/store';
import { Text } from '@/core/text/Text';
import { getFollowProfileIDs } from '@/server/commands/people';
import { noResponse } from '@/server/socket/messages';
import { getSonaveraTop100Week } from '@/state/charts/LeaderboardActionCreators';
import { joinNetwork } from '@/testing/joined';
import { serve } from '@/testing/service';
import { putSlices, resetStore, signIn } from '@/testing/store';
import { RowList } from '../lists/RowList';
import { useGrowingList } from './useGrowingList';
import { useGrowingRecords } from './useGrowingRecords';
import { usePagedList } from './usePagedList';
import { useSlot } from './useSlot';

/**
 * Jest moves `jest.mock` above this line, and its factory may only use outer variables whose names
 * start with `mock`. The value is read at each call of `useIsFocused`, so a test that changes it
 * must render again.
 */
let mockIsFocused = true;
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useIsFocused: () => mockIsFocused,
}));

const wrapper = ({ children }: { children: ReactNode }) => (
  <Provider store={store}>{children}</Provider>
);
const upTo = (count: number) => Array.from({ length: count }, (_, index) => index + 1);

// The store and the focus flag outlive a test, so rows or a lost focus would carry over to the
// next one.
beforeEach(() => {
  resetStore();
  signIn();
  mockIsFocused = true;
});

function Chart({ rowLimit }: { rowLimit?: number }) {
  const chart = usePagedList({
    of: 'week',
    rowsIn: ({ leaderboard }) => leaderboard.sonaveraTop100Week,
    load: ({ limit, offset }) => dispatch(getSonaveraTop100Week(limit, offset)),
    step: 2,
    rowLimit,
  });
  return (
    <RowList
      loadStatus={chart}
      empty={<Text>Nothing</Text>}
      failure="No chart."
      keyOf={({ podcast_id }) => podcast_id}
      renderRow={({ podcast_id }) => <Text>{`Show ${podcast_id}`}</Text>}
      rows={chart.rows}
    />
  );
}

describe('a list that is paged into the store', () => {
  /** Serves each page as the ids of its shows, or fails it. Returns the requested offsets. */
  function servePages(...pages: (number[] | 'lost')[]) {
    const received = serve({
      'v2/leaderboard/podcast-leaderboard': () => {
        // Once the queue is used up, each further request gets an empty page, which ends the list
        // rather than failing it.
        const page = pages.shift() ?? [];
        return page === 'lost'
          ? 'unreachable'
          : { body: page.map((podcast_id) => ({ podcast_id })) };
      },
    });
    return () => received.map(({ path }) => Number(/offset=(\d+)/.exec(path)?.[1]));
  }
  const tryAgain = () => fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  const rests = () => waitFor(() => expect(screen.queryByLabelText('Loading')).toBeNull());

  test('shows what failed, retries it, and fills the screen until a page is empty', async () => {
    // Pages 1 and 2 are each lost once and retried at the same offset. Page 3 has offset 4
    // although only three rows are loaded, because the offset is the number of earlier pages times
    // the step: (3 - 1) * 2. It adds no rows, so the final count is 3 and `loadMore` becomes
    // undefined.
    const offsets = servePages('lost', [1, 2], 'lost', [3], []);
    await render(<Chart />, { wrapper });
    await screen.findByText('No chart.');
    expect(screen.queryByText('Nothing')).toBeNull();

    await tryAgain();
    await screen.findByText('The rest didn’t come.');
    expect(screen.getByText('Show 2')).toBeTruthy();

    await tryAgain();
    await waitFor(() => expect(offsets()).toEqual([0, 0, 2, 2, 4]));
    await rests();
    expect([screen.getAllByText(/Show/).length, offsets().length]).toEqual([3, 5]);
  });

  // An empty first page gives a final count of 0, which equals the row count. A limit of 4 is
  // reached after two pages of two, so the third stays in the queue. Ten rows of 100 points
  // overflow the window of 900, so the page behind them isn't needed yet.
  test.each([
    ['is empty', [[]], undefined, 'Nothing', [0]],
    ['has reached its row limit', [[1, 2], [3, 4], [5]], 4, 'Show 4', [0, 2]],
    ['fills the screen', [upTo(10), [11]], undefined, 'Show 1', [0]],
  ])('asks for no more when it %s', async (_, pages, rowLimit, text, asked) => {
    const offsets = servePages(...pages);
    await render(<Chart rowLimit={rowLimit} />, { wrapper });
    await screen.findByText(text);
    await rests();
    expect(offsets()).toEqual(asked);
  });

  test('grows again once another page has replaced its rows by fewer', async () => {
    const offsets = servePages([1, 2], [3], [], [1, 2], [3]);
    await render(<Chart />, { wrapper });
    await waitFor(() => expect(offsets()).toEqual([0, 2, 4]));
    await rests();
    // The list has ended with a final count of 3. This dispatch bypasses the hook and leaves two
    // rows, which no longer equal 3, so `loadMore` returns and the hook asks for page 4, for which
    // the queue holds row 3.
    await act(() => dispatch(getSonaveraTop100Week(2, 0)));
    await screen.findByText('Show 3');
  });
});

test('a growing list drops the responses for another subject, and keeps a removed row out', async () => {
  const asked: { question: string; answer: (ids?: number[], last_page?: boolean) => void }[] = [];
  const { result, rerender } = await renderHook(
    (of: string) =>
      useGrowingList({
        of,
        step: 2,
        start: [9],
        // The promise stays open until the test calls `answer`, so responses can arrive in any
        // order.
        ask: (count) =>
          new Promise<{ ok: true; body: { ids?: number[]; last_page?: boolean } }>((resolve) => {
            const answer = (ids?: number[], last_page?: boolean) =>
              resolve({ ok: true, body: { ids, last_page } });
            asked.push({ question: `${of} ${count}`, answer });
          }),
        rowsOf: ({ ids }) => ids,
      }),
    { initialProps: 'a' },
  );
  const answer = (index: number, ids?: number[], isLast?: boolean) =>
    act(async () => asked[index]?.answer(ids, isLast));

  expect(result.current).toMatchObject({ state: 'loading', rows: [9] });
  await rerender('b');
  await answer(1, [3, 4], false);
  // The answer for `a` comes after `b` has finished. It must change neither the rows nor, through
  // its `last_page`, the end of the list.
  await answer(0, [1, 2], true);
  expect(result.current).toMatchObject({ state: 'ready', rows: [3, 4] });

  // Both calls come before the next render, so only the loader's ref can stop the second. One `b
  // 4` is asked: page 2 with a step of 2.
  await act(() => {
    result.current.loadMore?.();
    result.current.loadMore?.();
  });
  await answer(2);
  expect(result.current).toMatchObject({ state: 'loadMoreFailed', rows: [3, 4] });

  let bringBack = () => {};
  // Row 4 is removed while the retry is in flight, so the response that still contains it must be
  // filtered too.
  await act(() => {
    result.current.tryAgain();
    bringBack = result.current.remove(4);
  });
  await answer(3, [3, 4, 5, 6], true);
  expect(result.current).toMatchObject({ rows: [3, 5, 6], loadMore: undefined });
  // The reload covers both loaded pages, so it asks for 4 rows, not 2. It stays unanswered: row 4
  // returns from the response already held.
  await act(() => {
    bringBack();
    result.current.reload();
  });
  expect(result.current.rows).toEqual([3, 4, 5, 6]);
  expect(asked.map(({ question }) => question)).toEqual(['a 2', 'b 2', 'b 4', 'b 4', 'b 4']);
});

/**
 * Each entry of `pages` holds all rows from the start. With a step of 1, `count` is also the page
 * number, so `pages[count - 1]` is its answer; an undefined entry makes that page fail.
 */
function Evens({ pages, start }: { pages: (number[] | undefined)[]; start?: number[] }) {
  const list = useGrowingList({
    of: null,
    step: 1,
    start,
    ask: async (count) => ({
      ok: true,
      body: { ids: pages[count - 1], last_page: count === pages.length },
    }),
    rowsOf: ({ ids }) => ids,
  });
  return (
    <RowList
      loadStatus={list}
      empty={<Text>Nothing</Text>}
      failure="No numbers."
      keyOf={(id) => id}
      renderRow={(id) => <Text>{`Number ${id}`}</Text>}
      rows={list.rows.filter((id) => id % 2 === 0)}
    />
  );
}

// When [2] becomes [2, 3], the loaded count rises from 1 to 2 but one row is shown as before, so
// the next page is requested. In the last case nothing follows the hidden rows, and the empty text
// appears.
test.each([
  ['its first pages', [[1], [1, 3], [1, 3, 4]], 'Number 4'],
  ['a later page', [[2], [2, 3], [2, 3, 4]], 'Number 4'],
  ['every page', [[1], [1, 3]], 'Nothing'],
])('a list that filters out all of %s goes on to the next', async (_, pages, text) => {
  await render(<Evens pages={pages} />, { wrapper });
  expect(await screen.findByText(text)).toBeTruthy();
});

test('a failed first page is reported above the rows that were there before', async () => {
  await render(<Evens pages={[undefined]} start={[2]} />, { wrapper });
  await screen.findByText('No numbers.');
  // The pattern would match the empty text too, so this checks the order and also that `Nothing`
  // is absent.
  const texts = screen.getAllByText(/^N/).map(({ children }) => children.join(''));
  expect(texts).toEqual(['No numbers.', 'Number 2']);
});

test('a list of ids is loading until their records have come, and fails when they don’t', async () => {
  const socket = await joinNetwork();
  const { result } = await renderHook(
    () =>
      useGrowingRecords('userProfileDataCache', {
        of: 8,
        step: 3,
        ask: (count) => getFollowProfileIDs.ask(8, true, false, count),
        idsOf: ({ follow_ids }) => follow_ids,
      }),
    { wrapper },
  );
  const answerIDs = () =>
    act(async () => socket.answer('get_follow_profile_ids', { follow_ids: [21, 20, 22] }));
  const answerRecords = (answer: object) =>
    act(async () => socket.answer('get_user_profiles_for_ids', { ...answer }));

  await answerIDs();
  expect(result.current.state).toBe('loading');
  await answerRecords(noResponse);
  expect(result.current.state).toBe('failed');

  // The retry starts again from the ids. Rows follow the order of the ids, 21 before 20, and id
  // 22, which got no record, leaves no gap.
  await act(() => result.current.tryAgain());
  await answerIDs();
  await answerRecords({
    message_id: USER_PROFILES_FOR_IDS_RESPONSE,
    user_profiles: [{ id: 20 }, { id: 21 }],
  });
  expect(result.current).toMatchObject({ state: 'ready', rows: [{ id: 21 }, { id: 20 }] });
  // The response doesn't say whether more follow, but the page is full.
  expect(result.current.loadMore).toBeDefined();
});

test('a page shows only its own record, and asks for a missing one when it is in view', async () => {
  const loads: ((ending: RequestResult) => void)[] = [];
  const { result, rerender } = await renderHook(
    () =>
      useSlot({
        id: '5',
        // The ids differ in type, '5' against 5, and must still count as the same subject.
        idIn: ({ userProfileData }) => userProfileData?.id,
        recordIn: ({ userProfileData }) => userProfileData,
        load: () => new Promise((end) => loads.push(end)),
      }),
    { wrapper },
  );
  const fillWith = (id: number) => act(async () => void putSlices({ userProfileData: { id } }));
  const end = (index: number, ok: boolean) => act(async () => loads[index]?.({ ok }));
  const focus = (isFocused: boolean) => {
    mockIsFocused = isFocused;
    return rerender(undefined);
  };

  // The server has responded with another subject's record.
  await end(0, true);
  expect(result.current).toMatchObject({ state: 'failed', record: undefined });
  await act(() => result.current.tryAgain());
  await fillWith(5);
  await end(1, true);
  await focus(false);
  await focus(true);
  expect(result.current).toMatchObject({ state: 'ready', record: { id: 5 } });

  // Record 6 takes the slot while the page is out of view. The page stops showing a record at
  // once, but its third load waits for focus.
  await focus(false);
  await fillWith(6);
  expect(result.current).toMatchObject({ state: 'loading', record: undefined });
  expect(loads).toHaveLength(2);
  await focus(true);
  expect(loads).toHaveLength(3);
});
