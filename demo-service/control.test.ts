/*
 * Exercises the control interface of the demo service: resetting it, reading its log and records,
 * ordering faults, closing sockets and acting as another person. The tests share one running
 * service and talk to it over real HTTP and websocket connections. Many order a fault first, then
 * send requests whose path or command contains the `match` text, and finally check the answer or
 * the log. They have to run one after another, because a reset or fault affects the whole service.
 */
import assert from 'node:assert/strict';
import { once } from 'node:events';
import { request } from 'node:http';
import { after, before, beforeEach, test } from 'node:test';
import { startForTests } from './testing.ts';
import { known } from './world/people.ts';

let service: Awaited<ReturnType<typeof startForTests>>;
before(async () => {
  service = await startForTests();
});
// The promise is returned so that the runner waits for the reset. Without it, checks of the first
// log entries would see requests of earlier tests.
beforeEach(() => service.post('control/reset', {}));
after(() => service.close());

const readLog = async () =>
  (await (await service.get('control/log')).json()) as Record<string, unknown>[];
const maintenance = 'v2/admin/get-maintenance-log';

test('reset brings the start back', async () => {
  const token = await service.signIn('dana');
  const { socket } = await service.openSocket();
  // Listens before the reset is sent, since a close event that fires earlier would be missed and
  // the test would hang.
  const closed = once(socket, 'close');
  await service.post('control/reset', {});
  await closed;
  assert.deepEqual(await readLog(), []);
  // The token was valid before the reset, so the 403 shows that sign-ins are forgotten too.
  const access = await service.get('check-user-access', { Authorization: `Bearer ${token}` });
  assert.equal(access.status, 403);
});

test('only this machine steers the service, while any name reaches the service itself', async () => {
  const cases: [call: string, headers: Record<string, string>, status: number][] = [
    ['POST /control/reset', { Origin: 'https://evil.example' }, 403],
    ['POST /control/reset', { Origin: 'http://localhost.evil.example' }, 403],
    ['POST /control/reset', { Origin: 'null' }, 403],
    ['GET /control/log', { Host: 'evil.example:8080' }, 403],
    ['GET /control/log', { Host: 'localhost:8080', Origin: 'http://localhost:8081' }, 200],
    // The Android emulator's address for its host machine.
    ['GET /directory/search?term=home', { Host: '10.0.2.2:8080' }, 200],
  ];
  // Leaves a log entry as a marker. It must still be first at the end, which proves that the
  // refused resets did not clear the log.
  await service.post('nowhere', {});
  for (const [call, headers, status] of cases) {
    const [method, path] = call.split(' ');
    // `request` from `node:http` lets each case set its own `Host` and `Origin`.
    const sent = request(service.address + path, { method, headers }).end();
    const [response] = await once(sent, 'response');
    // `resume` discards the body so that the connection can finish, and returns the response
    // itself.
    assert.equal(response.resume().statusCode, status, `${call} ${JSON.stringify(headers)}`);
  }
  assert.equal((await readLog())[0]?.path, '/nowhere');
});

test('the log holds every request and frame, oldest first', async () => {
  await service.post('nowhere?at=all', { some: 'thing' });
  const { ask } = await service.openSocket();
  await ask({ command: 'nothing' });
  const [request, upgrade, frame] = await readLog();
  // The time and headers differ between runs, so they are split off and checked separately below.
  const { at, headers, ...rest } = request ?? {};
  assert.deepEqual(rest, {
    kind: 'rest',
    method: 'POST',
    path: '/nowhere?at=all',
    body: { some: 'thing' },
  });
  assert.equal(typeof at, 'number');
  assert.equal((headers as Record<string, string>)['content-type'], 'application/json');
  assert.equal(upgrade?.path, '/websocket/consumer/');
  assert.deepEqual([frame?.kind, frame?.message], ['frame', { command: 'nothing' }]);
});

test('faults last as often as they were ordered', async () => {
  const fault = (answer: unknown, times: number) =>
    service.post('control/fault', { match: 'maintenance', answer, times });
  await fault({ status: 503, body: { detail: { user_msg: 'Later.' } } }, 2);
  // With `times` at 2, the first two requests get the 503 and the third gets the real answer.
  for (const status of [503, 503, 200]) {
    assert.equal((await service.get(maintenance)).status, status);
  }
  await fault('drop', 1);
  await assert.rejects(service.get(maintenance));
  await fault({ delay: 80 }, 1);
  const start = performance.now();
  assert.equal((await service.get(maintenance)).status, 200);
  // Allows 5 ms less than the ordered delay, so that a slightly early timer doesn't fail the test.
  assert.ok(performance.now() - start >= 75);
});

test('what loses its response is carried out', async () => {
  const { join, socket } = await service.openSocket();
  const token = await service.signIn('dana');
  await join(known.dana, token);
  for (const match of ['toggle-has-rated', 'add_playlist']) {
    await service.post('control/fault', { match, answer: 'lose' });
  }
  const withToken = { DjangoAuth: `Bearer ${token}` };
  // The client sees a failed request, yet the next call reads `has_rated: true`: the change was
  // made and just its response was lost.
  await assert.rejects(service.get('v2/user/toggle-has-rated?has_rated=true', withToken));
  assert.deepEqual(await (await service.get('v2/user/has-rated', withToken)).json(), {
    has_rated: true,
  });

  const answers: unknown[] = [];
  socket.on('message', (data) => answers.push(JSON.parse(String(data)).request_id));
  socket.send('{"command": "add_playlist", "title": "Lost", "description": "", "request_id": 1}');
  socket.send('{"command": "reset_badge_count", "request_id": 2}');
  // The second command serves as a marker: once its answer is in, a missing answer to the first
  // counts as lost. The listener that fills `answers` was added earlier, so it runs before `once`
  // resolves and the loop sees the new id.
  while (!answers.includes(2)) await once(socket, 'message');
  const found = await service.post('control/records', { of: 'playlists', title: 'Lost' });
  assert.deepEqual([answers.includes(1), (found.body as unknown as object[]).length], [false, 1]);
});

