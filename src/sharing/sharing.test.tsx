import '@/testing/phone';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import Toast from 'react-native-toast-message';
import { Provider } from 'react-redux';
import { ModalHost, removeModal, showModal } from '@/core/dialogs/ModalHost';
import { settings } from '@/core/settings';
import { getState, store } from '@/core/store';
import { analytics } from '@/platform/analytics';
import { clipboard } from '@/platform/clipboard';
import { links } from '@/platform/links';
import { permissions } from '@/platform/permissions';
import { shareSheet } from '@/platform/shareSheet';
import { socialApps } from '@/platform/socialApps';
import { disconnectWebsocket } from '@/server/socket/connection';
import { joinNetwork } from '@/testing/joined';
import { phone } from '@/testing/phone';
import { serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { advanceTime } from '@/testing/time';
import { CreateListPanel } from './CreateListPanel';
import { ShareMenu } from './ShareMenu';
import { SocialShareRow } from './SocialShareRow';
import { shareTo } from './shareTo';

const link = { body: { branch_url: 'https://link.example/1?a=b', image_base64: 'JPEG' } };
const serveLinks = () => serve({ 'v2/share/generic': link, 'v2/share/instagram': link });
const group = { type: 'group', id: 4 } as const;

const open = jest.spyOn(links, 'open');
const isInstalled = jest.spyOn(socialApps, 'isInstalled');
const post = jest.spyOn(socialApps, 'post');
const beginStory = jest.spyOn(socialApps, 'beginStory');
const permit = jest.spyOn(permissions, 'request');
const toast = jest.spyOn(Toast, 'show');
const logEvent = jest.spyOn(analytics, 'logEvent');

withSignedInUser();
beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  settings.facebookAppID = '77';
  for (const handOver of [open, post, beginStory]) handOver.mockResolvedValue();
  jest.spyOn(clipboard, 'setText').mockResolvedValue();
  isInstalled.mockResolvedValue(true);
  permit.mockResolvedValue(true);
});

test.each([
  ['ios', 'sms:&addresses=&body='],
  ['android', 'sms:?body='],
] as const)('on %s a text message arrives whole', async (system, start) => {
  phone.system = system;
  serveLinks();
  await shareTo('SMS', group, { message: 'Q&A #1 100%' });
  expect(open.mock.calls).toEqual([
    [`${start}Q%26A%20%231%20100%25%20https%3A%2F%2Flink.example%2F1%3Fa%3Db`],
  ]);
});

test.each([
  [
    'as it should',
    () => {},
    [[{ appId: '77', backgroundImage: 'data:image/jpeg;base64,JPEG' }]],
    0,
  ],
  ['without permission', () => permit.mockResolvedValue(false), [], 0],
  ['without the app', () => isInstalled.mockResolvedValue(false), [], 1],
  ['without an app id', () => Object.assign(settings, { facebookAppID: '' }), [], 1],
])('a story, %s', async (_, prepare, stories, sheets) => {
  prepare();
  const received = serveLinks();
  await shareTo('INSTAGRAM_STORIES', group);
  expect(received).toMatchObject([
    { path: 'v2/share/instagram', body: '{"share_item_id":4,"share_type":"group"}' },
  ]);
  expect(beginStory.mock.calls).toEqual(stories);
  expect(phone.shared).toHaveLength(sheets);
  expect(getState().social.socialShareImage).toBeNull();
});

test.each([
  ['a refusal', { body: { detail: 'No' } }],
  ['an answer without a link', { body: {} }],
  ['a silent server', 'silent'],
] as const)('%s ends the waiting, is said, and can be tried again', async (_, answer) => {
  serve({ 'v2/share/generic': answer });
  const sharing = shareTo('SMS', group);
  await advanceTime(20_000);
  expect(await sharing).toEqual({ ok: false });
  expect(getState().social.loading).toBe(false);
  expect(toast).toHaveBeenCalledTimes(1);

  serveLinks();
  await shareTo('SMS', group);
  expect(open).toHaveBeenCalledTimes(1);
});

test('the note of a copied link goes by itself, and takes no other dialog along', async () => {
  await render(<ModalHost>{null}</ModalHost>);
  serveLinks();
  const copy = async () => {
    await act(() => shareTo('CLIPBOARD', group));
    await advanceTime(1);
    expect(screen.getByText('Copied link to clipboard')).toBeTruthy();
  };
  await copy();
  await advanceTime(1500);
  expect(screen.queryByText('Success!')).toBeNull();

  await copy();
  await act(async () => {
    removeModal();
    showModal('cogOption', { heading: 'Another' });
  });
  await advanceTime(1500);
  expect(screen.getByText('Another')).toBeTruthy();
});

