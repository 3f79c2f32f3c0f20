import '@/testing/phone';
import { resetStore, signIn } from '@/testing/store';
import { changesInTurn } from './changesInTurn';
import type { Reply } from './sendAPIRequest';

const granted: Reply = { ok: true, status: 200, body: {} };
const refused: Reply = { ok: false };

/** Changes "old" to "one" and then to "two", whose answer comes first. */
async function change(one: Reply, two: Reply, meanwhile?: () => void) {
  const settle = jest.fn();
  const answers = { one: Promise.withResolvers<Reply>(), two: Promise.withResolvers<Reply>() };
  const changeInTurn = changesInTurn<string>();
  const changes = (['one', 'two'] as const).map((value) =>
    changeInTurn({ before: 'old', value, send: () => answers[value].promise, settle }),
  );
  answers.two.resolve(two);
  await changes[1];
  expect(settle).not.toHaveBeenCalled();
  meanwhile?.();
  answers.one.resolve(one);
  await changes[0];
  return settle.mock.calls;
}

beforeEach(() => {
  resetStore();
  signIn();
});

test.each([
  ['both', granted, granted, 'two'],
  ['the first', granted, refused, 'one'],
  ['none', refused, refused, 'old'],
])(
  'of two changes of which %s is granted, the last one granted holds',
  async (_, one, two, held) => {
    expect(await change(one, two)).toEqual([[held, 'two']]);
  },
);

test('nothing is settled for somebody who has left', async () => {
  expect(await change(granted, granted, resetStore)).toEqual([]);
});
