/*
 * Runs the user paths against the demo service through connected clients and checks what one
 * person's change does for others. Three channels are compared: `request` calls a path, `ask`
 * sends a websocket command, and `heard` returns the messages pushed to a client. A refused
 * request doesn't throw here but comes back as an object with `detail`, which is what the refusal
 * checks look for. Several tests read a value first, make the change and compare against that
 * earlier reading, so they don't depend on exact figures in the demo data.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { type Client, dana, omar, service } from '../../testingClients.ts';
import { known } from '../../world/people.ts';

/**
 * Only `user_id` has a known type; other fields are unknown, which is why the tests wrap them in
 * `Number` or `String` before using them. The type isn't checked at run time.
 */
type Person = Record<string, unknown> & { user_id: number };

/**
 * Reads a profile as dana sees it, so `is_following` and `is_requesting` describe dana's relation
 * to that person.
 */
const profileOf = (id: number) => dana.request<Person>(`user/profile?user_id=${id}`);
const alterFollow = (user_profile_id: number, follow: boolean) =>
  dana.request('user/alter-follow-user', { user_profile_id, follow });

test('a follow over a path shows in both protocols and reaches the other', async () => {
  // Kept whole, because the last assertion compares the complete profile with it once the follow
  // is undone.
  const earlier = await profileOf(known.omar);
  assert.deepEqual(await alterFollow(known.omar, true), { user_profile_id: known.omar });
  // Derived from the earlier reading: if omar had 4 followers, both protocols and the pushed
  // message must now say 5.
  const follower_count = Number(earlier.follower_count) + 1;
  assert.partialDeepStrictEqual(await omar.heard(), [
    { message_id: 26, notification_type: 'follow_alert', follower_count },
  ]);
  assert.partialDeepStrictEqual(await profileOf(known.omar), {
    is_following: true,
    is_requesting: false,
    follower_count,
  });
  // The websocket record nests the relation under `follow_data` and names it by a status, where
  // the path uses two flags.
  const { user_profiles } = await dana.ask('get_user_profiles_for_ids', { id_array: [known.omar] });
  assert.partialDeepStrictEqual(user_profiles, [
    { follower_count, follow_data: { following_status: 'following' } },
  ]);
  // A full comparison rather than a partial one: unfollowing must restore the count and both flags
  // and leave nothing else changed.
  await alterFollow(known.omar, false);
  assert.deepEqual(await profileOf(known.omar), earlier);
});

test('a private person is asked first', async () => {
  const priya = await service.connect('priya');
  const breakdown = () => priya.request('notifications/unread-breakdown-count');
  // The count of open requests before dana asks. It must be one higher while the request waits and
  // back at this value once it is answered.
  const { follow_request: earlier } = await breakdown();
  await alterFollow(known.priya, true);
  assert.partialDeepStrictEqual(await profileOf(known.priya), {
    is_following: false,
    is_requesting: true,
  });
  assert.partialDeepStrictEqual(await breakdown(), {
    follow_request: Number(earlier) + 1,
    follow_request_unread: true,
  });
  // The request just made must head the list, so dana is expected first whatever other requests
  // are open.
  const [first] = await priya.request<Person[]>('notifications/follow-requests');
  assert.equal(first?.user_id, known.dana);

  // Sent twice: the first time it accepts the request, the second time no request is left, so the
  // last assertion expects a refusal.
  const answer = { requesting_user_id: known.dana, accept_request: true };
  await priya.request('notifications/action-follow-request', answer);
  assert.partialDeepStrictEqual(await profileOf(known.priya), { is_following: true });
  assert.partialDeepStrictEqual(await breakdown(), {
    follow_request: earlier,
    follow_request_unread: false,
  });
  assert.ok((await priya.request('notifications/action-follow-request', answer)).detail);
});

test('edits the profile, for other clients too, and refuses what can’t be', async () => {
  // A second connection of the same person, needed to see that an edit made through one client is
  // pushed to the other.
  const secondClient = await service.connect('dana');
  // The bio and phone number are sent in a form that isn't stored as it stands: the blank bio is
  // trimmed to an empty text and '+1 212 555 0199' is reduced to '12125550199'.
  const form = {
    first_name: 'Dana',
    last_name: 'Demo',
    username: 'dana.listens',
    website: 'https://dana.example',
    bio: ' ',
    email: 'dana@sonavera.example',
    phone_number: '+1 212 555 0199',
  };
  await dana.request('user/edit', form);
  assert.partialDeepStrictEqual(await dana.request('user/profile'), {
    username: 'dana.listens',
    user_website: 'https://dana.example',
    user_bio: '',
    phone_number: '12125550199',
  });
  assert.partialDeepStrictEqual(await secondClient.heard(), [
    { message_id: 23, updated_fields: { username: 'dana.listens' } },
  ]);
  await dana.request('user/edit', { profile_image_url: 'default_profile/default_profile.png' });
  assert.match(String((await dana.request('user/profile')).user_image), /default_profile\.png$/);

  // Requests that must be turned down, spread over several handlers. The fields double as the
  // assertion message, so a failure shows which row was accepted.
  const refused: [path: string, fields: object][] = [
    ['user/edit', { username: 'omar' }],
    ['user/edit', { profile_image_url: 'profile_images/1.png' }],
    ['user/edit-my-email', { new_email: 'omar@sonavera.example' }],
    ['user/add-tip-jar', { service_type: 'Venmo', url: '' }],
    ['user/add-tip-jar', { service_type: 'Venmo', url: 'javascript:alert(1.0)' }],
    ['user/add-tip-jar', { service_type: 'Cash', url: 'https://tips.example/dana' }],
    ['user/alter-follow-user', { user_profile_id: known.sam, follow: true }],
    ['user/my-related-users', { relation: 'cousin' }],
  ];
  for (const [path, fields] of refused) {
    assert.ok((await dana.request(path, fields)).detail, JSON.stringify(fields));
  }
});