test('the menu waits for the title of its own item, and leaves before the share sheet comes', async () => {
  const socket = await joinNetwork();
  serveLinks();
  const closed = jest.fn();
  await render(
    <Provider store={store}>
      <ShareMenu navigation={{ dispatch: () => {} }} playlistID={9} sharePopUpClosed={closed} />
    </Provider>,
  );
  await fireEvent.press(screen.getByText('Other share options'));
  await advanceTime(1000);
  expect(closed).not.toHaveBeenCalled();

  const { request_id } =
    socket.sent.find(({ command }) => command === 'get_playlists_for_ids') ?? {};
  await act(async () => socket.receive({ request_id, playlists: [{ id: 9, title: 'Q&A #1' }] }));
  await advanceTime(50);
  expect(closed.mock.calls).toEqual([['share']]);
  expect(phone.shared).toEqual([]);
  await advanceTime(400);
  expect(phone.shared).toEqual([
    "I think you'll like this playlist - Q&A #1. You can listen to it on Sonavera! https://link.example/1?a=b",
  ]);
  expect(logEvent.mock.calls).toEqual([
    ['Share Menu Open', { share_type: 'playlist', share_id: '9' }],
    ['Share menu: Other share options'],
  ]);
});

test.each([
  ['episode', 'Send over text message', open],
  ['podcast', 'Other share options', jest.spyOn(shareSheet, 'share')],
] as const)('%s: "%s" needs no websocket', async (type, entry, handOver) => {
  disconnectWebsocket();
  serve({ 'v2/share/generic': link, [`v2/${type}/details/`]: { body: { title: 'Onions' } } });
  await render(
    <Provider store={store}>
      <ShareMenu
        navigation={{ dispatch: () => {} }}
        sharePopUpClosed={() => {}}
        {...{ [`${type}ID`]: 5 }}
      />
    </Provider>,
  );
  await fireEvent.press(screen.getByText(entry));
  await advanceTime(1000);
  expect(decodeURIComponent(String(handOver.mock.lastCall?.[0]))).toContain(
    "I think you'll like this podcast - Onions.",
  );
});

test.each([
  [undefined, 'Facebook', 'Check out Night on Sonavera!'],
  ['OWN_PROFILE', 'Twitter', 'Follow me on Sonavera to see what podcasts I listen to!'],
] as const)('the row of icons, for %s, posts on %s', async (shareType, app, message) => {
  serveLinks();
  await render(
    <SocialShareRow itemID={2} itemTitle="Night" itemType="podcast" shareType={shareType} />,
  );
  await fireEvent.press(screen.getByLabelText(`Share to ${app}`));
  await waitFor(() => expect(post).toHaveBeenCalled());
  expect(post.mock.calls).toEqual([
    [app.toLowerCase(), { message, url: 'https://link.example/1?a=b' }],
  ]);
  expect(logEvent.mock.calls).toEqual([[`Share icons: ${app}`]]);
});

test.each([
  ['still waits for a connection', false],
  ['is being looked for after a lost response', true],
])('Cancel withdraws a list that %s', async (_, isLost) => {
  await joinNetwork();
  if (!isLost) disconnectWebsocket();
  await render(
    <Provider store={store}>
      <CreateListPanel listPopUpClosed={() => {}} navigation={{ dispatch: () => {} }} />
    </Provider>,
  );
  await fireEvent.changeText(screen.getByLabelText('Name your list'), 'Runs');
  await fireEvent.changeText(screen.getByLabelText('Description'), 'For the park');
  await fireEvent.press(screen.getByText('Create'));
  if (isLost) {
    disconnectWebsocket();
    await advanceTime(20_000);
    await fireEvent.press(screen.getByText('Create'));
  }
  toast.mockClear();
  await fireEvent.press(screen.getByText('Cancel'));

  const socket = await joinNetwork({ keepsSent: true });
  if (isLost) socket.answer('get_playlist_ids', { playlist_ids: [] });
  await advanceTime(1000);
  expect(socket.commands()).not.toContain('add_playlist');
  expect(toast).not.toHaveBeenCalled();
});
