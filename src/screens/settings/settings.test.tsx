/*
 * Tests settings screens and the requests behind them against a simulated phone, HTTP service and
 * socket. Before each test the phone and the store are reset and a new socket joins. `serve`
 * defines the HTTP replies and returns the list of requests received, while `socket.answer`
 * replies to a command by name. Tests that need stored data put it in the store before drawing.
 */
import '@/testing/phone';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import Toast from 'react-native-toast-message';
import { Provider } from 'react-redux';
import { getState, store } from '@/core/store';
import { disconnectWebsocket } from '@/server/socket/connection';
import { saveProfileTexts, textsOf } from '@/state/user/ownProfile';
import { joinNetwork } from '@/testing/joined';
import { phone, resetPhone } from '@/testing/phone';
import { renderPage } from '@/testing/renderPage';
import { pathsOf, serve } from '@/testing/service';
import { putSlices, resetStore } from '@/testing/store';
import { VerifyPodcastPage } from './claiming/VerifyPodcastPage';
import { EditProfilePage } from './editProfile/EditProfilePage';
import { sendPasswords } from './password/sendPasswords';
import { SettingsPage } from './SettingsPage';

// Jest's Babel plugin hoists this above the imports, so `SettingsPage` already loads with the
// empty tab bar.
jest.mock('../tabBar/HomeTabBar', () => ({ HomeTabBar: () => null }));

const draw = () =>
  render(
    <Provider store={store}>
      <SettingsPage navigation={{ dispatch: () => {} }} route={{ params: {} }} />
    </Provider>,
  );

/**
 * Throws unless exactly one switch has this name, so each use also checks that the switch exists.
 */
const toggle = (name: string) => screen.getByRole('switch', { name });

let socket: Awaited<ReturnType<typeof joinNetwork>>;

beforeEach(async () => {
  resetPhone();
  resetStore();
  socket = await joinNetwork();
});
// Closes the connection, so that no socket outlives its test.
afterEach(disconnectWebsocket);

test('the kinds of notification show once the phone has a token and permits alerts', async () => {
  const received = serve({ 'register-push-device-id': {} });
  const pressPush = () => fireEvent.press(toggle('Enable push notifications'));
  // Plays the phone handing over a device token. The optional chaining makes it do nothing while
  // `phone.push` is unset.
  const register = () => act(async () => phone.push?.onRegister({ token: 'her-phone' }));
  phone.permitsAlerts = false;
  await draw();

  await pressPush();
  await register();
  // The token has arrived but alerts are not permitted, and `usePushSwitch` needs both, so the
  // kinds stay hidden.
  expect(screen.getAllByRole('switch')).toHaveLength(3);

  phone.permitsAlerts = true;
  await pressPush();
  await register();
  // With token and permission together, 12 more switches join the first 3.
  expect(screen.getAllByRole('switch')).toHaveLength(15);

  // The app can't turn the switch off, so the device must stay registered with the server.
  await pressPush();
  expect(toggle('Enable push notifications')).toBeChecked();
  // The token callback ran twice with the same token, yet one registration is expected.
  expect(pathsOf(received)).toEqual(['register-push-device-id']);
  // The first alert comes from the press without permission, the second from the press on a switch
  // that was already on. The successful press in between shows none.
  expect(phone.alerts).toEqual([
    'Please enable push notifications in your phone settings!',
    'Please disable push notifications in your phone settings!',
  ]);
});

// Each row gives the socket's answer, the HTTP status and whether the switch ends up on again. The
// change goes out both ways, and one acceptance is enough to keep it: the switch returns to on
// only after `message_id: 0` together with status 500.
test.each([
  ['takes both', {}, 200, false],
  ['takes the command alone', {}, 500, false],
  ['takes the request alone', { message_id: 0 }, 200, false],
  ['refuses both', { message_id: 0 }, 500, true],
])('a switch tells the truth when the server %s', async (_, answer, status, isOn) => {
  putSlices({ notificationToken: { token: 'her-phone' } });
  const received = serve({ 'v2/user/alter-notification-settings': { status } });
  await draw();
  const name = 'New mentions from friends';

  // Permission is reported through a callback from an effect, so the switch may not exist right
  // after the first render.
  await screen.findByRole('switch', { name });
  await act(() => void fireEvent.press(toggle(name)));
  // The switch goes off before the socket has answered, so the change is shown optimistically.
  expect(toggle(name)).not.toBeChecked();
  await waitFor(() => expect(received).toHaveLength(1));
  await act(async () => socket.answer('update_user_profile', answer));

  await waitFor(() => screen.getByRole('switch', { name, checked: isOn }));
  // The two routes name the same setting differently: `notify_new_mention` on the socket and
  // `thought_mention` over HTTP.
  expect(socket.sent[0]).toMatchObject({ data: { notify_new_mention: false } });
  expect(received[0]?.body).toBe('{"notification_type":"thought_mention","enabled":false}');
});

