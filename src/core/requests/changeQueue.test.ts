import '@/testing/phone';
import { resetStore, signIn } from '@/testing/store';
import { changeQueue } from './changeQueue';
import type { RequestResult } from './RequestResult';

/** A setting that starts as "old", on a fake server whose responses the test triggers. */
function setting() {
  const queueChange = changeQueue<string>();
  const sent: string[] = [];
  const settled: string[] = [];
  const inFlight: ((result: RequestResult) => void)[] = [];
  const change = (value: string) =>
    queueChange({
      before: 'old',
      value,
      send: () => {
        sent.push(value);
        return new Promise((resolve) => inFlight.push(resolve));
      },
      settle: (held) => settled.push(held),
    });
  const respond = async (ok: boolean) => {
    inFlight.shift()?.({ ok });
    await new Promise(setImmediate);
  };
  return { change, respond, sent, settled };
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
  const { change, respond, sent, settled } = setting();
  const results = values.map(change);
  expect(sent).toEqual(['a']);

  for (const ok of responses) await respond(ok);
  expect({ sent, settled }).toEqual({ sent: requests, settled: [held] });
  expect(await results[0]).toEqual({ ok: responses.at(-1) });
});

test('after a sign-out nothing more is sent or settled, and the next user does not wait', async () => {
  const { change, respond, sent, settled } = setting();
  change('a');
  change('b');
  resetStore();
  change('c');
  await respond(true);
  expect({ sent, settled }).toEqual({ sent: ['a', 'c'], settled: [] });
});
