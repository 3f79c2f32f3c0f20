/*
 * Tests how loosely typed request fields become texts, ids and mentions, and also covers paging,
 * UTC dates, merged handler tables and the routing of pushed messages. The field and paging tests
 * pass bare records through `sent`, without a world or client. The last test builds a state with
 * fake sockets and checks which tokens `sendTo` reaches.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { WebSocket } from 'ws';
import { type Client, makeCall, makeState } from '../state.ts';
import { known } from '../world/people.ts';
import { idsOf, mentionsOf, mergeTables, recordOf, textOf } from './call.ts';
import { answerCommand } from './commands.ts';
import { firstOf, pageOf } from './forms.ts';
import { dateText } from './records.ts';

const sent = (fields: Record<string, unknown>) => ({ fields });

test('reads texts as they are, since mentions count their blanks', () => {
  const call = sent({ data: { review_text: ' and ', tagged_people: '{"0":2,"5":3}' } });
  const data = recordOf(call, 'data');
  assert.equal(textOf(data, 'review_text'), ' and ');
  // A missing record reads as an empty one, so nested reads need no check of their own.
  assert.equal(textOf(recordOf(call, 'nothing'), 'review_text'), '');
});

test('reads mentions in every form that clients send', () => {
  const expected = [
    { position: 0, personId: 2 },
    { position: 5, personId: 3 },
  ];
  const listed = expected.map(({ position, personId }) => ({ position, user_id: personId }));
  // Both the object from position to id and the list of records are tried directly and as JSON
  // text.
  for (const tagged of [{ 0: 2, 5: 3 }, '{"0":2,"5":3}', listed, JSON.stringify(listed)]) {
    assert.deepEqual(mentionsOf(sent({ tagged }), 'tagged'), expected);
  }
  // The last case has no `user_id`, which becomes NaN and fails the `personId > 0` filter.
  for (const tagged of ['{}', 'null', null, undefined, 'no JSON', [null], [{ position: 1 }]]) {
    assert.deepEqual(mentionsOf(sent({ tagged }), 'tagged'), []);
  }
});

test('reads lists of ids, also sent as texts', () => {
  // "x" becomes NaN, which the integer filter drops.
  assert.deepEqual(idsOf(sent({ ids: [1, '700000005', 'x'] }), 'ids'), [1, 700_000_005]);
  assert.deepEqual(idsOf(sent({ ids: null }), 'ids'), []);
});

test('cuts lists into pages', () => {
  const items = [1, 2, 3, 4, 5];
  // A limit of 0 gives an empty page, whereas an absent limit gives the whole list.
  const pages: [Record<string, unknown>, number[]][] = [
    [{}, items],
    [{ limit: '2' }, [1, 2]],
    [{ limit: 2, offset: '4' }, [5]],
    [{ limit: 0 }, []],
  ];
  for (const [fields, page] of pages) assert.deepEqual(pageOf(sent(fields), items), page);
  assert.deepEqual(firstOf(sent({ result_count: 4 }), items), {
    first: [1, 2, 3, 4],
    last_page: false,
  });
  // Asking for exactly as many items as there are already counts as the last page.
  assert.deepEqual(firstOf(sent({ result_count: 5 }), items), { first: items, last_page: true });
});

test('writes dates in UTC', () => {
  assert.equal(dateText(Date.UTC(2026, 0, 5, 7, 8, 9)), '2026-01-05 07:08:09');
});

test('no name may be answered in two places', () => {
  assert.deepEqual(mergeTables<number>({ one: 1 }, { two: 2 }), { one: 1, two: 2 });
  assert.throws(() => mergeTables<number>({ one: 1 }, { one: 2 }), /"one"/);
});

test('tells a person on all devices, or whoever shows a post, with or without the asker', () => {
  const state = makeState();
  const told: string[] = [];
  const [postId = 0] = state.world.posts.keys();
  const connect = (token: string, personId: number, watched: number | null): Client => {
    const me = state.world.people.get(personId) ?? assert.fail();
    state.world.sessions.set(token, { personId, expiresAt: Date.now() + 1000 });
    const send = () => told.push(token);
    // The fake socket notes its client's token instead of the message, so `told` shows who was
    // reached and in which order.
    const socket = { readyState: WebSocket.OPEN, send } as unknown as WebSocket;
    const client: Client = { socket, origin: '', token, watchedPostId: null };
    state.clients.add(client);
    const call = makeCall(state, client, {}, { item_id: watched });
    answerCommand('set_tracking_comments_feed_id', { ...call, me });
    return client;
  };
  const phone = connect('phone', known.dana, postId);
  connect('tablet', known.dana, null);
  connect('omar', known.omar, postId);
  // This copy shares the phone's socket but has no token. If it were sent anything, "phone" would
  // appear twice in `told`, so the cases also show that it is skipped.
  state.clients.add({ ...phone, token: null });

  const { sendTo } = makeCall(state, phone, {}, {});
  const cases: [Parameters<typeof sendTo>[0], boolean, string[]][] = [
    [known.dana, false, ['phone', 'tablet']],
    [known.dana, true, ['tablet']],
    [{ watchedPostId: postId }, false, ['phone', 'omar']],
    [{ watchedPostId: postId }, true, ['omar']],
  ];
  for (const [receiver, exceptCaller, expected] of cases) {
    sendTo(receiver, { message_id: 29 }, { exceptCaller });
    // `splice(0)` returns the noted tokens and empties the list, so each case starts afresh.
    assert.deepEqual(told.splice(0), expected);
  }
});
