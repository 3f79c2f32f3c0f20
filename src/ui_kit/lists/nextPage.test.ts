/*
 * Drives `useRequestMore` through series of load states on a fake clock, and checks when a scroll
 * at the end may request a page again.
 */
import { renderHook } from '@testing-library/react-native';
import { withFakeClock } from '@/testing/time';
import type { LoadState } from '../loading/LoadStatus';
import { useRequestMore } from './nextPage';

withFakeClock();

test('a page that adds no rows is requested again after a second, or after a reload', async () => {
  const loadMore = jest.fn();
  const status = (state: LoadState) => ({ state, tryAgain: () => {}, loadMore });
  const { result, rerender } = await renderHook(
    ({ state, count }: { state: LoadState; count: number }) => useRequestMore(status(state), count),
    { initialProps: { state: 'ready', count: 20 } },
  );
  // Renders the states one by one, so that the hook's effect sees each change, then scrolls once.
  // Returns the total number of requests so far.
  const scrollAfter = async (states: LoadState[], count = 20) => {
    for (const state of states) await rerender({ state, count });
    result.current();
    return loadMore.mock.calls.length;
  };

  expect(await scrollAfter([])).toBe(1);
  expect(await scrollAfter(['loadingMore', 'ready'])).toBe(1);
  jest.advanceTimersByTime(1000);
  expect(await scrollAfter([])).toBe(2);
  expect(await scrollAfter(['loadingMore', 'loadMoreFailed'])).toBe(2);
  // The reload forgets the old row count, so 20 rows no longer count as unchanged and no pause
  // applies.
  expect(await scrollAfter(['refreshing', 'ready'])).toBe(3);
  expect(await scrollAfter(['loadingMore', 'ready'], 40)).toBe(4);
});
