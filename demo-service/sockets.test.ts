/*
 * Checks joining and request ids over real websockets, against one service that is started before
 * the tests.
 */
import assert from 'node:assert/strict';
import { once } from 'node:events';
import { after, before, test } from 'node:test';
import { startForTests } from './testing.ts';
import { known } from './world/people.ts';

let service: Awaited<ReturnType<typeof startForTests>>;
before(async () => {
  service = await startForTests();
});
after(() => service.close());

test('joins, and refuses what must not join', async () => {
  const [dana, sam] = [await service.signIn('dana'), await service.signIn('sam')];
  const accepted = { message_id: 1, api_supported: true, user_deactivated: false };
  const refused = { message_id: 0, error_code: -1 };
  // Only the first case may go on: an old API and a suspended person also get a message id of 1,
  // but their later commands must fail.
  const cases = [
    { person: known.dana, token: dana, api: 20, answer: accepted },
    { person: known.omar, token: dana, api: 20, answer: refused },
    { person: known.dana, token: 'dead', api: 20, answer: refused },
    { person: known.dana, token: dana, api: 19, answer: { ...accepted, api_supported: false } },
    { person: known.sam, token: sam, api: 20, answer: { ...accepted, user_deactivated: true } },
  ];
  for (const { person, token, api, answer } of cases) {
    const { ask, join, socket } = await service.openSocket();
    assert.deepEqual(await join(person, token, api), answer);
    const { success } = await ask({ command: 'reset_badge_count' });
    // This compares identity, so the spread copies of the accepted answer don't count as accepted.
    assert.equal(success, answer === accepted, 'only who has joined may go on');
    socket.close();
  }
});

test('answers with the id of the request, errors too', async () => {
  const { ask, join, socket } = await service.openSocket();
  await join(known.dana, await service.signIn('dana'));
  // An id of 0 is falsy, but must come back like any other.
  const reset = await ask({ command: 'reset_badge_count', request_id: 0 });
  assert.deepEqual(reset, { success: true, request_id: 0 });
  // Plain objects inherit a "constructor", so a careless lookup in a table of commands would find
  // one.
  const { message_id, request_id } = await ask({ command: 'constructor', request_id: 7 });
  assert.deepEqual({ message_id, request_id }, { message_id: 0, request_id: 7 });
  socket.send('no JSON');
  // Listening starts in the same turn as the send, so the answer can't arrive unnoticed.
  const [data] = await once(socket, 'message');
  assert.equal(JSON.parse(String(data)).message_id, 0);
});
