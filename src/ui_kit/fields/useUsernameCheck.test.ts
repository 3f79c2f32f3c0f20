import '@/testing/phone';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { phone, resetPhone } from '@/testing/phone';
import { delayResponses, serve } from '@/testing/service';
import { resetStore } from '@/testing/store';
import { withFakeClock } from '@/testing/time';
import { useUsernameCheck } from './useUsernameCheck';

const path = 'check-username-exists';
const taken = { body: { success: true } };
const free = { body: { success: false } };
const check = (initialProps: string) =>
  renderHook((name: string) => useUsernameCheck(name, { known: 'dana' }), { initialProps });
const rest = (time = 500) => act(() => jest.advanceTimersByTimeAsync(time));

withFakeClock();
beforeEach(() => {
  resetPhone();
  resetStore();
});

test('checks once per pause in typing, and never the user’s own name or an empty one', async () => {
  const received = serve({ [path]: taken });
  const { result, rerender } = await check('');
  await rest();
  expect(result.current.status).toBe('unchecked');
  await rerender('dana');
  await rest();
  expect(result.current.status).toBe('free');

  for (const name of ['om', 'omar']) {
    await rerender(name);
    await rest(499);
    expect(result.current.status).toBe('checking');
  }
  await rest(1);
  await waitFor(() => expect(result.current.status).toBe('taken'));
  expect(received.map(({ body }) => body)).toEqual([{ username: 'omar' }]);
});

test('a late reply for an earlier name is dropped', async () => {
  serve({ [path]: free });
  const letThrough = delayResponses(path);
  const { result, rerender } = await check('oma');
  await rest();
  serve({ [path]: taken });
  await rerender('omar');
  await rest();
  await waitFor(() => expect(result.current.status).toBe('taken'));
  letThrough();
  await rest();
  expect(result.current.status).toBe('taken');
});

test.each([
  ['offline', false, free],
  ['a broken server', true, { status: 500 }],
  ['no answer', true, 'unreachable'],
] as const)(
  '%s leaves the name unchecked, and going on asks again',
  async (_, isOnline, answer) => {
    phone.isOnline = isOnline;
    serve({ [path]: answer });
    const { result } = await check('newcomer');
    await rest();
    await waitFor(() => expect(result.current.status).toBe('unchecked'));

    phone.isOnline = true;
    serve({ [path]: free });
    expect(await act(() => result.current.confirm())).toBe('free');
    expect(result.current.status).toBe('free');
  },
);
