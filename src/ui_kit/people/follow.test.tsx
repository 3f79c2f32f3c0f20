import '@/testing/phone';
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import type { ReactElement, ReactNode } from 'react';
import Toast from 'react-native-toast-message';
import { Provider } from 'react-redux';
import { sendAPIRequest } from '@/core/requests/sendAPIRequest';
import { dispatch, store } from '@/core/store';
import { blockUnblockUserWithUserID } from '@/server/commands/blocks';
import { profileSlot } from '@/state/slots';
import { getOtherUserProfile } from '@/state/user/UserActionCreators';
import { watchFollows } from '@/state/user/watchFollows';
import { joinNetwork } from '@/testing/joined';
import { delayResponses, pathsOf, serve } from '@/testing/service';
import { openPageOn } from '@/testing/slots';
import { putSlices, resetStore } from '@/testing/store';
import { FollowButton } from './FollowButton';
import { UserRowFollowButton } from './UserRowFollowButton';
import { useFollow } from './useFollow';

const path = 'v2/user/alter-follow-user';
const wrapper = ({ children }: { children: ReactNode }) => (
  <Provider store={store}>{children}</Provider>
);
const show = (controls: ReactElement) => render(controls, { wrapper });
const buttons = () => screen.getAllByRole('button');
const titles = () => buttons().map(({ props }) => props.accessibilityLabel);
const busy = () => screen.queryAllByRole('button', { busy: true });
const settle = () => act(() => new Promise<void>((resolve) => setTimeout(resolve)));
async function press(place = 0) {
  const button = buttons()[place];
  if (button) await fireEvent.press(button);
  await settle();
}

let socket: Awaited<ReturnType<typeof joinNetwork>>;
beforeEach(async () => {
  resetStore();
  watchFollows();
  socket = await joinNetwork();
});

const answerProfile = (following_status: string) =>
  act(async () =>
    socket.answer('get_user_profiles_for_ids', {
      message_id: 13,
      user_profiles: [{ id: 2, follow_data: { following_status } }],
    }),
  );

const bothRoads = (
  <>
    <FollowButton isPrivate={false} userID={2} />
    <UserRowFollowButton userID={2} />
  </>
);

test.each([
  [{ isPrivate: false }, 'Follow', true, 'Following'],
  [{ isPrivate: true }, 'Follow', true, 'Requested'],
  [{ isPrivate: false, isRequested: true }, 'Follow', true, 'Following'],
  [{ isFollowing: true }, 'Following', false, 'Follow'],
  [{ isFollowing: true, isPrivate: true }, 'Following', false, 'Follow'],
])('%j reads "%s" until the answer, and is sent once', async (person, before, follow, after) => {
  const received = serve({ [path]: {} });
  const answer = delayResponses(path);
  await show(<FollowButton {...person} userID={2} />);
  await press();
  await press();
  expect([titles(), busy().length]).toEqual([[before], 1]);
  answer();
  await settle();
  expect([titles(), busy().length]).toEqual([[after], 0]);
  expect(received.map(({ body }) => body)).toEqual([`{"user_profile_id":2,"follow":${follow}}`]);
});

test.each([
  ['pending', 'Requested'],
  ['following', 'Following'],
])('where privacy is unknown, the profile tells the result: %s', async (status, title) => {
  serve({ [path]: {} });
  await show(<FollowButton userID={2} />);
  await press();
  expect(busy()).toHaveLength(1);
  await answerProfile(status);
  await settle();
  expect([titles(), busy().length]).toEqual([[title], 0]);
});

test('a follow of somebody who has gone private meanwhile is only a request', async () => {
  serve({ [path]: {} });
  await show(<FollowButton isPrivate={false} userID={2} />);
  await press();
  expect([titles(), busy().length]).toEqual([['Following'], 0]);
  await answerProfile('pending');
  expect(titles()).toEqual(['Requested']);
});

test.each([{ isPrivate: true, isRequested: true }, { parentComponentLoading: true }])(
  'with %j a press sends nothing',
  async (person) => {
    const received = serve({});
    await show(<FollowButton {...person} userID={2} />);
    await press();
    expect(received).toEqual([]);
  },
);

