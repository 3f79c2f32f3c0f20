import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startForTests } from '../../testing.ts';
import { known } from '../../world/people.ts';

type Fields = Record<string, unknown>;

let service: Awaited<ReturnType<typeof startForTests>>;
before(async () => {
  service = await startForTests();
});
after(() => service.close());

const actAs = (as: string) => async (command: string, fields: Fields) =>
  (await service.post('control/act', { as, command, ...fields })).body;
const dana = actAs('dana');
const omar = actAs('omar');

test('a list from its first item to its end', async () => {
  const { playList_id: playlist_id } = await dana('add_playlist', {
    title: 'New',
    description: '',
  });
  const idsOfDana = { user_id: known.dana, result_count: 1 };
  assert.deepEqual(await dana('get_playlist_ids', idsOfDana), {
    playlist_ids: [playlist_id],
    last_page: false,
  });

  const add = (fields: Fields) => dana('add_playlist_item_to_playlist', { playlist_id, ...fields });
  await add({ episode_id: [1002, 1001], podcast_id: null });
  const { dynamic_data } = await add({ episode_id: [1001], podcast_id: [3] });
  assert.partialDeepStrictEqual(dynamic_data, { episode_count: 2, show_count: 1 });
  const items = () => dana('get_episode_and_show_ids_for_playlist', { playlist_id });
  const [bus, sea, kitchen] = [
    { id: 1002, type: 'episode' },
    { id: 1001, type: 'episode' },
    { id: 3, type: 'podcast' },
  ];
  assert.deepEqual((await items()).playlist_item_ids, [bus, sea, kitchen]);
  const removed = { playlist_id, episode_id: 1002, podcast_id: null };
  await dana('delete_playlist_item_from_playlist', removed);
  assert.deepEqual((await items()).playlist_item_ids, [sea, kitchen]);

  await omar('add_remove_bookmark_with_item_id', { item_id: playlist_id, item_type: 'playlist' });
  const bookmarks = async () => (await omar('get_bookmarks_id_array', {})).bookmarks as Fields[];
  const isKept = async () => (await bookmarks()).some(({ id }) => id === playlist_id);
  assert.ok(await isKept());
  await dana('delete_playlist', { playlist_id });
  assert.ok(!(await isKept()));
  assert.equal((await items()).success, false);
});

test('others see a list while it is public, and never change it', async () => {
  const playlist_id = 501;
  const unchanged = { title: null, description: null };
  const record = async () =>
    (await omar('get_playlists_for_ids', { id_array: [playlist_id, 1] })) as {
      playlists: Fields[];
    };
  const publish = (is_public: boolean) =>
    dana('update_playlist', { playlist_id, ...unchanged, is_public });

  await publish(true);
  assert.partialDeepStrictEqual(await record(), {
    playlists: [{ id: playlist_id, title: 'Rainy Sunday', is_public: true }],
    id_array: [playlist_id, 1],
  });
  const changes: [string, Fields][] = [
    ['update_playlist', { title: 'Mine now' }],
    ['add_playlist_item_to_playlist', { episode_id: [1001] }],
    ['delete_playlist', {}],
  ];
  for (const [command, fields] of changes) {
    assert.equal((await omar(command, { playlist_id, ...fields })).success, false, command);
  }

  await publish(false);
  assert.deepEqual((await record()).playlists, []);
  const items = await omar('get_episode_and_show_ids_for_playlist', { playlist_id });
  assert.equal(items.success, false);
});
