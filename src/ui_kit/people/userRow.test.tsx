import '@/testing/phone';
import { StackActions } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps, ReactNode } from 'react';
import { Provider } from 'react-redux';
import { store } from '@/core/store';
import { putRecords } from '@/server/caches/entityCaches';
import type { FollowStatus } from '@/server/caches/entityRecords';
import type { ServerMessage } from '@/server/socket/messages';
import { joinNetwork } from '@/testing/joined';
import { resetStore } from '@/testing/store';
import { images } from '../images/images';
import { UserListItem } from './UserListItem';

type RowProps = ComponentProps<typeof UserListItem>;

const omar = { userID: 2, username: ' Omar Reyes ', userItemCCType: 'button' } as const;
const show = (rows: ReactNode) => render(<Provider store={store}>{rows}</Provider>);
const button = (name: string) => screen.getByRole('button', { name });
type Drawn = (typeof screen.container.children)[number];
const textOf = (node: Drawn): string =>
  typeof node === 'string' ? node : node.children.map(textOf).join('');
const texts = () =>
  screen.container
    .queryAll(({ type, parent }) => type === 'Text' && parent?.type !== 'Text')
    .map(textOf);

let socket: Awaited<ReturnType<typeof joinNetwork>>;
beforeEach(async () => {
  resetStore();
  socket = await joinNetwork();
});

const know = (following_status: FollowStatus) =>
  putRecords('userProfileDataCache', [
    { id: 2, apiConnectionCount: 1, follow_data: { following_status } },
  ]);
const answer = (command: string, message: ServerMessage) =>
  act(async () => socket.answer(command, message));
const follow = 'follow_users_with_ids';
const unfollow = 'unfollow_user_with_id';

test.each<[FollowStatus, string, string, ServerMessage, string]>([
  ['not_following', 'Follow', follow, { new_following_user_ids: [2] }, 'Following'],
  ['not_following', 'Follow', follow, { new_notifying_user_ids: [2] }, 'Requested'],
  ['not_following', 'Follow', follow, { success: false }, 'Follow'],
  ['following', 'Following', unfollow, {}, 'Follow'],
  ['pending', 'Requested', unfollow, {}, 'Follow'],
  ['pending', 'Requested', unfollow, { message_id: 0 }, 'Requested'],
])('%s: "%s" sends "%s"; after %j it is "%s"', async (status, title, command, message, next) => {
  know(status);
  const updated = jest.fn();
  await show(<UserListItem {...omar} updateFollowingUsers={updated} />);
  await fireEvent.press(button(title));
  expect(screen.queryByText(title)).toBeNull();
  expect(screen.getByRole('button', { busy: true })).toBeTruthy();

  await answer(command, message);
  expect(screen.getByText(next)).toBeTruthy();
  expect(updated).toHaveBeenCalledTimes(next === title ? 0 : 1);
});

test.each([
  ['a lost connection', () => socket.drop()],
  ['a server that says nothing', () => jest.advanceTimersByTime(15_000)],
])('%s ends the waiting', async (_, simulate) => {
  jest.useFakeTimers();
  know('not_following');
  await show(<UserListItem {...omar} />);
  await fireEvent.press(button('Follow'));
  expect(screen.queryByText('Follow')).toBeNull();
  await act(async () => simulate());
  expect(screen.getByText('Follow')).toBeTruthy();
  jest.useRealTimers();
});

test('people whom the app has not met yet are asked for, all of them at once', async () => {
  await show([2, 3, 7].map((userID) => <UserListItem {...omar} key={userID} userID={userID} />));
  // The third row is the user's own.
  expect(screen.getAllByText('Loading...')).toHaveLength(2);
  expect(socket.sent).toMatchObject([{ command: 'get_user_profiles_for_ids', id_array: [2, 3] }]);
  for (const row of screen.getAllByRole('button', { name: 'Loading...' })) {
    await fireEvent.press(row);
  }
  expect(socket.sent).toHaveLength(1);

  const user_profiles = [{ id: 2, follow_data: { following_status: 'following' } }];
  await answer('get_user_profiles_for_ids', { message_id: 13, user_profiles });
  expect(screen.getByText('Following')).toBeTruthy();
});

const bio = 'Night trains';
test.each<[Partial<RowProps>, string[]]>([
  [{ shortBio: bio }, ['Omar Reyes', bio]],
  [{ shortBio: '' }, ['Omar Reyes']],
  [{ searchView: true, shortBio: bio, userHandle: ' omar ' }, ['Omar Reyes', '@omar']],
  [{ shortBio: 'omar', userItemCCType: 'select' }, ['Omar Reyes', '@omar']],
  [{ shortBio: '', userItemCCType: 'select' }, ['Omar Reyes']],
  [
    { shortBio: bio, userHandle: ' omar ', userItemCCType: 'description' },
    ['Omar Reyes\u2066@omar\u2069', bio],
  ],
])('a row with %j reads %j', async (props, lines) => {
  await show(<UserListItem {...omar} userID={7} {...props} />);
  expect(texts()).toEqual(lines);
});

test('a row’s control reports which person was pressed', async () => {
  const pressed = jest.fn();
  const row = { ...omar, userButtonPressed: pressed };
  await show(<UserListItem {...row} userItemCCType="prompt" />);
  await fireEvent.press(button('Confirm'));
  await fireEvent.press(button('Delete'));

  await show(<UserListItem {...row} buttonIsActiveState userItemCCType="select" />);
  await fireEvent.press(screen.getByRole('checkbox', { name: 'Omar Reyes', checked: true }));

  await show(<UserListItem {...row} buttonType="BLOCK" userButtonTitle="Unblock" />);
  await fireEvent.press(button('Unblock'));
  expect(pressed.mock.calls).toEqual([[2, true], [2, false], [2], [2]]);
});

test('the picture and the name open the profile', async () => {
  jest.useFakeTimers();
  const navigation = { dispatch: jest.fn() };
  await show(<UserListItem {...omar} navigation={navigation} profileImage={null} />);
  const [picture] = screen.container.queryAll(({ props }) => 'source' in props);
  expect(picture?.props.source).toBe(images['final-images/default-profile-image.png']);

  for (const name of ['Profile picture', 'Omar Reyes']) {
    await fireEvent.press(button(name));
    jest.runAllTimers();
  }
  const opened = StackActions.push('UserProfilePage', { userID: 2 });
  expect(navigation.dispatch.mock.calls).toEqual([[opened], [opened]]);
  jest.useRealTimers();
});
