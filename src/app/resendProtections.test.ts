import '@/testing/phone';
import Toast from 'react-native-toast-message';
import { dispatch, getState } from '@/core/store';
import { setHiddenFromFeed } from '@/player/ratingAndVisibility';
import type { Protection } from '@/server/caches/records';
import { logOutAndGotoLoginScreen } from '@/server/rest/signOut';
import { setFeedItemPrivacy } from '@/state/feed/FeedActionCreators';
import { changeGroupVisibility } from '@/state/groups/GroupsActionCreators';
import { joinNetwork } from '@/testing/joined';
import { phone } from '@/testing/phone';
import { refusal, serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { putSlices, resetStore, signIn } from '@/testing/store';
import { resendProtections } from './resendProtections';

withSignedInUser();

const privacyPath = 'v2/feed/set-feed-item-privacy';
const groupPath = 'v2/groups/change-group-visibility';
const postPath = 'v2/feed/create-feed-item';

test('what was hidden just before the app was closed is sent after the restart, once', async () => {
  serve({ [privacyPath]: 'silent', [groupPath]: 'silent', [postPath]: 'silent' });
  dispatch(setFeedItemPrivacy(12, true));
  dispatch(setFeedItemPrivacy(13, true));
  dispatch(setFeedItemPrivacy(13, false));
  dispatch(changeGroupVisibility({ group_id: 6, is_private: true }));
  setHiddenFromFeed(101, true);
  const unsentProtections = structuredClone(getState().unsentProtections);
  await new Promise(setImmediate);

  resetStore();
  signIn();
  putSlices({ unsentProtections });
  const received = serve({ [privacyPath]: {}, [groupPath]: {}, [postPath]: {} });
  for (const _connection of [1, 2]) {
    resendProtections();
    await new Promise((resolve) => setTimeout(resolve, 50));
  }
  expect(received.map(({ body }) => JSON.parse(String(body)))).toEqual([
    { feed_item_id: 12, is_private: true },
    { group_id: 6, is_private: true },
    expect.objectContaining({ linked_entity_id: 101, is_hidden: true }),
  ]);
});

test('what is sent again stays saved until the server has answered', async () => {
  const unsentProtections: Protection[] = [
    { kind: 'person', id: 2 },
    { kind: 'account', id: 7 },
    { kind: 'playlist', id: 5 },
  ];
  putSlices({ unsentProtections });
  const lost = await joinNetwork();
  resendProtections();
  lost.drop();
  await new Promise(setImmediate);
  expect(getState().unsentProtections).toEqual(expect.arrayContaining(unsentProtections));

  const socket = await joinNetwork();
  resendProtections();
  socket.answer('block_user_with_user_id', { success: true });
  socket.answer('update_user_profile', { success: false });
  socket.answer('update_playlist', { success: true });
  await new Promise(setImmediate);
  expect(getState().unsentProtections).toEqual([]);
});

test.each([
  ['is out of order', { status: 500 }, ['account', 'group', 'post', 'posts about episode'], []],
  [
    'refuses',
    refusal,
    ['account'],
    ['Something that you made private could not be saved. Please check it.'],
  ],
])('if the server %s, the user hears only of what is given up', async (_, answer, left, alerts) => {
  const toast = jest.spyOn(Toast, 'show');
  const socket = await joinNetwork();
  putSlices({
    unsentProtections: [
      { kind: 'post', id: 12 },
      { kind: 'posts about episode', id: 101 },
      { kind: 'group', id: 6 },
      { kind: 'account', id: 7 },
    ],
  });
  serve({ [privacyPath]: answer, [groupPath]: answer, [postPath]: answer });
  resendProtections();
  socket.drop();
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(
    getState()
      .unsentProtections.map(({ kind }) => kind)
      .sort(),
  ).toEqual(left);
  expect(toast).not.toHaveBeenCalled();
  expect(phone.alerts).toEqual(alerts);
});

test('a sign-out that comes too early says so', async () => {
  jest.useFakeTimers();
  serve({ [privacyPath]: 'silent' });
  dispatch(setFeedItemPrivacy(12, true));
  const signOut = logOutAndGotoLoginScreen();
  await jest.advanceTimersByTimeAsync(10_000);
  await signOut;
  expect(phone.alerts).toEqual([
    'Something that you made private could not be saved before you logged out. Please check it when you log in again.',
  ]);
  expect(getState().unsentProtections).toEqual([]);
  jest.useRealTimers();
});