test.each(['unreachable', { body: { detail: { user_msg: 'No.' } } }] as const)(
  'a follow that fails says so and goes back (%#)',
  async (failure) => {
    const toast = jest.spyOn(Toast, 'show').mockReset();
    serve({ [path]: failure });
    const { result } = await renderHook(() => useFollow({ userID: 2 }), { wrapper });
    const { fetch } = globalThis;
    const gate = Promise.withResolvers<void>();
    globalThis.fetch = (address, request) => gate.promise.then(() => fetch(address, request));
    await act(async () => result.current.toggle());
    expect(result.current).toMatchObject({ expectedStatus: 'following', status: 'not_following' });
    gate.resolve();
    await settle();
    expect(result.current).toMatchObject({ expectedStatus: 'not_following', isBusy: false });
    expect(toast).toHaveBeenCalledTimes(1);
  },
);

test('both protocols and a block show in every control', async () => {
  serve({ [path]: {} });
  await show(bothRoads);
  await answerProfile('not_following');
  await press(0);
  expect(titles()).toEqual(['Following', 'Following']);

  await press(1);
  await act(async () => socket.answer('unfollow_user_with_id'));
  expect(titles()).toEqual(['Follow', 'Follow']);

  await press(1);
  await act(async () => socket.answer('follow_users_with_ids', { new_following_user_ids: [2] }));
  // A button that mounts later, from a stale record.
  await show(<FollowButton isFollowing={false} userID={2} />);
  expect(titles()).toEqual(['Following']);

  blockUnblockUserWithUserID(2);
  await act(async () => socket.answer('block_user_with_user_id', { success: true }));
  expect(titles()).toEqual(['Follow']);
});

test('a response requested before a follow loses against it, and a later one wins', async () => {
  const posts = [{ user_details: { user_id: 2, is_following: false } }];
  serve({ [path]: {}, 'v2/posts': { body: posts } });
  const answer = delayResponses('v2/posts');
  await show(bothRoads);
  const late = sendAPIRequest('posts');
  await settle();
  await press(0);
  answer();
  await act(() => late);
  await answerProfile('not_following');
  expect(titles()).toEqual(['Following', 'Following']);

  await act(() => sendAPIRequest('posts'));
  expect(titles()).toEqual(['Follow', 'Follow']);
});

test('a request that is accepted shows without a touch', async () => {
  await show(bothRoads);
  await answerProfile('pending');
  expect(titles()).toEqual(['Requested', 'Requested']);
  socket.sent.length = 0;
  socket.receive({ message_id: 26, notification_type: 'follow_count_update' });
  await answerProfile('following');
  expect(titles()).toEqual(['Following', 'Following']);
});

test('a follow loads an open profile again, once', async () => {
  let is_following = false;
  const profile = 'v2/user/profile';
  const received = serve({ [path]: {}, [profile]: () => ({ body: { user_id: 2, is_following } }) });
  openPageOn(profileSlot, 2);
  await dispatch(getOtherUserProfile(2));
  await show(<FollowButton userID={2} />);
  is_following = true;
  await press();
  expect(pathsOf(received)).toEqual([profile, path, profile]);
});

test('an accepted request loads an open profile again, and a block asks for nothing', async () => {
  const profile = 'v2/user/profile';
  const received = serve({ [profile]: { body: { user_id: 2 } } });
  openPageOn(profileSlot, 2);
  await dispatch(getOtherUserProfile(2));
  await show(<UserRowFollowButton userID={2} />);
  await answerProfile('pending');
  socket.sent.length = 0;
  socket.receive({ message_id: 26, notification_type: 'follow_count_update' });
  await answerProfile('following');
  await settle();
  expect(pathsOf(received)).toEqual([profile, profile]);

  blockUnblockUserWithUserID(2);
  await act(async () => socket.answer('block_user_with_user_id', { success: true }));
  await settle();
  expect(pathsOf(received)).toEqual([profile, profile]);
});

test('nobody is offered to follow themselves', async () => {
  putSlices({ userProfileData: { id: 2 } });
  await show(
    <>
      <FollowButton userID={2} />
      <FollowButton isFollowing userID={3} />
    </>,
  );
  expect(titles()).toEqual(['Following']);
});
