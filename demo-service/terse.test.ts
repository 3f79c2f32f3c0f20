import assert from 'node:assert/strict';
import { test } from 'node:test';
import { dana, service } from './testingClients.ts';

const say = (fields: object) => service.post('control/terse', { ...fields });
const searchFor = (name: string) => dana.ask('search_playlist_by_title', { search_term: name });

test('leaves out empty lists, nulls, and bodies that only confirm', async () => {
  const post = async () => JSON.stringify(await dana.request('feed/get-single-post?feed_id=11532'));
  assert.match(await post(), /"feed_item_id":11532,.*null/);
  assert.deepEqual(await searchFor('nothing'), { playlist_ids: [], last_page: true });
  await say({});
  assert.doesNotMatch(await post(), /null/);
  assert.deepEqual(await searchFor('nothing'), { last_page: true });

  const headers = { DjangoAuth: `Bearer ${await service.signIn('dana')}` };
  const read = await service.get('v2/notifications/set-notifications-read?screen=main', headers);
  assert.deepEqual([read.status, await read.text()], [204, '']);
});

test('empties every list on request, whether it then names them or not', async () => {
  const shows = async () => (await dana.ask('get_subscibed_podcast_ids')).podcast_ids;
  const subscribed = await shows();
  assert.notDeepEqual(subscribed, []);
  await say({ empty: true, terse: false });
  assert.deepEqual(await shows(), []);
  await say({ empty: true });
  assert.equal(await shows(), undefined);
  await say({ terse: false });
  assert.deepEqual(await shows(), subscribed);
});
