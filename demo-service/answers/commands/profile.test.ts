/*
 * Checks edits of the own profile, the password, hosting of shows and the deletion of an account.
 * It compares the replies with a profile read back afterwards, with what a second device hears,
 * and with real sign-ins through the token endpoint.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { dana, service } from '../../testingClients.ts';
import { known } from '../../world/people.ts';

const ownProfile = async () =>
  (await dana.ask('get_user_profile_info', { user_id: known.dana })).user_profile as object;

test('changes of the profile stay, and reach your other devices', async () => {
  // A second connection of the same person, needed to see that changes are pushed to the devices
  // that didn't make them.
  const tablet = await service.connect('dana');
  const changes = { auto_hide: true, notify_new_comment: false, first_name: 'Dee' };
  await dana.ask('update_user_profile', {
    data: { ...changes, phone_number: '+1 (212) 555-0199' },
  });
  // The phone number is reduced to its digits. The last name wasn't sent, yet it belongs to the
  // pushed fields, so the push holds more than the changed ones.
  const expected = { ...changes, phone_number: '12125550199', last_name: 'Demo' };
  // The review setting wasn't sent either. It stays true because sent settings are merged into the
  // old ones.
  assert.partialDeepStrictEqual(await ownProfile(), { ...expected, notify_new_review: true });
  assert.partialDeepStrictEqual(await tablet.heard(), [
    { message_id: 23, updated_fields: expected },
  ]);
  // The device that made the change gets no push about it.
  assert.deepEqual(await dana.heard(), []);

  await dana.ask('update_user_profile', { data: { profile_image: 'delete' } });
  assert.match(JSON.stringify(await ownProfile()), /default_profile\.png/);
  // Three refusals: a name that is taken even though its case differs, a name with a space, and a
  // picture number that matches no upload.
  for (const data of [{ username: 'Omar' }, { username: 'two words' }, { profile_image: 1 }]) {
    assert.equal((await dana.ask('update_user_profile', { data })).success, false);
  }
  assert.partialDeepStrictEqual(await ownProfile(), { ...expected, username: 'dana' });
});

test('the password changes only with the old one', async () => {
  const change = async (data: object) =>
    (await dana.ask('change_user_password', { data })).change_password_response;
  assert.equal(await change({ old_password: 'wrong', new_password: 'new' }), false);
  // Without a new password this only checks the old one. The next line can therefore use the same
  // old password again.
  assert.equal(await change({ old_password: 'sonavera-demo' }), true);
  assert.equal(await change({ old_password: 'sonavera-demo', new_password: 'new' }), true);
  const signIn = { username: 'dana@sonavera.example', password: 'new' };
  assert.equal((await service.post('o/token/', signIn)).status, 200);
});

test('a show has one host, who can leave it', async () => {
  // With a null podcast_id, the show has to be found by its directory id alone.
  const claim = (itunes_id: string) =>
    dana.ask('claim_podcast_without_verification', { itunes_id, podcast_id: null });
  assert.equal((await claim('700000001')).success, false, 'Lena hosts it');
  const { claiming_podcasts } = await claim('700000002');
  assert.partialDeepStrictEqual(claiming_podcasts, [{ id: 2, title: 'Signal Daily' }]);
  assert.partialDeepStrictEqual(await ownProfile(), { claiming_podcasts });
  const released = await dana.ask('delete_claimed_podcast', { podcast_id: 2 });
  assert.deepEqual(released, { claiming_podcasts: [] });
});

test('a deleted account leaves nothing that leads to it', async () => {
  const omar = await service.connect('omar');
  // The ids are collected before the deletion, with a limit high enough for a long feed, so posts
  // that involve Dana can be among them.
  const all = await omar.ask('get_feed_ids', { feed_type: 'every', result_count: 5000 });
  await dana.ask('delete_logged_in_user_account');
  const signIn = { username: 'dana@sonavera.example', password: 'sonavera-demo' };
  assert.equal((await service.post('o/token/', signIn)).status, 400);

  const { feed_items } = await omar.ask('get_feed_items_for_ids', { id_array: all.feed_ids });
  const left = JSON.stringify(feed_items);
  // Makes sure that the feed has real content. An empty answer would pass the next check without
  // proving anything.
  assert.ok(left.length > 100_000);
  assert.doesNotMatch(left, /"user_data":null|"username":"dana"/);
});