// The second answer has no `change_password_response` at all and must still give an empty message.
// `alertFailure` depends on that: an empty string shows the refusal, undefined the default error.
test.each([{ change_password_response: false }, { success: false }])(
  'the answer %j to a password means that it is wrong',
  async (answer) => {
    // Awaited only after the answer below, since the promise can't settle before it.
    const sent = sendPasswords('secret');
    socket.answer('change_user_password', answer);
    expect(await sent).toEqual({ ok: false, message: '' });
  },
);

test('a claim is accepted whatever the response holds', async () => {
  serve({ 'v2/user/profile': {} });
  const claimed = jest.fn();
  const params = {
    podcastDetails: { itunesID: 9, title: '', image: '', artist: '' },
    podcastVerificationSent: claimed,
  };
  await render(<VerifyPodcastPage navigation={{ dispatch: () => {} }} route={{ params }} />);
  await fireEvent.press(screen.getByText('Claim podcast'));
  // The answer carries no success flag, yet the callback must receive true.
  await act(async () => socket.answer('claim_podcast_without_verification', {}));
  expect(claimed).toHaveBeenCalledWith(true);
});

test('a listener can give up an earlier claim, also one that was given up elsewhere', async () => {
  const own = { user_id: 7, username: 'dana', user_type: 'listener' };
  const toast = jest.spyOn(Toast, 'show').mockReset();
  // The handler below reads this variable on each request, so reassigning it changes the next
  // profile served.
  let claimed_podcasts = [{ podcast_id: 3, title: 'Deep Kitchen' }];
  serve({ 'v2/user/profile': () => ({ body: { ...own, claimed_podcasts } }) });
  await renderPage(<EditProfilePage navigation={{ dispatch: () => {} }} route={{ params: {} }} />);
  // The socket refuses both times, so the two rounds differ only in the profile served.
  const remove = async () => {
    await fireEvent.press(await screen.findByRole('button', { name: 'Remove Deep Kitchen' }));
    await act(async () => socket.answer('delete_claimed_podcast', { success: false }));
  };
  await remove();
  // The claim is still in the profile, so the refusal is a real failure and is reported.
  await waitFor(() => expect(toast).toHaveBeenCalledTimes(1));
  // From here on the profile lacks the claim, so the same refusal must remove the row without a
  // second toast.
  claimed_podcasts = [];
  await remove();
  // Lets pending promise callbacks run first, so that a late toast would still be counted below.
  await act(() => new Promise(setImmediate));
  expect(screen.queryByRole('button', { name: 'Remove Deep Kitchen' })).toBeNull();
  expect(toast).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('MY TIP JARS')).toBeNull();
});

// A bio of spaces counts as none and adds no line, while a real one brings its own line break.
test.each([
  [' ', ''],
  ['On trains', '\nBio: On trains'],
])('the exported user details, with the bio "%s"', async (user_bio, end) => {
  // There is no last name, which leaves two spaces after "Dana" in the expected text.
  const own = { id: 7, username: 'dana', first_name: 'Dana', phone_number: '1212', user_bio };
  putSlices({ userProfileData: own });
  await draw();
  await fireEvent.press(screen.getByText('Download my information'));
  expect(phone.shared).toEqual([
    `Sonavera user details- \nUsername: dana \nName: Dana  \nPhone: +1212 ${end}`,
  ]);
});

// Empty text goes out as a single space and text of spaces as an empty string. Otherwise the ends
// are trimmed and inner whitespace shrinks to one space.
test.each([
  ['', ' '],
  ['   ', ''],
  [' On \n  trains ', 'On trains'],
])('the bio %j is sent as %j, and a rejection rolls everything back', async (user_bio, bio) => {
  putSlices({ userProfileData: { id: 7, username: 'dana' } });
  // The reply sets no status: `detail` in the body is what marks the rejection.
  const received = serve({ 'v2/user/edit': { body: { detail: 'No' } } });

  // Not awaited yet, so the next line sees the store while the request is pending, with the new
  // texts already in it.
  const saving = saveProfileTexts({ ...textsOf({ username: 'dee' }), user_bio });
  expect(getState().userProfileData).toMatchObject({ username: 'dee', user_bio: bio });
  await saving;
  expect(JSON.parse(String(received[0]?.body))).toMatchObject({ username: 'dee', bio });
  // `toEqual` also fails on a leftover `user_bio`, which `toMatchObject` would let pass.
  expect(getState().userProfileData).toEqual({ id: 7, username: 'dana' });
});
