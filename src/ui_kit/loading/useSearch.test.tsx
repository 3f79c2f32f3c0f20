import '@/testing/phone';
import { act, renderHook } from '@testing-library/react-native';
import { useSearch } from './useSearch';

test('only the response for the current term counts; a failed search can be retried', async () => {
  const answers: Record<string, (found?: string) => void> = {};
  const search = jest.fn(
    (term: string) =>
      new Promise<string | undefined>((resolve) => {
        answers[term] = resolve;
      }),
  );
  const answer = (term: string, found?: string) => act(async () => answers[term]?.(found));
  const { result, rerender } = await renderHook((term: string) => useSearch(term, search), {
    initialProps: 'a',
  });
  await answer('a', 'A');
  await rerender('ab');
  expect(result.current).toMatchObject({ state: 'loading', found: 'A' });

  await rerender('abc');
  await answer('abc', 'ABC');
  await answer('ab', 'AB');
  expect(result.current).toMatchObject({ state: 'ready', found: 'ABC' });

  await rerender('x');
  await answer('x');
  expect(result.current).toMatchObject({ state: 'failed', found: undefined });
  await act(() => result.current.tryAgain());
  expect(result.current).toMatchObject({ state: 'loading' });
  await answer('x', 'X');
  expect(result.current).toMatchObject({ state: 'ready', found: 'X' });
  expect(search.mock.calls.flat()).toEqual(['a', 'ab', 'abc', 'x', 'x']);
});
