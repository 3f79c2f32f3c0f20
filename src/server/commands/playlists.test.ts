import '@/testing/phone';
import { RecordMap } from '@/core/records/RecordMap';
import { getState } from '@/core/store';
import { joinNetwork } from '@/testing/joined';
import { phone, resetPhone } from '@/testing/phone';
import { putSlices, resetStore } from '@/testing/store';
import { cachedRecord } from '../caches/entityCaches';
import type { IdTypePair } from '../caches/entityRecords';
import {
  addPlaylistItemToPlaylist,
  deletePlaylist,
  deletePlaylistItemFromPlaylist,
  getPlaylistForIDS,
  getPlaylistIDs,
  updatePlaylist,
} from './playlists';

const episode = (id: number): IdTypePair => ({ id, type: 'episode' });
const podcast = (id: number): IdTypePair => ({ id, type: 'podcast' });
const playlist = () => cachedRecord('playlistsDataCache', 5);

beforeEach(() => {
  resetPhone();
  resetStore();
  putSlices({
    playlistsDataCache: RecordMap.of([
      {
        id: 5,
        title: 'Walks',
        is_public: false,
        playlist_item_ids: [episode(1), podcast(1)],
        episode_count: 1,
      },
    ]),
  });
});

test('items come and go at once, each once; the answer brings the counts, 0 too', async () => {
  const socket = await joinNetwork();
  const addition = addPlaylistItemToPlaylist(5, [1, 2], [1, 3]);
  expect(socket.sent[0]).toMatchObject({ playlist_id: 5, episode_id: [1, 2], podcast_id: [1, 3] });
  const added = [episode(1), podcast(1), episode(2), podcast(3)];
  expect(playlist()?.playlist_item_ids).toEqual(added);
  socket.answer('add_playlist_item_to_playlist', { dynamic_data: { episode_count: 2 } });
  await addition;
  expect(playlist()).toMatchObject({ playlist_item_ids: added, episode_count: 2 });

  const removal = deletePlaylistItemFromPlaylist(5, 1, null);
  expect(playlist()?.playlist_item_ids).toEqual([podcast(1), episode(2), podcast(3)]);
  socket.answer('delete_playlist_item_from_playlist', { dynamic_data: { episode_count: 0 } });
  await removal;
  expect(playlist()?.episode_count).toBe(0);
});

test('each change of the items that is refused goes back alone', async () => {
  const socket = await joinNetwork();
  const refuseNext = async () => {
    socket.receive({ message_id: 0, request_id: socket.sent.at(-1)?.request_id });
    await new Promise(setImmediate);
    return playlist()?.playlist_item_ids;
  };
  addPlaylistItemToPlaylist(5, [1, 2], null);
  deletePlaylistItemFromPlaylist(5, 1, null);
  addPlaylistItemToPlaylist(5, [3], null);
  expect(await refuseNext()).toEqual([podcast(1), episode(3)]);
  expect(await refuseNext()).toEqual([episode(1), podcast(1), episode(3)]);
  expect(await refuseNext()).toEqual([episode(1), podcast(1)]);

  deletePlaylistItemFromPlaylist(5, 1, null);
  deletePlaylistItemFromPlaylist(5, null, 1);
  expect(await refuseNext()).toEqual([episode(1)]);
  expect(await refuseNext()).toEqual([episode(1), podcast(1)]);
});

test('a change of privacy shows at once, goes back when refused, and reaches the feeds', async () => {
  const socket = await joinNetwork();
  const refused = updatePlaylist(5, null, null, true);
  expect(playlist()).toMatchObject({ title: 'Walks', is_public: true });
  socket.answer('update_playlist', { success: false });
  expect(await refused).toMatchObject({ ok: false });
  expect(playlist()?.is_public).toBe(false);
  expect(socket.commands()).toEqual(['update_playlist']);

  const granted = updatePlaylist(5, null, null, true);
  socket.answer('update_playlist');
  await granted;
  expect(socket.sent.slice(2).map(({ feed_type }) => feed_type)).toEqual([
    'every',
    'follow',
    'own',
  ]);

  const renamed = updatePlaylist(5, 'Runs', null, null);
  socket.answer('update_playlist');
  await renamed;
  expect(socket.commands()).toHaveLength(6);
});

