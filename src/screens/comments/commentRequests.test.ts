import '@/testing/phone';
import { waitFor } from '@testing-library/react-native';
import { disconnectWebsocket } from '@/server/socket/connection';
import { joinNetwork } from '@/testing/joined';
import { resetStore } from '@/testing/store';
import { postComment } from './commentRequests';

const omar = { 0: { userID: 2, username: 'omar' } };
const ezra = { 0: { userID: 3, username: 'ezra' } };

beforeEach(resetStore);

test.each([
  ['the reply', 11, { parent_comment: 1, tagged_user_data: omar }, true],
  ['one to somebody else', 12, { parent_comment: 1, tagged_user_data: ezra }, false],
  ['one in another thread', 13, { parent_comment: 4, tagged_user_data: omar }, false],
])('a reply without a response, if the post has %s', async (_, postID, found, isSent) => {
  await joinNetwork();
  const outcome = postComment(postID, 1, { commentText: ' thanks', taggedUsers: { 0: 2 } });
  disconnectWebsocket();
  const socket = await joinNetwork({ keepsSent: true });
  await waitFor(() => expect(socket.commands()).toContain('get_comment_ids_for_feed_item'));
  socket.answer('get_comment_ids_for_feed_item', { comment_ids: [9], last_page: true });
  await waitFor(() => expect(socket.commands()).toContain('get_comments_for_ids'));

  const created_date = new Date().toISOString();
  const comment = { id: 9, user_data: { id: 7 }, comment: 'thanks', created_date, ...found };
  socket.answer('get_comments_for_ids', { message_id: 19, feed_comments: [comment] });
  expect((await outcome).ok).toBe(isSent);
});

test('a comment that has waited for a connection in vain isn’t looked for', async () => {
  await joinNetwork();
  disconnectWebsocket();
  jest.useFakeTimers({ doNotFake: ['performance'] });
  const ended = jest.fn();
  postComment(14, null, { commentText: 'Hello', taggedUsers: {} }).then(ended);
  await jest.advanceTimersByTimeAsync(20_000);
  expect(ended).toHaveBeenCalledWith({ ok: false, isUnsent: true });
  jest.useRealTimers();
});
