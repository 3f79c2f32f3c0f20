import '@/testing/phone';
import Toast from 'react-native-toast-message';
import { inject } from '@/core/injected';
import { updateUserProfile } from '@/server/commands/account';
import { checkWebSocketConnected, disconnectWebsocket } from '@/server/socket/connection';
import { joinNetwork } from '@/testing/joined';
import { phone, resetPhone } from '@/testing/phone';
import { pathsOf, serve } from '@/testing/service';
import { resetStore } from '@/testing/store';
import { NewAccount } from './NewAccount';

const fields = {
  phoneNumber: '2015550123',
  phoneCountryCode: '1',
  email: 'nora@sonavera.example',
  password: 'secret',
  firstName: 'Nora',
  lastName: '',
  username: 'nora',
  userType: 'listener',
} as const;

const yes = { body: { success: true } };
const no = { body: { success: false } };
const willing = {
  'create-new-user': yes,
  'o/token/': { body: { access_token: 'new-token', refresh_token: 'new-refresh' } },
  'extend-access-token': { body: { success: true, extend_time_in_days: 30 } },
  'downnload-user-data': { body: { success: true, user: { id: 9 }, user_profile: { id: 9 } } },
};

const update = jest.spyOn(updateUserProfile, 'ask');
const toast = jest.spyOn(Toast, 'show');
const creations = (received: Parameters<typeof pathsOf>[0]) =>
  pathsOf(received).filter((path) => path === 'create-new-user').length;

beforeEach(() => {
  resetPhone();
  resetStore();
  disconnectWebsocket();
  inject({ loadOwnProfile: () => {} });
  toast.mockClear();
  update.mockReset().mockResolvedValue({ ok: true, body: {} });
});

// "check-user-exists" responds with `success: true` when the address is available.
test.each([
  {
    first: 'refused',
    create: { body: { comments: 'No.' } },
    mayExist: false,
    isFree: yes,
    again: 1,
  },
  {
    first: 'lost on its way',
    create: 'unreachable',
    check: yes,
    mayExist: false,
    isFree: yes,
    again: 1,
  },
  {
    first: 'carried out late',
    create: 'unreachable',
    check: yes,
    mayExist: false,
    isFree: no,
    again: 0,
  },
  {
    first: 'carried out in silence',
    create: { status: 502 },
    mayExist: true,
    isFree: no,
    again: 0,
  },
  { first: 'lost in silence', create: { status: 502 }, mayExist: true, isFree: yes, again: 1 },
] as const)('after a creation that was $first there is one account', async (row) => {
  const account = new NewAccount();
  serve({
    'create-new-user': row.create,
    'check-user-exists': row.check ?? 'unreachable',
  });
  expect(await account.save(fields)).toEqual({ ok: false });
  expect(account.mayExist).toBe(row.mayExist);
  if (row.first === 'refused') expect(phone.alerts).toEqual(['No.']);

  const received = serve({ ...willing, 'check-user-exists': row.isFree });
  expect(await account.save({ ...fields })).toMatchObject({ ok: true });
  expect(creations(received)).toBe(row.again);
});

test('an account whose response was lost is found at once', async () => {
  serve({ ...willing, 'create-new-user': 'unreachable', 'check-user-exists': no });
  expect(await new NewAccount().save(fields)).toMatchObject({ ok: true });
  expect(phone.alerts).toEqual([]);
});

test('the phone number is sent until it is accepted, and a failure is reported', async () => {
  const received = serve(willing);
  const account = new NewAccount();
  update.mockResolvedValueOnce({ ok: false });
  expect(await account.save(fields)).toEqual({ ok: false });
  expect(toast).toHaveBeenCalledTimes(1);
  await account.save({ ...fields, username: 'nora2' });
  await account.save({ ...fields, userType: 'podcaster' });

  const number = { country_code: '1', phone_number: '2015550123' };
  const names = { first_name: 'Nora', last_name: '' };
  expect(update.mock.calls.flat()).toEqual([
    number,
    { ...number, ...names, username: 'nora2', user_type: 'listener' },
    { ...names, username: 'nora', user_type: 'podcaster' },
  ]);
  expect(creations(received)).toBe(1);
  expect(pathsOf(received).filter((path) => path === 'o/token/')).toHaveLength(1);
});

test('a number is sent as it is dialled from abroad', async () => {
  serve(willing);
  update.mockResolvedValueOnce({ ok: true, body: {} });
  const british = { phoneNumber: '07700900123', phoneCountryCode: '44' };
  await new NewAccount().save({ ...fields, ...british });
  expect(update.mock.calls).toEqual([[{ country_code: '44', phone_number: '7700900123' }]]);
});

test('whoever is still signed in keeps their account and their name', async () => {
  await joinNetwork();
  const received = serve(willing);
  await new NewAccount().save(fields);
  expect(creations(received)).toBe(1);
  // The previous user's socket would apply the profile update to their account.
  expect(checkWebSocketConnected()).toBe(false);
});