type Change = [title: string | null, isPublic: boolean | null, success: boolean];

test.each<[string, Change[], object]>([
  [
    'a refused title leaves the privacy',
    [
      ['Runs', null, false],
      [null, true, true],
    ],
    { title: 'Walks', is_public: true },
  ],
  [
    'two refusals leave what was before both',
    [
      [null, true, false],
      [null, false, false],
    ],
    { is_public: false },
  ],
  [
    'a refusal leaves what was granted before it',
    [
      [null, true, true],
      [null, false, false],
    ],
    { is_public: true },
  ],
])('of two changes under way, %s', async (_, changes, held) => {
  const socket = await joinNetwork();
  const outcomes = changes.map(([title, isPublic]) => updatePlaylist(5, title, null, isPublic));
  for (const [index, [, , success]] of changes.entries()) {
    socket.receive({ success, request_id: socket.sent[index]?.request_id });
    await new Promise(setImmediate);
  }
  await Promise.all(outcomes);
  expect(playlist()).toMatchObject(held);
});

test('an item that is ticked and unticked goes out in turn, and ends where the server is', async () => {
  const socket = await joinNetwork();
  const isListed = () => playlist()?.playlist_item_ids?.some(({ id }) => id === 99);
  addPlaylistItemToPlaylist(5, [99], null);
  const unticked = deletePlaylistItemFromPlaylist(5, 99, null);
  expect(isListed()).toBe(false);
  expect(socket.commands()).toEqual(['add_playlist_item_to_playlist']);

  socket.answer('add_playlist_item_to_playlist');
  await new Promise(setImmediate);
  socket.answer('delete_playlist_item_from_playlist', { message_id: 0 });
  expect(await unticked).toMatchObject({ ok: false });
  expect(isListed()).toBe(true);
});

test('only the user’s own playlist ids are cached', async () => {
  const socket = await joinNetwork();
  getPlaylistIDs();
  expect(socket.sent[0]).toMatchObject({ user_id: 7, result_count: 10 });
  socket.answer('get_playlist_ids', { playlist_ids: [5] });
  getPlaylistIDs(20);
  socket.answer('get_playlist_ids', { playlist_ids: [6] });
  expect(getState().playlistsIDCache).toEqual([5]);
});

test.each([
  ['is deleted', {}, [], true],
  ['was deleted on another device', { success: false }, [], true],
  ['is still there after a refusal', { success: false }, [{ id: 5 }], false],
])('a list that %s: whether it leaves the bookmarks and the cache', async (_, answer, left, ok) => {
  const socket = await joinNetwork();
  putSlices({
    bookmarkedEpisodesIDCache: [{ id: 5, type: 'playlist' }, episode(5)],
    unsentProtections: [{ kind: 'playlist', id: 5 }],
  });
  const deletion = deletePlaylist(5);
  socket.answer('delete_playlist', answer);
  await new Promise(setImmediate);
  if ('success' in answer) socket.answer('get_playlists_for_ids', { playlists: left });
  expect(await deletion).toMatchObject({ ok });
  expect(getState().bookmarkedEpisodesIDCache).toHaveLength(ok ? 1 : 2);
  expect(playlist() === undefined).toBe(ok);
  // Hiding a deleted list again would fail with an alert.
  expect(getState().unsentProtections).toHaveLength(ok ? 0 : 1);
});

test('a list under way is not asked for twice; its record comes over the cached one', async () => {
  const socket = await joinNetwork();
  getPlaylistForIDS([5, 6]);
  const shared = getPlaylistForIDS([6, 5]);
  expect(socket.commands()).toHaveLength(1);
  socket.answer('get_playlists_for_ids', { playlists: [{ id: 5, title: 'Runs' }] });
  await shared;
  expect(playlist()).toMatchObject({ title: 'Runs', episode_count: 1, apiConnectionCount: 1 });

  getPlaylistForIDS([6]);
  expect(socket.sent[1]).toMatchObject({ id_array: [6] });
});

test('asking for lists says when the device is offline', async () => {
  await joinNetwork();
  phone.isOnline = false;
  getPlaylistForIDS([6]);
  await new Promise((resolve) => setTimeout(resolve, 0));
  expect(phone.alerts).toHaveLength(1);
});
