import '@/testing/phone';
import { waitFor } from '@testing-library/react-native';
import { followStatuses } from '@/core/constants/server';
import { dispatch, getState } from '@/core/store';
import type { FollowStatus } from '@/server/caches/entityRecords';
import { phone } from '@/testing/phone';
import { delayResponses, serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { putSlices } from '@/testing/store';
import { changeFollow, handelFollowUser } from './changeFollow';
import * as people from './UserActionCreators';
import { watchFollows } from './watchFollows';

const slice = () => getState().user;
const refused = { body: { detail: { user_msg: 'No.' } } };

withSignedInUser();
beforeEach(watchFollows);

const load = (ownProfile: object) =>
  putSlices({ user: { ...slice(), userProfileData: { user_id: 7, ...ownProfile } } });

test('the first request for the own profile doesn’t fail because a second has left', async () => {
  serve({ 'v2/user/profile': { body: { user_id: 7 } } });
  const replies = [dispatch(people.getUserProfileData()), dispatch(people.getUserProfileData())];
  expect(await Promise.all(replies)).toMatchObject([{ ok: true }, { ok: true }]);
});

test('a phone number may arrive as a number', async () => {
  serve({ 'v2/user/profile': { body: { user_id: 7, phone_number: 447700900123 } } });
  await dispatch(people.getUserProfileData());
  expect(slice().userProfileData.phone_number).toBe('447700900123');
});

test('what goes out, with the profile read again after a change', async () => {
  const received = serve({ 'v2/user/edit': {}, 'v2/user/add-tip-jar': {} });
  const requests = [
    handelFollowUser(8, followStatuses.following),
    people.getUserProfileData(),
    people.getOtherUserProfile(8),
    people.getUserDetailsMultiple([8, 9]),
    people.editUserProfile({ bio: 'Hello' }),
    people.changeProfileImage({ profile_image_url: 'a.png' }),
    people.addTipJar({ service_type: 'Venmo', url: '@dana' }),
    people.deleteTipJar('Buy me a coffee & cake'),
    people.updateEmailAddress('a@b.example'),
  ];
  for (const request of requests) await dispatch(request);
  expect(received.map(({ path, body }) => `${path} ${body ?? ''}`)).toEqual([
    'v2/user/alter-follow-user {"user_profile_id":8,"follow":true}',
    'v2/user/profile ',
    'v2/user/profile?user_id=8 ',
    'v2/user/details-multiple {"user_ids":[8,9]}',
    'v2/user/edit {"bio":"Hello"}',
    'v2/user/profile ',
    'v2/user/edit {"profile_image_url":"a.png"}',
    'v2/user/add-tip-jar {"service_type":"Venmo","url":"@dana"}',
    'v2/user/profile ',
    'v2/user/remove-tip-jar?service=Buy%20me%20a%20coffee%20%26%20cake ',
    'v2/user/edit-my-email {"new_email":"a@b.example"}',
  ]);
});

describe('a follow', () => {
  const sent = (status: FollowStatus) => dispatch(handelFollowUser(8, status));
  const status = () => slice().follows.get(8)?.status;

  test('is known once the server has accepted it, also if its undoing fails', async () => {
    const answers = [refused, 'unreachable', {}, refused, {}] as const;
    let next = 0;
    serve({ 'v2/user/alter-follow-user': () => answers[next++] ?? 'silent' });
    const { following, notFollowing, pending } = followStatuses;
    const results: unknown[] = [];
    for (const wanted of [following, following, pending, notFollowing, notFollowing]) {
      const { ok } = await sent(wanted);
      results.push([ok, status()]);
    }
    expect(results).toEqual([
      [false, undefined],
      [false, undefined],
      [true, 'pending'],
      [false, 'pending'],
      [true, 'not_following'],
    ]);
  });

  test('that is undone before its response goes out in turn, and ends undone', async () => {
    const received = serve({ 'v2/user/alter-follow-user': {} });
    const respond = delayResponses('alter-follow-user');
    const sent = () => received.map(({ body }) => JSON.parse(String(body)));
    changeFollow(8, followStatuses.following);
    changeFollow(9, followStatuses.following);
    changeFollow(8, followStatuses.notFollowing);
    await waitFor(() => expect(sent()).toHaveLength(2));
    expect(slice().pendingFollows.get(8)?.status).toBe(followStatuses.notFollowing);

    respond();
    await waitFor(() => expect(slice().pendingFollows.get(8)).toBeUndefined());
    expect(sent()).toEqual([
      { user_profile_id: 8, follow: true },
      { user_profile_id: 9, follow: true },
      { user_profile_id: 8, follow: false },
    ]);
    expect(slice().follows.get(8)?.status).toBe(followStatuses.notFollowing);
  });
});

test.each([
  ['refused', refused],
  ['offline', 'offline'],
] as const)('what shows at once in the own profile goes back: %s', async (_, answer) => {
  const jars = ['Patreon', 'Venmo', 'Paypal'].map((service_type) => ({ service_type }));
  load({ user_image: 'old.png', tip_jars: jars });
  phone.isOnline = answer !== 'offline';
  if (answer === 'offline') serve({});
  else serve({ 'v2/user/edit': answer, 'v2/user/remove-tip-jar': answer });

  const requests = [
    dispatch(people.changeProfileImage({ profile_image_url: 'https://a.example/new.png' })),
    dispatch(people.deleteTipJar('Patreon')),
    dispatch(people.deleteTipJar('Venmo')),
  ];
  expect(slice().userProfileData).toMatchObject({
    user_image: 'https://a.example/new.png',
    tip_jars: [{ service_type: 'Paypal' }],
  });
  await Promise.all(requests);
  expect(slice().userProfileData).toEqual({
    user_id: 7,
    user_image: 'old.png',
    tip_jars: [{ service_type: 'Patreon' }, { service_type: 'Venmo' }, { service_type: 'Paypal' }],
  });
});

test('edits don’t make a profile that hasn’t been loaded look as if it had', async () => {
  serve({ 'v2/user/edit': {} });
  await dispatch(people.changeProfileImage({ profile_image_url: 'new.png' }));
  await dispatch(people.deleteTipJar('Venmo'));
  dispatch(people.deleteClaimedPodcast(3));
  expect(slice().userProfileData).toEqual({});
});

test('a saved profile is already reloading when the editor’s callback runs', async () => {
  serve({ 'v2/user/edit': {}, 'v2/user/profile': { body: { user_id: 7, user_bio: 'Hello' } } });
  const done = jest.fn(() => expect(slice().userProfileDataLoading).toBe(true));
  await dispatch(people.editUserProfile({ bio: 'Hello' }, done));
  expect(done).toHaveBeenCalled();
  await new Promise(setImmediate);
  expect(slice()).toMatchObject({
    userProfileData: { user_bio: 'Hello' },
    userProfileDataLoading: false,
  });
});

test('answers for a page that has been left are dropped', async () => {
  const answers = [{ body: { user_id: 8 } }, 'unreachable'] as const;
  let next = 0;
  serve({
    'v2/user/profile': () => answers[next++] ?? 'silent',
    'v2/user/details-multiple': { body: [{ user_id: 8 }] },
  });
  const details = dispatch(people.getUserDetailsMultiple([8]));
  dispatch(people.clearMultipleUserDetails());
  await Promise.all([
    details,
    dispatch(people.getOtherUserProfile(8)),
    dispatch(people.getOtherUserProfile(9)),
  ]);
  expect(slice()).toMatchObject({
    currentOtherUserID: null,
    loadingOtherUserData: false,
    userDetailsMultiple: [],
    loadingUserDetailsMultiple: false,
  });
});
