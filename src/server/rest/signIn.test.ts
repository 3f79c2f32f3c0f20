import '@/testing/phone';
import Toast from 'react-native-toast-message';
import { settings } from '@/core/settings';
import { dispatch, getState } from '@/core/store';
import { pageMounted } from '@/core/store/slots';
import { phone, resetPhone } from '@/testing/phone';
import { delayResponses, pathsOf, serve } from '@/testing/service';
import { putSlices, resetStore, signIn as signInDana } from '@/testing/store';
import { DataCacheActions } from '../caches/DataCacheActions';
import { startServerClient } from '../startServerClient';
import { abandonSignIn, downloadUserData, loginAndSaveData } from './signIn';

const tokens = { access_token: 'her-token', refresh_token: 'her-refresh', expires_in: '3600' };
const willing = {
  'o/token/': { body: tokens },
  'extend-access-token': { body: { success: true, extend_time_in_days: 30 } },
  'downnload-user-data': { body: { success: true, user: { id: 1 }, user_profile: { id: 7 } } },
};

const defaultError =
  'Oops looks like something went wrong! Please check your wifi or reach out to us via the help section.';

const toast = jest.spyOn(Toast, 'show');

beforeEach(() => {
  toast.mockClear();
  resetPhone();
  resetStore();
});

test('signs in, extends the token, loads the account', async () => {
  const received = serve(willing);
  const lives: unknown[] = [];
  const signIn = loginAndSaveData('dana@sonavera.example', 'her password');
  await new Promise((resolve) => setTimeout(resolve, 50));
  lives.push(getState().loginData?.tokenExpireTime);
  expect(await signIn).toEqual({ ok: true });
  lives.push(getState().loginData?.tokenExpireTime);

  const bearer = { Authorization: 'Bearer her-token', Connection: 'close' };
  expect(received.slice(0, 3)).toEqual([
    {
      path: `o/token/?client_id=${settings.clientID}&client_secret=${settings.clientSecret}&grant_type=password&scope=read`,
      method: 'POST',
      headers: {},
      body: { username: 'dana@sonavera.example', password: 'her password' },
    },
    {
      path: 'extend-access-token',
      method: 'POST',
      headers: bearer,
      body: { access_token: 'her-token' },
    },
    { path: 'downnload-user-data', method: 'GET', headers: bearer, body: undefined },
  ]);
  expect(lives).toEqual([3600, 2_592_000]);
  expect(getState()).toMatchObject({ basicUserData: { id: 1 }, userProfileData: { id: 7 } });
  expect(phone.log.join()).not.toMatch(/her\W|demodemo/);
  // A phone that was restored from a backup may have downloads that no list names any more.
  expect(phone.deleted).toEqual(['/documents/episodes', '/documents/episode_images']);
});

test.each([
  ['no server', { 'o/token/': 'unreachable' }, [], 1],
  [
    'no refresh token',
    { 'o/token/': { body: { access_token: 'her-token' } } },
    ['Wrong username or password!'],
    1,
  ],
  [
    'a refusal of the token',
    { 'o/token/': { status: 400, body: { error: 'invalid_grant' } } },
    ['Wrong username or password!'],
    1,
  ],
  ['an extension refused', { 'extend-access-token': { body: { success: false } } }, [], 2],
  ['an extension that fails', { 'extend-access-token': { status: 500 } }, [], 2],
  ['no account data', { 'downnload-user-data': { status: 500 } }, [defaultError], 3],
  [
    'half of the account data',
    { 'downnload-user-data': { body: { success: true, user: { id: 1 } } } },
    [defaultError],
    3,
  ],
  [
    'account data refused',
    { 'downnload-user-data': { body: { success: false, comments: 'Suspended' } } },
    ['Suspended'],
    4,
  ],
] as const)('%s leaves nobody signed in', async (_, answers, alerts, requestCount) => {
  const received = serve({ ...willing, ...answers });
  expect(await loginAndSaveData('dana', 'her password')).toEqual({ ok: false });
  expect(getState()).toMatchObject({ loginData: null, basicUserData: null, userProfileData: null });
  expect(phone.alerts).toEqual(alerts);
  // A failure without an alert shows a toast instead.
  expect(toast).toHaveBeenCalledTimes(alerts.length === 0 ? 1 : 0);
  expect(received).toHaveLength(requestCount);
});

