/*
 * Runs the comment page against the real store and a fake socket, and checks when a comment stops
 * being shown. Each test plays the server by answering the commands that the page sends, in order.
 * The store is reset and the network joined before each test, and the socket is closed afterwards,
 * so no record or connection carries over.
 */
import '@/testing/phone';
import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { store } from '@/core/store';
import { putRecords } from '@/server/caches/entityCaches';
import { getCommentIDsForFeedItem } from '@/server/commands/comments';
import { disconnectWebsocket } from '@/server/socket/connection';
import type { ServerMessage } from '@/server/socket/messages';
import { joinNetwork } from '@/testing/joined';
import { latestSocket } from '@/testing/socket';
import { resetStore } from '@/testing/store';
import { TaggedCommentPage } from './TaggedCommentPage';

/**
 * The async `act` lets the state updates caused by the answer finish before the next expectation
 * runs.
 */
const answer = (command: string, message: ServerMessage) =>
  act(async () => latestSocket().answer(command, message));
const answerComments = (feed_comments: object[]) =>
  answer('get_comments_for_ids', { message_id: 19, feed_comments });

/**
 * The ID matches the `commentID` in the route, and `feed_item` ties the comment to post 5, which
 * the last test depends on.
 */
const comment = { id: 1, feed_item: 5, comment: 'Lovely' };

const openPage = () =>
  render(
    <Provider store={store}>
      <TaggedCommentPage navigation={{} as never} route={{ params: { commentID: 1 } } as never} />
    </Provider>,
  );

beforeEach(async () => {
  resetStore();
  await joinNetwork();
});
afterEach(() => act(async () => disconnectWebsocket()));

// The saved copy is visible before any answer arrives. Two empty answers follow, and only then is
// the failure text expected.
test('a saved comment is shown no longer once the server withholds it', async () => {
  putRecords('commentsDataCache', [comment]);
  await openPage();
  expect(screen.getByText('Lovely')).toBeVisible();
  await answerComments([]);
  await answerComments([]);
  expect(screen.getByText('It may have been removed.')).toBeVisible();
});

test('a comment is shown no longer once its post has been seen without it', async () => {
  await openPage();
  await answerComments([comment]);

  // The request has to go out before it can be answered. The reply says that the post has no
  // comments and that this is the last page, so the list is complete.
  const seeWithoutComments = (postID: number) => {
    getCommentIDsForFeedItem(postID);
    return answer('get_comment_ids_for_feed_item', { comment_ids: [], last_page: true });
  };
  // Post 6 is not the comment's post, so its empty list proves nothing about the comment. Post 5
  // is, so its empty list drops the comment, and the page's next request is answered with nothing
  // as well.
  await seeWithoutComments(6);
  expect(screen.getByText('Lovely')).toBeVisible();
  await seeWithoutComments(5);
  await answerComments([]);
  expect(screen.getByText('It may have been removed.')).toBeVisible();
});
