import '@/testing/phone';
import { inject } from '@/core/injected';
import { getState } from '@/core/store';
import { push } from '@/platform/push';
import { phone } from '@/testing/phone';
import { pathsOf, serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { putSlice } from '../caches/slices';
import { logOutAndGotoLoginScreen } from './signOut';

const closePlayer = jest.fn(async () => {});

withSignedInUser();
beforeEach(() => {
  putSlice('notificationToken', { token: 'her:phone' });
  closePlayer.mockClear();
  inject({ closePlayer });
});

afterEach(() => jest.useRealTimers());

const done = { body: { success: true } };

test.each([
  ['willing', { 'register-push-device-id': done, 'delete-access-token': done }],
  [
    'refusing',
    { 'register-push-device-id': { status: 403 }, 'delete-access-token': { status: 403 } },
  ],
  [
    'broken',
    { 'register-push-device-id': { status: 500 }, 'delete-access-token': { status: 500 } },
  ],
  [
    'unreachable',
    { 'register-push-device-id': 'unreachable', 'delete-access-token': 'unreachable' },
  ],
] as const)('a server that is %s is told of both, and the user is gone', async (_, answers) => {
  phone.system = 'ios';
  const received = serve(answers);
  const forget = jest.spyOn(push, 'forget').mockClear();
  await Promise.all([logOutAndGotoLoginScreen(), logOutAndGotoLoginScreen()]);

  expect(received).toEqual([
    {
      path: 'register-push-device-id?device_id=her%3Aphone&device_type=ios&unregister=true',
      method: 'POST',
      headers: { Authorization: 'Bearer her-token', Connection: 'close' },
      body: undefined,
    },
    {
      path: 'delete-access-token',
      method: 'POST',
      headers: {},
      body: { access_token: 'her-token' },
    },
  ]);
  expect(getState().loginData).toBeNull();
  expect(phone.badges).toEqual([0]);
  expect(forget).toHaveBeenCalledTimes(1);
  expect(phone.deleted).toEqual(['/documents/episodes', '/documents/episode_images']);
  expect(closePlayer).toHaveBeenCalledTimes(2);
  expect(phone.log.join()).not.toMatch(/her\W/);
});

test('a silent server delays the sign-out by a few seconds only', async () => {
  jest.useFakeTimers();
  closePlayer.mockReturnValueOnce(new Promise(() => {}));
  const received = serve({ 'register-push-device-id': 'silent', 'delete-access-token': 'silent' });
  const signOut = logOutAndGotoLoginScreen();
  await jest.advanceTimersByTimeAsync(7000);
  await signOut;
  expect(pathsOf(received)).toEqual(['register-push-device-id', 'delete-access-token']);
  expect(getState().loginData).toBeNull();
});
