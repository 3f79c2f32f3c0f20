import '@/testing/phone';
import { resetStore, signIn } from '@/testing/store';
import { change, expectData, sendAhead, sendInTurn } from './changes';
import type { RequestResult } from './RequestResult';

/** A group's name, "old" at first, on a fake server whose responses the test triggers. */
function group() {
  const sent: string[] = [];
  const shown: string[] = [];
  const inFlight: ((result: RequestResult) => void)[] = [];
  const request = (text: string) => {
    sent.push(text);
    return new Promise<RequestResult>((resolve) => inFlight.push(resolve));
  };
  const rename = (value: string) =>
    change({
      thing: 'group 6',
      part: 'name',
      before: 'old',
      value,
      show: (name) => shown.push(name),
      send: () => request(value),
    });
  const post = () => sendInTurn('group 6', () => request('a post'));
  const postAhead = () => sendAhead('group 6', () => request('an urgent post'));
  const respond = async (ok: boolean) => {
    inFlight.shift()?.({ ok });
    await new Promise(setImmediate);
  };
  return { rename, post, postAhead, respond, sent, shown };
}

beforeEach(() => {
  resetStore();
  signIn();
});

test.each([
  ['only the latest follows', ['a', 'b', 'c'], [true, true], ['a', 'c'], 'c'],
  ['nothing follows if it is the same', ['a', 'old', 'a'], [true], ['a'], 'a'],
  ['a refused one leaves the last accepted value', ['a', 'b'], [true, false], ['a', 'b'], 'a'],
  ['two refused ones leave the old value', ['a', 'b'], [false, false], ['a', 'b'], 'old'],
  ['the way back follows a failure', ['a', 'old'], [false, true], ['a', 'old'], 'old'],
])('changes wait for the first response: %s', async (_, values, responses, requests, held) => {
  const { rename, respond, sent, shown } = group();
  const results = values.map(rename);
  expect({ sent, shown }).toEqual({ sent: ['a'], shown: values });

  for (const ok of responses) await respond(ok);
  expect({ sent, shown }).toEqual({ sent: requests, shown: [...values, held] });
  expect(await results[0]).toEqual({ ok: responses.at(-1) });
});

test('requests about one thing go out in order, and a replaced change is never sent', async () => {
  const { rename, post, respond, sent } = group();
  post();
  rename('a');
  post();
  rename('b');
  for (let count = 0; count < 3; count += 1) await respond(true);
  expect(sent).toEqual(['a post', 'b', 'a post']);
});

test.each([
  ['pending', [], ['a', 'a']],
  ['accepted', [true], ['a', 'a', 'a']],
  ['refused', [false], ['a', 'old']],
])('data requested before a change show it again while it is %s', async (_, responses, seen) => {
  const { rename, respond, shown } = group();
  const dataStored = expectData();
  rename('a');
  for (const ok of responses) await respond(ok);
  dataStored();
  expect(shown).toEqual(seen);
});

test('what is sent ahead waits for nothing, and later requests wait for it', async () => {
  const { post, postAhead, respond, sent } = group();
  postAhead();
  expect(sent).toEqual([]);

  post();
  postAhead();
  post();
  expect(sent).toEqual(['a post', 'an urgent post']);
  await respond(true);
  expect(sent).toHaveLength(2);
  await respond(false);
  expect(sent).toEqual(['a post', 'an urgent post', 'a post']);
});

test('after a sign-out nothing more is sent or shown, and the next user does not wait', async () => {
  const { rename, respond, sent, shown } = group();
  const dataStored = expectData();
  rename('a');
  rename('b');
  resetStore();
  rename('c');
  dataStored();
  await respond(true);
  expect({ sent, shown }).toEqual({ sent: ['a', 'c'], shown: ['a', 'b', 'c'] });
});
