import '@/testing/phone';
import { getState } from '@/core/store';
import { disconnectWebsocket } from '@/server/socket/connection';
import { joinNetwork } from '@/testing/joined';
import { resetPhone } from '@/testing/phone';
import { resetStore } from '@/testing/store';
import { advanceTime, withFakeClock } from '@/testing/time';
import { setApproveFollowers } from './ownSettings';

const isPrivate = () => getState().userProfileData?.approve_followers;

withFakeClock();
beforeEach(() => {
  resetPhone();
  resetStore();
});

test('a switch pressed while the websocket reconnects outlasts the profile that the join loads', async () => {
  await joinNetwork();
  disconnectWebsocket();
  const pressed = setApproveFollowers(true);

  const socket = await joinNetwork({ keepsSent: true });
  socket.answer('get_user_profile_info', { user_profile: { id: 7, approve_followers: false } });
  socket.answer('update_user_profile');
  await pressed;
  expect(isPrivate()).toBe(true);
});

test('a second press waits for the first response, and goes back when it is refused', async () => {
  const socket = await joinNetwork();
  setApproveFollowers(true);
  const pressed = setApproveFollowers(false);
  expect(isPrivate()).toBe(false);
  expect(socket.sent).toMatchObject([{ data: { approve_followers: true } }]);

  socket.answer('update_user_profile');
  await advanceTime();
  socket.answer('update_user_profile', { message_id: 0 });
  await pressed;
  expect(isPrivate()).toBe(true);
});
