/*
 * Follows a playlist from creation to deletion and checks who may see and change one. The first
 * test is a single sequence in which each step needs the list left by the step before. Omar acts
 * as the outsider: he bookmarks a list, gets it recommended, and tries to change one that isn't
 * his.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Fields } from '../../testing.ts';
import { dana, omar } from '../../testingClients.ts';
import { known } from '../../world/people.ts';

test('a list from its first item to its end', async () => {
  // The reply spells the key with a capital L, unlike the request fields, hence the renaming.
  const { playList_id: playlist_id } = await dana.ask('add_playlist', {
    title: 'New',
    description: '',
  });
  const idsOfDana = { user_id: known.dana, result_count: 1 };
  // With one id requested, the new list must come first, and last_page is false because Dana has
  // older lists as well.
  assert.deepEqual(await dana.ask('get_playlist_ids', idsOfDana), {
    playlist_ids: [playlist_id],
    last_page: false,
  });

  const add = (fields: Fields) =>
    dana.ask('add_playlist_item_to_playlist', { playlist_id, ...fields });
  await add({ episode_id: [1002, 1001], podcast_id: null });
  // Episode 1001 is on the list already and isn't added twice: the count stays at 2 while the show
  // adds 1.
  const { dynamic_data } = await add({ episode_id: [1001], podcast_id: [3] });
  assert.partialDeepStrictEqual(dynamic_data, { episode_count: 2, show_count: 1 });
  const items = () => dana.ask('get_episode_and_show_ids_for_playlist', { playlist_id });
  // One unknown episode makes the whole command fail. Episode 1003, sent along with it, must not
  // appear in the items checked below.
  assert.equal((await add({ episode_id: [1003, 1], podcast_id: null })).success, false);
  const [bus, sea, kitchen] = [
    { id: 1002, type: 'episode' },
    { id: 1001, type: 'episode' },
    { id: 3, type: 'podcast' },
  ];
  assert.deepEqual((await items()).playlist_item_ids, [bus, sea, kitchen]);
  // Here the episode is sent as a bare number, where adding used an array. Both forms are
  // accepted.
  const removed = { playlist_id, episode_id: 1002, podcast_id: null };
  await dana.ask('delete_playlist_item_from_playlist', removed);
  assert.deepEqual((await items()).playlist_item_ids, [sea, kitchen]);

  await omar.ask('add_remove_bookmark_with_item_id', {
    item_id: playlist_id,
    item_type: 'playlist',
  });
  const bookmarks = async () =>
    (await omar.ask('get_bookmarks_id_array', {})).bookmarks as Fields[];
  const isKept = async () => (await bookmarks()).some(({ id }) => id === playlist_id);
  assert.ok(await isKept());
  const recommended = { item_type: 'playlist', item_id: playlist_id, id_array: [known.omar] };
  await dana.ask('create_recommendation_for_item_type', recommended);
  const unread = async () =>
    (await omar.request('notifications/unread-notification-count')).unread_count;
  // The recommendation is Omar's only unread notification, so the count must fall to 0 once the
  // list is deleted.
  assert.equal(await unread(), 1);

  await dana.ask('delete_playlist', { playlist_id });
  assert.equal(await unread(), 0);
  // The bookmark disappears together with the list, and asking for its items is refused.
  assert.ok(!(await isKept()));
  assert.equal((await items()).success, false);
});

test('others see a list while it is public, and never change it', async () => {
  const playlist_id = 501;
  // Null leaves a field as it is, which the unchanged title confirms after the list is published.
  const unchanged = { title: null, description: null };
  // Id 1 matches no list. It yields no record but still comes back in id_array, which repeats what
  // was asked for.
  const record = async () =>
    (await omar.ask('get_playlists_for_ids', { id_array: [playlist_id, 1] })) as {
      playlists: Fields[];
    };
  const publish = (is_public: boolean) =>
    dana.ask('update_playlist', { playlist_id, ...unchanged, is_public });

  await publish(true);
  assert.partialDeepStrictEqual(await record(), {
    playlists: [{ id: playlist_id, title: 'Rainy Sunday', is_public: true }],
    id_array: [playlist_id, 1],
  });
  // The list is public during these attempts, so the refusals show that seeing a list doesn't give
  // the right to change it.
  const changes: [string, Fields][] = [
    ['update_playlist', { title: 'Mine now' }],
    ['add_playlist_item_to_playlist', { episode_id: [1001] }],
    ['delete_playlist', {}],
  ];
  for (const [command, fields] of changes) {
    assert.equal((await omar.ask(command, { playlist_id, ...fields })).success, false, command);
  }

  await publish(false);
  // A private list is just left out of a lookup by ids, while the command for its items is refused
  // outright.
  assert.deepEqual((await record()).playlists, []);
  const items = await omar.ask('get_episode_and_show_ids_for_playlist', { playlist_id });
  assert.equal(items.success, false);
});