test('a held request is answered only after the release', async () => {
  await service.post('control/fault', { match: 'maintenance', answer: 'hold' });
  const order: string[] = [];
  const held = service.get(maintenance).then(() => order.push('held'));
  // Waits until the first request is logged. Otherwise the second could arrive earlier and take
  // the hold, which is meant for one request.
  while ((await readLog()).length === 0);
  await service.get(maintenance);
  order.push('later');
  await service.post('control/release', {});
  await held;
  assert.deepEqual(order, ['later', 'held']);
});

test('refuses faults that make no sense', async () => {
  const senseless = [{ delay: 'abc' }, { body: {} }, { status: '500' }, { status: 20 }, 'no', null];
  for (const answer of senseless) {
    const { status } = await service.post('control/fault', { match: 'maintenance', answer });
    assert.equal(status, 400, JSON.stringify(answer));
  }
  // A normal answer shows that none of the refused faults was kept.
  assert.equal((await service.get(maintenance)).status, 200);
});

test('the client’s own files use up no faults', async () => {
  const answer = { status: 503, body: {} };
  await service.post('control/fault', { match: 'maintenance', answer, times: 1 });
  // Both paths contain the matched word but get a plain 404, so the single fault is still there
  // for the request after the loop.
  for (const file of ['assets/maintenance.png', '_expo/maintenance.js']) {
    assert.equal((await service.get(file)).status, 404);
  }
  assert.equal((await service.get(maintenance)).status, 503);
});

test('logs and breaks requests whose body can’t be read, too', async () => {
  // The JSON is cut off on purpose. The fault answers the first attempt, the second gets the
  // service's own 400, and the log keeps both bodies as raw text.
  const send = () => fetch(`${service.address}/v2/any`, { method: 'POST', body: '{"half' });
  const answer = { status: 503, body: {} };
  await service.post('control/fault', { match: 'any', answer, times: 1 });
  assert.equal((await send()).status, 503);
  assert.equal((await send()).status, 400);
  assert.deepEqual(
    (await readLog()).map(({ body }) => body),
    ['{"half', '{"half'],
  );
});

test('faults hit websocket commands too', async () => {
  const { ask, join, socket } = await service.openSocket();
  await join(known.dana, await service.signIn('dana'));
  const fault = (answer: unknown) =>
    service.post('control/fault', { match: 'badge', answer, times: 1 });
  await fault('drop');
  socket.send('{"command": "reset_badge_count", "request_id": 1}');
  await fault({ status: 200, body: { odd: true } });
  const answers = [2, 3].map((request_id) => ({ command: 'reset_badge_count', request_id }));
  // The ordered body gets the `request_id` of the command it answers. Id 3 comes after the fault
  // is used up and succeeds normally.
  assert.deepEqual(await ask(answers[0] ?? {}), { odd: true, request_id: 2 });
  assert.deepEqual(await ask(answers[1] ?? {}), { success: true, request_id: 3 });
  await fault({ status: 200, body: 'no JSON' });
  socket.send('{"command": "reset_badge_count", "request_id": 4}');
  // A body that isn't an object is sent as it is, so the raw message is compared here instead of
  // going through `ask`.
  assert.equal(String((await once(socket, 'message'))[0]), 'no JSON');
});

test('sockets are closed and refused for a while', async () => {
  const { socket } = await service.openSocket();
  const closed = once(socket, 'close');
  await service.post('control/sockets', { close: true, refuse: 60_000 });
  await closed;
  await assert.rejects(service.openSocket(), /503/);

  // The new order replaces the refusal of 60,000 ms with one of 20 ms, and the wait of 40 ms
  // outlasts it.
  await service.post('control/sockets', { refuse: 20 });
  await new Promise((resolve) => setTimeout(resolve, 40));
  await service.openSocket();
});

test('acts as somebody else', async () => {
  // `fields` is spread last, so a call can replace the default `as`, which the last check does
  // with an unknown name.
  const act = (fields: object) => service.post('control/act', { as: 'omar', ...fields });
  await act({ path: 'v2/user/toggle-has-rated?has_rated=true' });
  assert.deepEqual((await act({ path: 'v2/user/has-rated' })).body, { has_rated: true });
  // Dana's flag is still false, so acting as Omar changed his data alone.
  const danas = await service.get('v2/user/has-rated', {
    DjangoAuth: `Bearer ${await service.signIn('dana')}`,
  });
  assert.deepEqual(await danas.json(), { has_rated: false });
  assert.equal((await act({ command: 'reset_badge_count' })).body.success, true);
  assert.equal((await act({ as: 'nobody', command: 'reset_badge_count' })).status, 400);
});

test('reads the stored records that have the given fields', async () => {
  const read = async (fields: Record<string, unknown>) =>
    (await service.post('control/records', fields)).body as unknown as { id: number }[];
  const [bookmark] = await read({ of: 'bookmarks', personId: known.dana });
  // Sends a whole bookmark back as the filter, which must find just that one. This needs Dana to
  // have a bookmark from the start.
  assert.deepEqual(await read({ of: 'bookmarks', ...bookmark }), [bookmark]);
  assert.deepEqual(
    (await read({ of: 'people', username: 'omar' })).map(({ id }) => id),
    [known.omar],
  );
  assert.equal((await service.post('control/records', { of: 'pets' })).status, 400);
});
