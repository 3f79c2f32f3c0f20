/*
 * Checks what callers learn about a command when it is answered, refused, cut off, or never sent.
 * Real commands run against a fake socket: joining opens the connection, `socket.answer` plays the
 * server, and disconnecting first puts later commands into the queue. The phone and the store are
 * reset before each test, because cached ids and alerts would otherwise leak into the next one.
 */
import '@/testing/phone';
import { getState } from '@/core/store';
import { joinNetwork } from '@/testing/joined';
import { phone, resetPhone } from '@/testing/phone';
import { serve } from '@/testing/service';
import { putSlices, resetStore } from '@/testing/store';
import { disconnectWebsocket } from '../socket/connection';
import { getFeedItemIDs } from './feed';
import { getSubscibedPodcastIDs } from './idLists';
import {
  markAllNotificationsUnreadOrWithID,
  resetBadgeCount,
  updateLastUnreadNotificationID,
} from './notifications';
import { addPlaylist, updatePlaylist } from './playlists';
import { createRecommendationForItemType } from './recommendations';

beforeEach(() => {
  resetPhone();
  resetStore();
});

// Ids are normalised on arrival: null is dropped and '4' becomes 4. A missing or null list counts
// as empty only if the answer has another sign of success, such as `last_page: true`; an object in
// place of the list fails.
test.each([
  [
    { podcast_ids: [3, null, '4'], last_page: false },
    { podcast_ids: [3, 4], last_page: false },
  ],
  [{ last_page: true }, { podcast_ids: [], last_page: true }],
  [{ podcast_ids: null, success: true }, { podcast_ids: [] }],
  [{ podcast_ids: null, last_page: null }, undefined],
  [{ podcast_ids: {}, last_page: true }, undefined],
])('the response %j gives the store and the caller its ids, or fails', async (answer, body) => {
  const socket = await joinNetwork();
  putSlices({ subscribedPodcastsIDCache: [9] });
  const asked = getSubscibedPodcastIDs.ask();
  socket.answer('get_subscibed_podcast_ids', { message_id: 5, ...answer });
  expect(await asked).toMatchObject(body ? { ok: true, body } : { ok: false });
  // A failed answer has no body, so the seeded [9] is expected: a failure must leave the cached
  // ids alone.
  expect(getState().subscribedPodcastsIDCache).toEqual(body?.podcast_ids ?? [9]);
});

test('an awaited command fails when no response can arrive any more', async () => {
  await joinNetwork();
  const asked = resetBadgeCount.ask();
  // The command has been sent by now, so the outcome has no `isUnsent`: the server may have
  // handled it.
  disconnectWebsocket();
  expect(await asked).toEqual({ ok: false });
});

test('a command that waits for a connection can be withdrawn, one that was sent can’t', async () => {
  await joinNetwork();
  disconnectWebsocket();
  const [withdrawn, kept] = [addPlaylist.ask('Runs', ''), addPlaylist.ask('Walks', '')];
  withdrawn.withdraw();
  expect(await withdrawn).toEqual({ ok: false, isUnsent: true });

  const socket = await joinNetwork({ keepsSent: true });
  // The queued command went out while the network was joined, so this comes too late and changes
  // nothing.
  kept.withdraw();
  expect(socket.sent.flatMap(({ title }) => title ?? [])).toEqual(['Walks']);
  socket.answer('add_playlist', { playList_id: 5 });
  expect(await kept).toMatchObject({ ok: true, body: { playList_id: 5 } });
});

test.each([
  ['never answers', 'silent', 10],
  ['answers, but lets nobody join', { body: { success: true } }, 20],
] as const)(
  'for a server that %s, a command waits as long as that helps',
  async (_, access, wait) => {
    await joinNetwork();
    disconnectWebsocket();
    // Faked only after joining, which runs on real timers, but before `ask` starts its own.
    jest.useFakeTimers({ doNotFake: ['performance'] });
    serve({ 'check-user-access': access });
    const ended = jest.fn();
    addPlaylist.ask('Runs', '').then(ended);
    // One millisecond short of the limit, which is 10 s without a socket, and 10 + 10 s if one is
    // being opened when the first wait ends.
    await jest.advanceTimersByTimeAsync(wait * 1000 - 1);
    expect(ended).not.toHaveBeenCalled();
    await jest.advanceTimersByTimeAsync(1);
    expect(ended).toHaveBeenCalledWith({ ok: false, isUnsent: true });
    jest.useRealTimers();
  },
);

test('while the device is offline, only a command that shows no alert waits for it', async () => {
  await joinNetwork();
  disconnectWebsocket();
  phone.isOnline = false;
  const list = getSubscibedPodcastIDs.whenConnected();
  // The same command is queued twice here. Only the copy sent with `ask` is withdrawn; `list`
  // stays queued and gets its answer below.
  expect(await getSubscibedPodcastIDs.ask()).toEqual({ ok: false, isUnsent: true });
  expect(await addPlaylist.whenConnected('Runs', '')).toEqual({ ok: false, isUnsent: true });
  expect(phone.alerts).toHaveLength(1);

  phone.isOnline = true;
  const socket = await joinNetwork({ keepsSent: true });
  socket.answer('get_subscibed_podcast_ids', { podcast_ids: [3] });
  expect(await list).toMatchObject({ ok: true, body: { podcast_ids: [3] } });
  expect(socket.commands()).not.toContain('add_playlist');
});

test('some commands send a request id even without a callback', async () => {
  const socket = await joinNetwork();
  getFeedItemIDs('own');
  createRecommendationForItemType(1, 'episode', [2], '');
  markAllNotificationsUnreadOrWithID();
  updateLastUnreadNotificationID(3);
  updatePlaylist(5, 'Runs', null, null);
  resetBadgeCount();
  // The others have a handler of their own or are marked as always answered, so they carry an id.
  const unanswered = socket.sent.filter(({ request_id }) => request_id === undefined);
  expect(unanswered).toEqual([{ command: 'reset_badge_count' }]);
});
