import '@/testing/phone';
import {
  createNavigationContainerRef,
  NavigationContainer,
  type ParamListBase,
  StackActions,
} from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen, userEvent } from '@testing-library/react-native';
import Toast from 'react-native-toast-message';
import { Provider } from 'react-redux';
import { showAlert } from '@/core/dialogs/alerts';
import { ModalHost } from '@/core/dialogs/ModalHost';
import type { Comments } from '@/core/navigation/params';
import { store } from '@/core/store';
import { deleteUserLoginInfo } from '@/server/LocalDataManager';
import { disconnectWebsocket } from '@/server/socket/connection';
import type { ServerMessage } from '@/server/socket/messages';
import { joinNetwork } from '@/testing/joined';
import { latestSocket } from '@/testing/socket';
import { resetStore, watchActions } from '@/testing/store';
import { CommentBody } from './CommentBody';
import { enableLoadData } from './commentRequests';
import { UserCommentsPage } from './UserCommentsPage';

jest.mock('@/core/dialogs/alerts');
jest.mock('./CommentBody', () => {
  const actual = jest.requireActual('./CommentBody');
  return { ...actual, CommentBody: jest.fn(actual.CommentBody) };
});

const Stack = createNativeStackNavigator();
const navigation = createNavigationContainerRef<ParamListBase>();
const Nothing = () => null;

const push = (feedItem: Comments['feedItem'], replyCommentID?: number) =>
  act(async () => navigation.dispatch(StackActions.push('Comments', { feedItem, replyCommentID })));
const back = () => act(async () => navigation.goBack());
const answer = (command: string, message: ServerMessage) =>
  act(async () => latestSocket().answer(command, message));
const sent = (name: string) => latestSocket().sent.filter(({ command }) => command === name);
const answerIDs = (comment_ids: number[]) =>
  answer('get_comment_ids_for_feed_item', { comment_ids, last_page: true });

/** A comment by the user with this id. The signed-in user's id is 7. */
const by = (id: number, following_status?: string) => ({
  id: 1,
  feed_item: 5,
  parent_comment: 1,
  comment: 'Lovely',
  user_data: { id, username: 'ann', follow_data: { following_status } },
});

async function openWith(comment: { id: number }, postAuthorID = 3) {
  await push({ id: 5, user_data: { id: postAuthorID }, comment_data: { comment_count: 4 } });
  await answerIDs([comment.id]);
  await answer('get_comments_for_ids', { message_id: 19, feed_comments: [comment] });
}

async function choose(entry: string) {
  await fireEvent.press(screen.getByRole('button', { name: 'Options' }));
  await fireEvent.press(await screen.findByText(entry));
}

beforeEach(async () => {
  jest.clearAllMocks();
  resetStore();
  await joinNetwork();
  await render(
    <Provider store={store}>
      <ModalHost>
        <NavigationContainer ref={navigation}>
          <Stack.Navigator>
            <Stack.Screen component={Nothing} name="Feed" />
            <Stack.Screen component={UserCommentsPage as never} name="Comments" />
          </Stack.Navigator>
        </NavigationContainer>
      </ModalHost>
    </Provider>,
  );
});
afterEach(() => act(async () => disconnectWebsocket()));

test('a key in the box draws no comment again, and blanks alone are not sent', async () => {
  await openWith(by(2));
  expect(CommentBody).toHaveBeenCalled();
  jest.mocked(CommentBody).mockClear();

  const box = screen.getByPlaceholderText('Add a Comment...');
  for (const text of ['H', 'Hi', ' \n ']) await fireEvent.changeText(box, text);
  await fireEvent.press(screen.getByRole('button', { name: 'Post' }));
  expect(CommentBody).not.toHaveBeenCalled();
  expect(sent('add_comment_for_feed_item')).toEqual([]);
});

describe('a comment that is not posted', () => {
  const box = () => screen.getByPlaceholderText('Add a Comment...');
  const fail = () => answer('add_comment_for_feed_item', { message_id: 0 });

  beforeEach(async () => {
    await openWith(by(2));
    await fireEvent.changeText(box(), 'Mine');
    await fireEvent.press(screen.getByRole('button', { name: 'Post' }));
    await back();
  });

  test('waits for its own post, also through a reply, until it is posted', async () => {
    await fail();
    await push({ id: 6 });
    expect(box()).not.toHaveTextContent(/Mine/);
    await back();

    await push({ id: 5 }, 1);
    expect(box()).toHaveTextContent('Mine @ann');
    await fireEvent.changeText(box(), 'Mine, edited');
    await back();
    await push({ id: 5 });
    expect(box()).toHaveTextContent('Mine, edited');

    await fireEvent.press(screen.getByRole('button', { name: 'Post' }));
    await back();
    await answer('add_comment_for_feed_item', { comment_count: 5 });
    await push({ id: 5 });
    expect(box()).not.toHaveTextContent(/Mine/);
  });

  test('joins what was typed on a page that was reopened before the failure', async () => {
    await push({ id: 5 });
    await fireEvent.changeText(box(), 'and more');
    await fail();
    expect(box()).toHaveTextContent('Mine and more');
  });

  test.each([
    ['before', fail],
    ['because of', async () => {}],
  ])('is gone when it failed %s a sign-out', async (_, beforeSignOut) => {
    await beforeSignOut();
    await act(async () => deleteUserLoginInfo());
    await act(() => joinNetwork());
    await push({ id: 5 });
    expect(box()).not.toHaveTextContent(/Mine/);
  });
});

