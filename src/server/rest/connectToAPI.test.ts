import '@/testing/phone';
import { getField } from '@/core/records/getField';
import { dispatch, getState } from '@/core/store';
import { phone, resetPhone } from '@/testing/phone';
import { pathsOf, serve } from '@/testing/service';
import { resetStore, signIn } from '@/testing/store';
import { DataCacheActions } from '../caches/DataCacheActions';
import { putSlice } from '../caches/slices';
import { registerUnregisterDeviceForNotifications } from '../pushNotifications';
import { checkUserExists, checkUsernameExists, sendWelcomeEmail } from './accounts';
import { connectToAPI } from './connectToAPI';

beforeEach(() => {
  resetPhone();
  resetStore();
});

const failure =
  'Oops looks like something went wrong! Please check your wifi or reach out to us via the help section.';
const extended = { 'extend-access-token': { body: { success: true, extend_time_in_days: 30 } } };

test.each([
  [10, ['send-welcome-email'], 10],
  [15, ['extend-access-token', 'send-welcome-email'], 0],
  [29.7, ['delete-access-token'], null],
])('a token of 30 days after %d days', async (age, paths, ageAfter) => {
  signIn(age);
  const received = serve({ 'send-welcome-email': {}, ...extended });
  await sendWelcomeEmail();
  // Waits for the token extension or the sign-out that the call has started.
  await new Promise((resolve) => setTimeout(resolve, 20));

  expect(pathsOf(received).sort()).toEqual(paths);
  const since = getField<Date | null>(getState(), 'loginData.tokenRecievedDate', null);
  const days = since && (Date.now() - new Date(since).getTime()) / 86_400_000;
  expect(days && Math.round(days)).toBe(ageAfter);
});

test.each([
  [
    'offline',
    {},
    [
      "It looks like you're offline, however you can still play your downloaded podcasts. Happy Listening!",
    ],
  ],
  ['a broken server', { 'check-user-exists': { status: 500, body: { success: true } } }, [failure]],
  ['an unreachable server', { 'check-user-exists': 'unreachable' }, [failure]],
  ['an answer that is not JSON', { 'check-user-exists': { text: '<html>' } }, [failure]],
  ['a refusal', { 'check-user-exists': { status: 403 } }, [failure]],
] as const)('%s is a failure, and says so', async (name, answers, alerts) => {
  phone.isOnline = name !== 'offline';
  serve(answers);
  expect(await checkUserExists('dana@sonavera.example')).toMatchObject({ ok: false });
  expect(phone.alerts).toEqual(alerts);
});

test('an unauthorised call sends no token, and the user id only when signed in', async () => {
  const received = serve({ 'check-username-exists': { body: { success: true } } });
  await checkUsernameExists('dana');
  signIn();
  const reply = await checkUsernameExists('dana');
  expect(received.map(({ headers, body }) => ({ headers, body }))).toEqual([
    { headers: {}, body: { username: 'dana' } },
    { headers: {}, body: { user_id: '7', username: 'dana' } },
  ]);
  expect(reply).toEqual({ ok: true, body: { success: true } });
});

test('a 403 ends the session, but not on the push list', async () => {
  signIn();
  putSlice('notificationToken', { token: 'her:phone' });
  serve({ 'register-push-device-id': { status: 403 }, 'check-user-access': { status: 403 } });

  await registerUnregisterDeviceForNotifications(false);
  expect(getState().loginData).not.toBeNull();

  await connectToAPI({ path: 'check-user-access', method: 'GET', authorised: true });
  expect(getState().loginData).toBeNull();
});

test('a response that arrives after a sign-out doesn’t affect the next user', async () => {
  signIn();
  serve({
    'check-user-access': () => {
      dispatch(DataCacheActions.reduxDataPurged());
      signIn();
      const { loginData } = getState();
      putSlice('loginData', loginData && { ...loginData, accessToken: 'next' });
      return { status: 403 };
    },
  });
  expect(await connectToAPI({ path: 'check-user-access', authorised: true })).toEqual({
    ok: false,
    why: 'outdated',
  });
  expect(getState().loginData?.accessToken).toBe('next');
});
