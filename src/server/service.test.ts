import '@/testing/phone';
import { settings } from '@/core/settings';
import { getState, type RootState } from '@/core/store';
import { openNetwork } from '@/testing/network';
import { resetStore } from '@/testing/store';
import { controlsOf, type DemoService, startDemoService } from '../../e2e/demoService';
import type { EntityCacheKey } from './caches/entityCaches';
import { findRecords, readRecords } from './caches/readers';
import { putSlice } from './caches/slices';
import { loginAndSaveData } from './rest/signIn';
import { logOutAndGotoLoginScreen } from './rest/signOut';
import { checkWebSocketConnectionExists, sendWebSocketMessage } from './socket/connection';
import { type ClientCommandMessage, isRefused, type ServerMessage } from './socket/messages';
import { startServerClient } from './startServerClient';

/** Runs the client against the demo service, with no mocks in between. */

let service: DemoService;
let signedOut: RootState;
const stops: (() => void)[] = [];

beforeAll(async () => {
  openNetwork();
  const { address, stop } = await startDemoService();
  service = controlsOf(address);
  settings.apiLink = `${address}/`;
  resetStore();
  signedOut = getState();
  stops.push(stop, startServerClient());
});
afterAll(async () => {
  await logOutAndGotoLoginScreen();
  for (const stop of stops) stop();
});

async function until(isSo: () => boolean | Promise<boolean>): Promise<void> {
  while (!(await isSo())) await new Promise((resolve) => setTimeout(resolve, 10));
}

let seen = 0;

async function receivedCalls(): Promise<string[]> {
  const log = await service.log();
  return log.map(({ message, path = '' }) => message?.command ?? path.split('?')[0] ?? '');
}

/**
 * Waits for the call `last`, then returns the calls that the service has received since the last
 * check.
 */
async function callsUntil(last: string): Promise<string[]> {
  await until(async () => (await receivedCalls()).includes(last, seen));
  const calls = (await receivedCalls()).slice(seen);
  seen += calls.length;
  return calls;
}

const signIn = async (name: string) =>
  (await loginAndSaveData(`${name}@sonavera.example`, 'sonavera-demo')).ok;

const ask = (question: ClientCommandMessage) =>
  new Promise<ServerMessage>((resolve) => sendWebSocketMessage(question, false, resolve));

const join = [
  '/check-user-access',
  '/websocket/consumer/',
  'join_network',
  'get_user_profile_info',
  'reset_badge_count',
];

const enter = ['/o/token/', '/extend-access-token', '/downnload-user-data', ...join];

test('the calls of a sign-in', async () => {
  expect(await signIn('dana')).toBe(true);
  expect(await callsUntil('reset_badge_count')).toEqual(enter);
});

const ownID = () => getState().userProfileData?.id;
const ownPostID = () => getState().feedItemOwnIDsCache[0];

test.each<[EntityCacheKey, ids: string, () => ClientCommandMessage]>([
  ['feedItemDataCache', 'feed_ids', () => ({ command: 'get_feed_ids', feed_type: 'own' })],
  ['podcastsDataCache', 'podcast_ids', () => ({ command: 'get_subscibed_podcast_ids' })],
  ['episodesDataCache', 'episode_ids', () => ({ command: 'get_latest_episode_ids' })],
  ['userProfileDataCache', 'user_ids', () => ({ command: 'get_promoted_user_ids' })],
  [
    'commentsDataCache',
    'comment_ids',
    () => ({ command: 'get_comment_ids_for_feed_item', item_id: ownPostID() }),
  ],
  [
    'discussionsDataCache',
    'discussion_ids',
    () => ({ command: 'get_discussions_for_podcast_id', item_id: 1 }),
  ],
  [
    'notificationsDataCache',
    'notification_ids',
    () => ({ command: 'get_notification_ids_list', result_count: 10 }),
  ],
  [
    'recommendationsDataCache',
    'recommendation_ids',
    () => ({ command: 'get_direct_recommendation_ids' }),
  ],
  ['playlistsDataCache', 'playlist_ids', () => ({ command: 'get_playlist_ids', user_id: ownID() })],
])('%s fills from the service', async (cache, field, question) => {
  const ids = (await ask(question()))[field] as number[];
  expect(ids.length).toBeGreaterThan(0);

  const find = () => findRecords(getState(), cache, ids, { needsComplete: true });
  readRecords(cache, ids, { needsComplete: true });
  await until(() => find().wanted.length === 0);
  expect(find().records.map(({ id }) => id)).toEqual(ids);
});

test('up to twenty commands are queued for the next connection', async () => {
  await service.control('sockets', { close: true });
  await until(() => !checkWebSocketConnectionExists());
  seen = (await service.log()).length;

  const names = Array.from({ length: 25 }, (_, index) => `listener${index}`);
  const answers = await Promise.all(
    names.map((username) => ask({ command: 'check_username_unique', username })),
  );
  expect(answers.map(isRefused)).toEqual(names.map((_, index) => index >= 20));
  expect(await callsUntil('check_username_unique')).toEqual([
    ...join,
    ...Array(20).fill('check_username_unique'),
  ]);
});

test('who signs in next on the same phone finds nothing of the last', async () => {
  putSlice('notificationToken', { token: 'this-phone' });
  await logOutAndGotoLoginScreen();
  expect(await callsUntil('/delete-access-token')).toEqual([
    '/register-push-device-id',
    '/delete-access-token',
  ]);
  expect(getState()).toEqual(signedOut);

  expect(await signIn('omar')).toBe(true);
  expect(await callsUntil('reset_badge_count')).toEqual(enter);
  await until(() => getState().userProfileDataCache !== null);
  const { userProfileData, userProfileDataCache } = getState();
  expect(userProfileData?.username).toBe('omar');
  expect([...(userProfileDataCache ?? [])].map(({ id }) => id)).toEqual([userProfileData?.id]);
});
