import '@/testing/phone';
import { AppState } from 'react-native';
import { inject } from '@/core/injected';
import { notNull } from '@/core/records/emptiness';
import { getState } from '@/core/store';
import { joinNetwork } from '@/testing/joined';
import { phone, resetPhone } from '@/testing/phone';
import { pathsOf, serve } from '@/testing/service';
import { latestSocket, openedSockets } from '@/testing/socket';
import { putSlices, resetStore, signIn } from '@/testing/store';
import { deleteUserLoginInfo } from '../LocalDataManager';
import { startServerClient } from '../startServerClient';
import { failTimedOutCommands } from './callbacks';
import { checkWebSocketConnected, disconnectWebsocket, sendWebSocketMessage } from './connection';
import { establishWebSocketConnection } from './establish';
import type { ServerMessage } from './messages';

const access = { 'check-user-access': { body: { success: true } } };
const nothing = { message_id: 0 };

beforeEach(() => {
  resetPhone();
  deleteUserLoginInfo();
  resetStore();
  inject({ establishWebSocketConnection, loadOwnProfile: () => {} });
});

/** Sends a command and collects its responses. */
function ask(command: string): ServerMessage[] {
  const answers: ServerMessage[] = [];
  sendWebSocketMessage({ command }, false, (answer) => answers.push(answer));
  return answers;
}

/** Connects and leaves the app. `comeBack` returns to it after some seconds. */
async function leaveApp() {
  jest.useFakeTimers({ doNotFake: ['performance'] });
  const socket = await joinNetwork();
  const listen = jest.spyOn(AppState, 'addEventListener');
  const stopClient = startServerClient();
  const [, changeState = () => {}] = listen.mock.lastCall ?? [];
  return {
    socket,
    comeBack(seconds: number) {
      changeState('background');
      jest.setSystemTime(Date.now() + seconds * 1000);
      changeState('active');
    },
    stop() {
      stopClient();
      jest.useRealTimers();
    },
  };
}

async function openSocket() {
  serve(access);
  signIn();
  await establishWebSocketConnection();
  const socket = latestSocket();
  socket.open();
  return socket;
}

test('the join, and what goes out after it', async () => {
  const received = serve(access);
  signIn();
  putSlices({ apiConnectionCount: 1_000_000 });
  const asked = Array.from({ length: 25 }, (_, index) => ask(`question_${index + 1}`));
  expect(asked.map((answers) => answers.length)).toEqual([...Array(20).fill(0), 1, 1, 1, 1, 1]);
  expect(asked[24]).toEqual([nothing]);

  await establishWebSocketConnection();
  const socket = latestSocket();
  expect(pathsOf(received)).toEqual(['check-user-access']);
  expect(socket.address).toMatch(/^wss?:.*\/websocket\/consumer\/$/);

  socket.open();
  expect(socket.sent).toEqual([
    { command: 'join_network', api_version: 20, user_id: 7, access_token: 'her-token' },
  ]);
  socket.receive({ message_id: 1 });
  expect(socket.commands().slice(1)).toEqual([
    'get_user_profile_info',
    'reset_badge_count',
    ...Array.from({ length: 20 }, (_, index) => `question_${index + 1}`),
  ]);
  expect(getState().apiConnectionCount).toBe(0);
});

test('a command given while the join is under way waits for it', async () => {
  const socket = await openSocket();
  const answers = ask('question');
  expect(socket.commands()).toEqual(['join_network']);

  socket.receive({ message_id: 1 });
  socket.answer('question', { episode_ids: [1] });
  expect(answers).toMatchObject([{ episode_ids: [1] }]);
});

test.each<[string, ServerMessage]>([
  ['a version that is no longer served', { message_id: 1, api_supported: false }],
  ['a suspended account', { message_id: 1, user_deactivated: true }],
])('%s is told, nothing tries again, and nobody waits for it', async (_, answer) => {
  const socket = await openSocket();
  const waiting = ask('question');
  socket.receive(answer);
  const received = serve(access);
  await establishWebSocketConnection();

  expect(received).toEqual([]);
  expect([waiting, ask('another')]).toEqual([[nothing], [nothing]]);
  expect(checkWebSocketConnected()).toBe(false);
  const { apiSupportedState, userDeactivatedState } = getState();
  expect({ ...apiSupportedState, ...userDeactivatedState }).toEqual({
    api_supported: answer.api_supported ?? true,
    user_deactivated: answer.user_deactivated ?? false,
  });
});

test('only one error code of a refused join signs the user out', async () => {
  (await openSocket()).receive({ message_id: 0, error_code: 3 });
  expect(getState().loginData).not.toBeNull();

  (await openSocket()).receive({ message_id: 0, error_code: -1 });
  await new Promise((resolve) => setTimeout(resolve, 0));
  expect(getState().loginData).toBeNull();
});

test('each answer reaches its callback once, after the store, whatever the others do', async () => {
  const socket = await joinNetwork();
  const seen: unknown[] = [];
  sendWebSocketMessage({ command: 'get_subscibed_podcast_ids' }, false, () => {
    seen.push(getState().subscribedPodcastsIDCache);
    throw new Error('A caller that fails');
  });
  const answers = ask('question');

  socket.receive('not JSON');
  socket.receive('null');
  socket.answer('get_subscibed_podcast_ids', { message_id: 5, podcast_ids: [3, 4] });
  socket.answer('question');
  socket.answer('question');
  expect(seen).toEqual([[3, 4]]);
  expect(answers).toHaveLength(1);
  expect(phone.log).toContain('WebSocket callback error!');
});