test('the server tracks the post of the page in front, which loads again when it is back', async () => {
  const tracked = () => sent('set_tracking_comments_feed_id').at(-1)?.item_id;
  await push({ id: 5 });
  await answerIDs([]);
  await push({ id: 6 });
  expect(tracked()).toBe(6);
  await back();
  expect(tracked()).toBe(5);
  await back();
  expect(tracked()).toBeNull();
  expect(sent('get_comment_ids_for_feed_item').map(({ item_id }) => item_id)).toEqual([5, 6, 5]);
});

test('page and feeds count what the server has told, down to the last comment', async () => {
  const actions = watchActions();
  const counts = () =>
    actions.flatMap(({ type, payload }) =>
      type === 'UPDATE_NUM_OF_COMMENTS_IN_LIST' ? [payload] : [],
    );
  await push({ id: 5, comment_data: { comment_count: 4 } });
  expect(screen.getByRole('heading', { name: '4 comments' })).toBeVisible();
  await back();
  expect(counts()).toEqual([]);

  await openWith(by(7));
  expect(screen.getByRole('heading', { name: '1 comment' })).toBeVisible();
  await choose('Delete');
  await answer('delete_comment_with_id', {});
  await answerIDs([]);
  expect(screen.getByRole('heading', { name: 'Comments' })).toBeVisible();
  expect(screen.getByText('No comments so far')).toBeVisible();
  expect(counts().at(-1)).toEqual({ feedItemID: 5, numOfComments: 0 });
});

test.each([
  ['without an error if it was deleted elsewhere', [], 0],
  ['with an error if it is still there', [1], 1],
])('a refused deletion of a comment ends %s', async (_, left, errors) => {
  const toast = jest.spyOn(Toast, 'show').mockReset();
  await openWith(by(7));
  await choose('Delete');
  await answer('delete_comment_with_id', { success: false });
  await answerIDs(left);
  expect(toast).toHaveBeenCalledTimes(errors);
});

test('a reply whose thread is deleted while it is written begins a thread of its own', async () => {
  await openWith(by(7));
  await fireEvent.press(screen.getByRole('button', { name: 'Reply' }));
  await choose('Delete');
  await answer('delete_comment_with_id', {});
  await answerIDs([]);
  await userEvent.press(screen.getByRole('button', { name: 'Post' }));
  expect(sent('add_comment_for_feed_item')).toMatchObject([{ item_id: 5, comment_id: null }]);
});

test('comments that come faster than the responses are shown, and caught up with afterwards', async () => {
  const hearOfAComment = () => act(async () => enableLoadData(true));
  await push({ id: 5 });
  await hearOfAComment();
  await hearOfAComment();
  await answerIDs([1]);
  await hearOfAComment();
  await answer('get_comments_for_ids', { message_id: 19, feed_comments: [by(2)] });
  expect(screen.getByText(/Lovely/)).toBeVisible();
  expect(sent('get_comment_ids_for_feed_item')).toHaveLength(2);
});

test('a response without any field leaves the comments as they were', async () => {
  await openWith(by(2));
  await act(async () => enableLoadData(true));
  await answer('get_comment_ids_for_feed_item', {});
  expect(screen.getByText(/Lovely/)).toBeVisible();
  expect(screen.getByText('The comments could not be loaded.')).toBeVisible();
});

test('comments that the server refuses go, and are not blamed on the connection', async () => {
  await openWith(by(2));
  await back();
  await push({ id: 5, comment_ids: [1] });
  expect(screen.getByText(/Lovely/)).toBeVisible();
  await answer('get_comment_ids_for_feed_item', { success: false });
  expect(screen.getByText('The post may have been removed.')).toBeVisible();
  expect(screen.queryByText(/Lovely/)).toBeNull();
});

test.each([
  ['Delete', 'not_following', 7, { command: 'delete_comment_with_id', item_id: 1 }],
  ['Unfollow', 'following', 3, { command: 'unfollow_user_with_id', user_id: 2 }],
  ['Cancel follow request', 'pending', 3, { command: 'unfollow_user_with_id', user_id: 2 }],
])('the menu offers "%s" with the status %s on a post of %i', async (entry, status, of, sends) => {
  await openWith(by(2, status), of);
  await choose(entry);
  expect(latestSocket().sent.at(-1)).toMatchObject(sends);
});

test('following somebody private says that they have been asked', async () => {
  await openWith(by(2));
  await choose('Follow');
  await answer('follow_users_with_ids', { new_notifying_user_ids: [2] });
  expect(showAlert).toHaveBeenCalledWith('Follow request sent!');
});
