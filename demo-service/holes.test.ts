/*
 * Checks the writer that spoils answers, first called directly and then switched on through the
 * control endpoint of a running service. Since its choices follow from the seed, the expected
 * holes are the same on each run.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { writeWithHoles } from './holes.ts';
import { dana, omar, service } from './testingClients.ts';
import { known } from './world/people.ts';

const holes = (fields: object) => service.post('control/holes', { ...fields });
const searchDirectory = async () => (await service.get('directory/search?term=a')).text();

test('makes every kind of hole', () => {
  const write = writeWithHoles(1, 8);
  // Each call is a new turn with its own random choices, so 500 turns of one name show the whole
  // variety.
  const answers = Array.from({ length: 500 }, () => write({ stars: 3.3, rows: [{ id: 1 }] }, 'a'));
  for (const body of ['{}', '[]', '"ok"', '{"stars":3.3,"rows":[{"id":1}]}']) {
    assert.ok(answers.includes(body), body);
  }
  // In order: a decimal as text, a null field, a number as text, a value of another kind, an
  // omitted `id` and a row lost to null.
  for (const hole of ['"3.30"', '"id":null', '"id":"1"', '"rows":{}', '[{}]', '[null]']) {
    assert.ok(
      answers.some((answer) => answer.includes(hole)),
      hole,
    );
  }
});

test('a seed gives the same holes again, whatever is asked in between', async () => {
  const whole = await searchDirectory();
  await holes({ seed: 1 });
  const first = await searchDirectory();
  assert.notEqual(first, whole);
  await holes({ seed: 1 });
  await dana.request('user/has-rated');
  assert.equal(await searchDirectory(), first);
  await holes({ seed: 2 });
  assert.notEqual(await searchDirectory(), first);
  await holes({ seed: null });
  assert.equal(await searchDirectory(), whole);
  assert.equal((await holes({ seed: 'any' })).status, 400);
});

test('leaves only what carries the protocol, in answers and in what is told unasked', async () => {
  // One in one hits every answer, so only the protocol's fields remain.
  await holes({ seed: 1, oneIn: 1 });
  const { join } = await service.openSocket();
  assert.deepEqual(await join(known.dana, await service.signIn('dana')), { message_id: 1 });
  await dana.ask('follow_users_with_ids', { id_array: [known.omar] });
  const heard = await omar.heard();
  // Without this, the loop would pass on an empty list.
  assert.ok(heard.length > 0);
  for (const message of heard) assert.deepEqual(Object.keys(message), ['message_id']);
});
