import '@/testing/phone';
import { NavigationContext } from '@react-navigation/native';
import { act, renderHook } from '@testing-library/react-native';
import { createElement, type ReactNode } from 'react';
import Toast from 'react-native-toast-message';
import { showAlert } from '@/core/dialogs/alerts';
import type { RequestResult } from '@/core/requests/RequestResult';
import { sendServerRequestUtility } from '@/core/requests/sendServerRequestUtility';
import { dispatch } from '@/core/store';
import { blockUnblockUserWithUserID } from '@/server/commands/blocks';
import { disconnectWebsocket } from '@/server/socket/connection';
import { establishWebSocketConnection } from '@/server/socket/establish';
import { joinNetwork } from '@/testing/joined';
import { phone } from '@/testing/phone';
import { serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { latestSocket } from '@/testing/socket';
import { useSending } from './useSending';

const toast = jest.spyOn(Toast, 'show').mockImplementation(() => {});

withSignedInUser();
beforeEach(() => {
  toast.mockClear();
});

test('a press is taken once until its outcome, and leads nowhere from a page that was left', async () => {
  const { result, unmount } = await renderHook(useSending);
  const answers: ((ending: RequestResult) => void)[] = [];
  const onSent = jest.fn();
  const press = () =>
    void result.current.send(() => new Promise<RequestResult>((end) => answers.push(end)), {
      onSent,
    });

  await act(() => {
    press();
    press();
  });
  expect([answers.length, result.current.isSending]).toEqual([1, true]);
  await act(async () => answers[0]?.({ ok: true }));
  expect([onSent.mock.calls.length, result.current.isSending]).toEqual([1, false]);

  await act(press);
  await unmount();
  await act(async () => answers[1]?.({ ok: true }));
  expect(onSent).toHaveBeenCalledTimes(1);
});

describe('a response that arrives away from its page', () => {
  const afterwards = {
    onSent: jest.fn(),
    onSentAfterLeaving: jest.fn(),
    showError: jest.fn(),
  };
  const called = () =>
    Object.entries(afterwards).flatMap(([name, { mock }]) => mock.calls.map(() => name));
  beforeEach(() => jest.clearAllMocks());

  /** Presses on a page, and covers that page before the response. */
  async function pressAndCover() {
    let isFocused = true;
    const page = { isFocused: () => isFocused, addListener: jest.fn() };
    const wrapper = ({ children }: { children: ReactNode }) =>
      createElement(NavigationContext, { value: page as never }, children);
    const { result, unmount } = await renderHook(useSending, { wrapper });
    let end = (_: RequestResult) => {};
    const response = new Promise<RequestResult>((resolve) => {
      end = resolve;
    });
    await act(
      () => void result.current.send(() => response, { ...afterwards, failure: 'Not sent.' }),
    );
    isFocused = false;
    return {
      respond: (ending: RequestResult) => act(async () => end(ending)),
      unmount: () => act(async () => unmount()),
      focus: () =>
        act(async () => {
          isFocused = true;
          page.addListener.mock.lastCall[1]();
        }),
    };
  }

  test.each([
    ['focus', 'onSent'],
    ['unmount', 'onSentAfterLeaving'],
  ] as const)('a success waits for the %s, then runs %s', async (event, step) => {
    const page = await pressAndCover();
    await page.respond({ ok: true });
    expect(called()).toEqual([]);
    await page[event]();
    expect(called()).toEqual([step]);
  });

  test('a failure is shown at once, and names what was not sent', async () => {
    const page = await pressAndCover();
    await page.respond({ ok: false, message: 'Not today.' });
    expect(toast.mock.calls.map(([{ text2 }]) => text2)).toEqual(['Not sent. Not today.']);
    expect(called()).toEqual([]);
  });
});

const refusal = { status: 400, body: { detail: { user_msg: 'Not today.' } } };

test.each([
  ['refused', refusal, true, ['Not today.'], 0],
  ['unanswered', 'unreachable', true, [''], 0],
  ['offline', 'unreachable', false, [], 1],
] as const)('a request that is %s is said once', async (_, answer, isOnline, toasts, alerts) => {
  serve({ 'v2/greet': answer });
  phone.isOnline = isOnline;
  const { result } = await renderHook(useSending);
  await act(() =>
    result.current.send(() =>
      dispatch(sendServerRequestUtility({ path: 'greet', toast: 'refusals' })),
    ),
  );
  expect(toast.mock.calls.map(([{ text2 }]) => text2)).toEqual(toasts);
  expect([phone.alerts.length, result.current.isSending]).toEqual([alerts, false]);
});

test('the next press hides an error that is still visible', async () => {
  const { result } = await renderHook(useSending);
  await act(() => result.current.send(async () => ({ ok: false })));
  const hide = jest.spyOn(Toast, 'hide');
  await act(() => result.current.send(async () => ({ ok: true })));
  expect(hide).toHaveBeenCalled();
});

test('a request that has its own words for a failure gets no toast', async () => {
  const { result } = await renderHook(useSending);
  const refuse = async () => {
    showAlert('No way');
    return { ok: false } as const;
  };
  await act(() => result.current.send(refuse));
  expect([phone.alerts, toast.mock.calls]).toEqual([['No way'], []]);
});

test.each([
  ['offline', false, 0, 0, 1],
  ['without a connection', true, 10_000, 1, 0],
])(
  'a command that waits %s fails, and is not sent later',
  async (_, isOnline, wait, toasts, alerts) => {
    await joinNetwork();
    disconnectWebsocket();
    serve({});
    phone.isOnline = isOnline;
    const { result } = await renderHook(useSending);
    jest.useFakeTimers();
    await act(async () => {
      result.current.send(() => blockUnblockUserWithUserID(8));
      await jest.advanceTimersByTimeAsync(wait);
    });
    jest.useRealTimers();
    expect(result.current.isSending).toBe(false);
    expect([toast.mock.calls.length, phone.alerts.length]).toEqual([toasts, alerts]);

    phone.isOnline = true;
    serve({ 'check-user-access': { body: { success: true } } });
    await establishWebSocketConnection();
    latestSocket().open();
    latestSocket().receive({ message_id: 1 });
    const commandsOnJoining = latestSocket().commands();
    expect(commandsOnJoining).toContain('join_network');
    expect(commandsOnJoining).not.toContain('block_user_with_user_id');
  },
);
