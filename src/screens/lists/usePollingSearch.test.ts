import { renderHook } from '@testing-library/react-native';
import { advanceTime } from '@/testing/time';
import { usePollingSearch } from './usePollingSearch';

let mockIsConnected = true;
jest.mock('@/server/socket/connection', () => ({ checkWebSocketConnected: () => mockIsConnected }));

test('searches once a second at most, one search at a time, and only while connected', async () => {
  jest.useFakeTimers();
  const terms: string[] = [];
  const search = (term: string) => {
    terms.push(term);
    return new Promise<string[]>((resolve) => setTimeout(() => resolve([`${term}!`]), 1500));
  };
  const { result, rerender } = await renderHook((text: string) => usePollingSearch(text, search), {
    initialProps: 'ab',
  });
  await rerender('abc');
  await advanceTime(1000);
  await rerender('abcd');
  await advanceTime(1600);
  expect(terms).toEqual(['abc']);
  expect(result.current.found).toEqual(['abc!']);

  mockIsConnected = false;
  await advanceTime(2000);
  expect(terms).toEqual(['abc']);
  expect(result.current.state).toBe('failed');

  mockIsConnected = true;
  await advanceTime(400);
  await advanceTime(1000);
  expect(result.current).toMatchObject({ state: 'loading', found: [] });
  await advanceTime(5000);
  expect(terms).toEqual(['abc', 'abcd']);
  expect(result.current).toMatchObject({ state: 'ready', found: ['abcd!'] });
});
