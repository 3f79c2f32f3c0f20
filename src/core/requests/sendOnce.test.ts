import '@/testing/phone';
import { resetStore, signIn } from '@/testing/store';
import type { Failure } from './RequestResult';
import { sendOnce } from './sendOnce';

const lost = { ok: false as const };
const posted = { ok: true as const, body: 'posted' };

/** Sends the same comment at these minutes, and tells what was asked for each time. */
async function post(
  comment: string,
  minutes: number[],
  results: ({ ok: true; body: string } | Failure)[],
  found: (string | undefined)[],
) {
  const asked: string[] = [];
  const outcomes = [];
  for (const minute of minutes) {
    jest.setSystemTime(minute * 60_000);
    const outcome = await sendOnce(
      comment,
      async () => {
        asked.push('send');
        return results.shift() ?? posted;
      },
      async (since) => {
        asked.push(`find since ${since / 60_000}`);
        return found.shift();
      },
    );
    outcomes.push(outcome.ok ? outcome.body : outcome.message);
  }
  return { asked, outcomes };
}

beforeEach(() => jest.useFakeTimers({ now: 0, doNotFake: ['performance'] }));
afterEach(() => jest.useRealTimers());

test('what has arrived counts as sent, though its response was lost', async () => {
  expect(await post('a', [100], [lost], ['found'])).toEqual({
    asked: ['send', 'find since 99'],
    outcomes: ['found'],
  });
});

test('if nobody can tell, the next press looks for it before it sends the same', async () => {
  expect(await post('b', [100, 110, 111], [lost], [undefined, 'found'])).toEqual({
    asked: ['send', 'find since 99', 'find since 99', 'send'],
    outcomes: [undefined, 'found', 'posted'],
  });
  expect(await post('c', [100, 110], [lost], [])).toEqual({
    asked: ['send', 'find since 99', 'find since 99', 'send'],
    outcomes: [undefined, 'posted'],
  });
});

test('whoever sends the same an hour later wants it twice', async () => {
  expect(await post('d', [100, 160], [lost], [])).toEqual({
    asked: ['send', 'find since 99', 'send'],
    outcomes: [undefined, 'posted'],
  });
});

test('what the server refuses isn’t there, nor what was never sent', async () => {
  const results = [
    { ok: false as const, message: 'No.' },
    { ok: false as const, isUnsent: true as const },
  ];
  expect(await post('e', [100, 101, 102], results, [])).toEqual({
    asked: ['send', 'send', 'send'],
    outcomes: ['No.', undefined, 'posted'],
  });
});

test('the first of two equal comments isn’t taken for the second', async () => {
  expect(await post('f', [100, 101, 102], [posted, lost], ['the first'])).toEqual({
    asked: ['send', 'send', 'send'],
    outcomes: ['posted', undefined, 'posted'],
  });
});

test('what one user has sent isn’t looked for when the next one sends the same', async () => {
  resetStore();
  signIn();
  await post('g', [100], [lost], [undefined, 'theirs']);
  resetStore();
  expect(await post('g', [101], [], [])).toEqual({ asked: ['send'], outcomes: ['posted'] });
});