test('an answer that came before the connection was lost still counts', async () => {
  const socket = await joinNetwork();
  sendWebSocketMessage({ command: 'question' }, false, () => {
    // Simulates slow work, so the client yields before it processes the next message.
    clock.mockReturnValue(1000);
  });
  const answers = ask('another');
  const [first, second] = socket.sent;
  const clock = jest.spyOn(performance, 'now').mockReturnValue(0);
  for (const { request_id } of [first, second].filter(notNull)) {
    socket.onmessage?.({ data: JSON.stringify({ request_id, episode_ids: [1] }) });
  }
  socket.drop();
  await new Promise((resolve) => setTimeout(resolve, 0));
  clock.mockRestore();
  expect(answers).toMatchObject([{ episode_ids: [1] }]);
});

test('a lost connection fails the commands in flight; its late events don’t affect the next one', async () => {
  const lost = await joinNetwork();
  const answers = ask('question');
  lost.drop();
  expect(answers).toEqual([nothing]);

  await joinNetwork();
  lost.drop();
  lost.onerror?.({});
  lost.receive({ message_id: 5, podcast_ids: [9] });
  expect(checkWebSocketConnected()).toBe(true);
  expect(getState().subscribedPodcastsIDCache).toEqual([]);
});

test('a command that is never answered is given up after a minute', async () => {
  jest.useFakeTimers({ doNotFake: ['performance'] });
  const socket = await joinNetwork();
  const answers = ask('question');
  jest.setSystemTime(Date.now() + 59_000);
  failTimedOutCommands();
  expect(answers).toEqual([]);
  jest.setSystemTime(Date.now() + 2000);
  failTimedOutCommands();
  socket.answer('question');
  expect(answers).toEqual([nothing]);
  jest.useRealTimers();
});

test.each([
  ['nothing arrives', false, 1],
  ['another message arrives', true, 0],
])('if %s while a command waits for a minute, %s', async (_, hears, opened) => {
  jest.useFakeTimers({ doNotFake: ['performance'] });
  const socket = await joinNetwork();
  const before = openedSockets().length;
  const stop = startServerClient();
  const answers = ask('question');
  await jest.advanceTimersByTimeAsync(30_000);
  if (hears) socket.receive({ message_id: 5, podcast_ids: [3] });
  await jest.advanceTimersByTimeAsync(40_000);
  expect(answers).toEqual([nothing]);
  expect(openedSockets()).toHaveLength(before + opened);
  stop();
  jest.useRealTimers();
});

test.each([
  { away: 3600, waits: 6, answers: true, opened: 0, fails: false },
  { away: 3600, waits: 6, answers: false, opened: 1, fails: false },
  { away: 40, waits: 10, answers: false, opened: 0, fails: false },
  // The server may have got the command, so it isn't sent again.
  { away: 40, waits: 22, answers: false, opened: 1, fails: true },
])('a return to the app ends a dead connection, not a slow one: %j', async (given) => {
  const { away, waits, answers, opened, fails } = given;
  const { socket, comeBack, stop } = await leaveApp();
  const before = openedSockets().length;
  comeBack(away);
  const waiting = ask('question');
  if (answers) socket.answer('reset_badge_count');
  await jest.advanceTimersByTimeAsync(waits * 1000);
  expect(waiting).toEqual(fails ? [nothing] : []);
  expect(openedSockets()).toHaveLength(before + opened);
  stop();
});

test.each(['survived', 'died'])(
  'after a night in which the connection has %s, commands wait until that is known',
  async (fate) => {
    const { socket, comeBack, stop } = await leaveApp();
    comeBack(9 * 3600);
    const answers = ask('question');
    // Another return at once changes nothing.
    comeBack(1);
    expect(socket.commands()).toEqual(['reset_badge_count']);

    if (fate === 'survived') socket.answer('reset_badge_count');
    await jest.advanceTimersByTimeAsync(3000);
    const current = latestSocket();
    if (fate === 'died') {
      current.open();
      current.receive({ message_id: 1 });
    }
    current.answer('question', { episode_ids: [1] });
    expect(answers).toMatchObject([{ episode_ids: [1] }]);
    expect(current === socket).toBe(fate === 'survived');
    stop();
  },
);

test('an access check without a response holds up the next attempt for ten seconds only', async () => {
  jest.useFakeTimers({ doNotFake: ['performance'] });
  signIn();
  serve({ 'check-user-access': 'silent' });
  const before = openedSockets().length;
  const attempt = establishWebSocketConnection();
  await jest.advanceTimersByTimeAsync(10_000);
  await attempt;

  serve(access);
  await establishWebSocketConnection();
  expect(openedSockets()).toHaveLength(before + 1);
  jest.useRealTimers();
});

test('a server that never lets the client join is given up', async () => {
  jest.useFakeTimers({ doNotFake: ['performance'] });
  const stuck = await openSocket();
  const before = openedSockets().length;
  await establishWebSocketConnection();
  expect(openedSockets()).toHaveLength(before);

  jest.setSystemTime(Date.now() + 30_000);
  await establishWebSocketConnection();
  expect(openedSockets()).toHaveLength(before + 1);
  expect(stuck.readyState).toBe(3);
  jest.useRealTimers();
});

test('what somebody asked for before signing out is neither sent nor kept for the next', async () => {
  const socket = await joinNetwork();
  const out = ask('question');
  disconnectWebsocket();
  const waiting = ask('another');
  deleteUserLoginInfo();
  expect([out, waiting]).toEqual([[nothing], [nothing]]);

  socket.receive({ message_id: 5, podcast_ids: [9] });
  // Pages that unmount on sign-out may still send commands.
  expect(ask('a last word')).toEqual([nothing]);
  expect((await joinNetwork()).commands()).toEqual([]);
  expect(getState().subscribedPodcastsIDCache).toEqual([]);
});
