import '@/testing/phone';
import { RecordMap } from '@/core/records/RecordMap';
import { getState } from '@/core/store';
import { joinNetwork } from '@/testing/joined';
import { resetPhone } from '@/testing/phone';
import { putSlices, resetStore } from '@/testing/store';
import { cachedRecord } from '../caches/entityCaches';
import { disconnectWebsocket } from '../socket/connection';
import {
  changeUserPassword,
  getHostingPodcastsList,
  getUserProfileInfo,
  updateUserProfile,
} from './account';

const dana = { id: 7, username: 'dana', approve_followers: false, profile_image: 3 };
const account = { id: 1, username: 'dana@sonavera.example' };

const profile = () => getState().userProfileData;

async function join() {
  const socket = await joinNetwork();
  putSlices({ userProfileData: dana, basicUserData: account });
  return socket;
}

beforeEach(() => {
  resetPhone();
  resetStore();
});

test.each([
  [{ approve_followers: true }, { approve_followers: true }, { approve_followers: true }],
  [
    { country_code: '+49', phone_number: '301234' },
    { country_code: '+49', phone_number: '+49301234' },
    { country_code: '+49', phone_number: '+49301234' },
  ],
  [{ phone_number: '301234' }, { phone_number: '301234' }, { phone_number: '301234' }],
  [{ profile_image: 'delete' }, { profile_image: 'delete' }, { profile_image: null }],
])('%j shows at once, and goes back when it is refused', async (changes, sent, shown) => {
  const socket = await join();
  updateUserProfile(changes);
  expect(socket.sent[0]?.data).toEqual(sent);
  expect(profile()).toEqual({ ...dana, ...shown });
  socket.answer('update_user_profile', { success: false });
  expect(profile()).toEqual(dana);
});

test('a new address is the name of the account, too', async () => {
  const socket = await join();
  updateUserProfile({ email: 'd@sonavera.example' });
  expect(getState().basicUserData).toEqual({ id: 1, username: 'd@sonavera.example' });
  socket.answer('update_user_profile', { message_id: 0 });
  expect(getState().basicUserData).toEqual(account);
});

test('a change that has to wait for a connection shows once the server has accepted it', async () => {
  await join();
  disconnectWebsocket();
  updateUserProfile({ approve_followers: true });
  expect(profile()).toEqual(dana);

  const socket = await joinNetwork({ keepsSent: true });
  putSlices({ userProfileData: dana });
  socket.answer('update_user_profile');
  expect(profile()).toEqual({ ...dana, approve_followers: true });
});

test('after two rejected changes, the profile is refetched', async () => {
  const socket = await join();
  updateUserProfile({ approve_followers: true });
  updateUserProfile({ approve_followers: false });
  for (const { request_id } of [...socket.sent]) socket.receive({ message_id: 0, request_id });
  socket.answer('get_user_profile_info', { user_profile: dana });
  expect(profile()).toEqual(dana);
});

test('only the own profile is taken over, and the shows that it hosts reach its cached copy', async () => {
  const socket = await join();
  putSlices({ userProfileDataCache: RecordMap.of([{ id: 7 }]) });
  getUserProfileInfo(8);
  socket.answer('get_user_profile_info', { user_profile: { id: 8, username: 'omar' } });
  expect(profile()).toEqual(dana);

  getHostingPodcastsList();
  socket.answer('get_hosting_podcasts_list', { claiming_podcasts: [{ id: 3 }] });
  getHostingPodcastsList();
  socket.answer('get_hosting_podcasts_list');
  const hosted = { claiming_podcasts: [{ id: 3 }], hosting_podcasts: [{ id: 3 }] };
  expect(profile()).toEqual({ ...dana, ...hosted });
  expect(cachedRecord('userProfileDataCache', 7)).toEqual({ id: 7, ...hosted });
});

test('the current password alone is only checked', async () => {
  const socket = await join();
  changeUserPassword('old', '');
  expect(socket.sent[0]?.data).toEqual({ old_password: 'old' });
});