test('offline, an alert is shown and nothing is sent', async () => {
  phone.isOnline = false;
  const received = serve(willing);
  expect(await loginAndSaveData('dana', 'her password')).toEqual({ ok: false });
  expect(phone.alerts).toHaveLength(1);
  expect(received).toEqual([]);
});

test('account data that come after a sign-out are dropped', async () => {
  const received = serve({
    ...willing,
    'downnload-user-data': () => {
      dispatch(DataCacheActions.reduxDataPurged());
      return willing['downnload-user-data'];
    },
  });
  expect(await loginAndSaveData('dana', 'her password')).toEqual({ ok: false });
  expect(pathsOf(received)).toHaveLength(3);
  expect(getState()).toMatchObject({ loginData: null, userProfileData: null });
  expect(phone.alerts).toEqual([]);
});

test.each([
  ['o/token/', 'somebody else has signed in', () => loginAndSaveData('omar', 'his password')],
  ['o/token/', 'the page was left', abandonSignIn],
  ['downnload-user-data', 'the page was left', abandonSignIn],
])('a sign-in whose %s is answered after %s does nothing', async (path, _, change) => {
  serve(willing);
  const respond = delayResponses(path);
  const signIn = loginAndSaveData('dana', 'her password');
  await new Promise((resolve) => setTimeout(resolve, 200));
  serve({ ...willing, 'o/token/': { body: { ...tokens, access_token: 'his-token' } } });
  await change();
  respond();
  await signIn;
  const token = change === abandonSignIn ? undefined : 'his-token';
  expect(getState().loginData?.accessToken).toBe(token);
  expect(toast).not.toHaveBeenCalled();
  expect(phone.alerts).toEqual([]);
});

test.each([
  ['the same person keeps', 1, [5]],
  ['somebody else finds nothing of', 2, []],
])('after a sign-in that couldn’t be read, %s what was saved', async (_, id, lists) => {
  const link = { share_type: 'podcast' };
  const saved = { basicUserData: { id }, playlistsIDCache: [5], branchIODataCache: link };
  putSlices({ ...saved, userProfileData: { id: id + 6 } });
  serve({ ...willing, 'downnload-user-data': { status: 500 } });
  await loginAndSaveData('dana', 'her password');
  serve(willing);
  await loginAndSaveData('dana', 'her password');

  expect(getState()).toMatchObject({
    loginData: { accessToken: 'her-token' },
    userProfileData: { id: 7 },
    playlistsIDCache: lists,
    branchIODataCache: { share_type: 'podcast' },
  });

  // The app had ended before the account was loaded.
  putSlices({ ...saved, userProfileData: null });
  await downloadUserData();
  expect(getState()).toMatchObject({ userProfileData: { id: 7 }, playlistsIDCache: lists });
});

test('a missing profile is retried without alerts until it loads, and open pages stay', async () => {
  jest.useFakeTimers();
  signInDana();
  putSlices({ userProfileData: null });
  dispatch(pageMounted({ slot: 'list', subject: '5', slices: {} }));
  const answers = [{ status: 500 }, { body: {} }, willing['downnload-user-data']];
  const received = serve({ 'downnload-user-data': () => answers.shift() ?? 'unreachable' });
  const stop = startServerClient();
  await jest.advanceTimersByTimeAsync(25_000);
  stop();
  jest.useRealTimers();

  expect(pathsOf(received)).toEqual([...Array(3).fill('downnload-user-data'), 'check-user-access']);
  expect(getState().userProfileData).toEqual({ id: 7 });
  expect(getState().slots.list).toHaveLength(1);
  expect(phone.alerts).toEqual([]);
});
