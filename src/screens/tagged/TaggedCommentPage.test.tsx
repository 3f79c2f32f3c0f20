import '@/testing/phone';
import { act, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { store } from '@/core/store';
import { getCommentIDsForFeedItem } from '@/server/commands/comments';
import { disconnectWebsocket } from '@/server/socket/connection';
import type { ServerMessage } from '@/server/socket/messages';
import { joinNetwork } from '@/testing/joined';
import { latestSocket } from '@/testing/socket';
import { resetStore } from '@/testing/store';
import { TaggedCommentPage } from './TaggedCommentPage';

const answer = (command: string, message: ServerMessage) =>
  act(async () => latestSocket().answer(command, message));
const answerComments = (feed_comments: object[]) =>
  answer('get_comments_for_ids', { message_id: 19, feed_comments });

afterEach(() => act(async () => disconnectWebsocket()));

test('a comment is shown no longer once its post has been seen without it', async () => {
  resetStore();
  await joinNetwork();
  await render(
    <Provider store={store}>
      <TaggedCommentPage navigation={{} as never} route={{ params: { commentID: 1 } } as never} />
    </Provider>,
  );
  await answerComments([{ id: 1, feed_item: 5, comment: 'Lovely' }]);

  const seeWithoutComments = (postID: number) => {
    getCommentIDsForFeedItem(postID);
    return answer('get_comment_ids_for_feed_item', { comment_ids: [], last_page: true });
  };
  await seeWithoutComments(6);
  expect(screen.getByText('Lovely')).toBeVisible();
  await seeWithoutComments(5);
  await answerComments([]);
  expect(screen.getByText('It may have been removed.')).toBeVisible();
});