test('others see tip jars once they are approved', async () => {
  const link = (client: Client, url: string) =>
    client.request('user/add-tip-jar', { service_type: 'Patreon', url });
  const lena = await service.connect('lena');
  // Both people add two links for one service. The second replaces the first, so a single entry
  // with the new link is expected below.
  for (const client of [dana, lena]) {
    await link(client, 'https://tips.example/old');
    await link(client, 'https://tips.example/new');
  }
  const tip_jars = [{ service_type: 'Patreon', url: 'https://tips.example/new' }];
  const own = await dana.request('user/profile');
  // The owner sees the jar although tips aren't enabled yet, while omar gets an empty list for the
  // same person. Lena's identical jar is visible to dana, so the difference lies in the account
  // and not in the link.
  assert.partialDeepStrictEqual(own, { tips_enabled: false, has_tip_jar: true, tip_jars });
  assert.deepEqual((await omar.request(`user/profile?user_id=${known.dana}`)).tip_jars, []);
  assert.deepEqual((await profileOf(known.lena)).tip_jars, tip_jars);
  assert.deepEqual((await dana.request('podcast/details/?podcastId=1')).tip_jars, tip_jars);
  // Show 1 loses its jar as soon as lena removes hers, so the show's answer follows her account
  // and isn't a copy made earlier.
  await lena.request('user/remove-tip-jar?service=Patreon');
  assert.equal((await dana.request('podcast/details/?podcastId=1')).has_tip_jar, false);
});

test('lists people as they were asked for', async () => {
  const related = (fields: object) =>
    dana.request<Person[]>('user/my-related-users', { relation: 'following', ...fields });
  // Twenty names are expected back, so dana must follow at least that many people in the demo
  // data.
  const sorted = await related({ sort_alpha_name: true, limit: 20, offset: 0 });
  const names = sorted.map(({ first_name }) => String(first_name));
  assert.equal(names.length, 20);
  // The array is copied before sorting because `sort` works in place; otherwise the list would be
  // compared with itself and always match.
  assert.deepEqual(
    names,
    [...names].sort((a, b) => a.localeCompare(b)),
  );
  // Without the sorting flag the latest followee comes first, so a page of one must hold omar
  // right after this follow.
  await alterFollow(known.omar, true);
  assert.equal((await related({ limit: 1 }))[0]?.user_id, known.omar);

  // The answer must keep this order, and ids that can't be shown, here sam's and 999999, are
  // dropped without failing the request.
  const user_ids = [known.lena, known.dana, known.sam, 999_999, known.omar];
  const idsOf = (people: unknown) => (people as Person[]).map(({ user_id }) => user_id);
  const shown = [known.lena, known.dana, known.omar];
  assert.deepEqual(idsOf(await dana.request('user/details-multiple', { user_ids })), shown);
  // Clients request these before sign-in.
  const open = await service.post('v2/user/simplified-details-multiple', { user_ids });
  assert.deepEqual(idsOf(open.body), shown);
  const lena = await (await service.get('v2/user/simplified-details?userId=4')).json();
  assert.partialDeepStrictEqual(lena, { user_id: known.lena, user_real_name: 'Lena Voss' });
});

test('a deleted account is gone for the others', async () => {
  await omar.request('user/delete-my-account', undefined, 'DELETE');
  // Others can no longer find the account, and the next line checks that its own client is refused
  // as well.
  assert.ok((await profileOf(known.omar)).detail);
  assert.ok((await omar.request('user/profile')).detail);
});

test('settings over a path show in the profile and count at once', async () => {
  const { user_profile: before } = await dana.ask('get_user_profile_info', {
    user_id: known.dana,
  });
  const type = { notification_type: 'follow_alert', enabled: false };
  assert.ok('msg' in (await dana.request('user/alter-notification-settings', type)));
  assert.ok('msg' in (await dana.request('user/toggle-autoplay?autoplay_on=false')));
  const { user_profile } = await dana.ask('get_user_profile_info', { user_id: known.dana });
  const changed = { notify_follow_alert: false, autoplay_on: false };
  // Spreading the earlier profile proves that the two requests changed these two fields and
  // nothing else.
  assert.deepEqual(user_profile, { ...(before as object), ...changed });

  // Clears what dana has been sent so far, so that the list read below holds only the effects of
  // omar's two requests.
  await dana.heard();
  // Unfollowing comes first so that the second request is a new follow. With follow alerts
  // switched off, it must arrive as a plain count update, where omar got a `follow_alert` in the
  // first test.
  for (const follow of [false, true]) {
    await omar.request('user/alter-follow-user', { user_profile_id: known.dana, follow });
  }
  const kinds = (await dana.heard()).map(({ notification_type }) => notification_type);
  assert.deepEqual(kinds, ['follow_count_update', 'follow_count_update']);
});
