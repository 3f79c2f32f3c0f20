import type { Browser, Page } from '@playwright/test';
import { test } from '../e2e/fixtures';
import { savedSlices, storeSignIn } from '../e2e/savedState';
import { report, sumOfFasterHalf } from './report';

const megabytes = 30;
const runs = 12;

const record = {
  id: 0,
  title: 'An episode',
  image: 'media/covers/12.png',
  audio: 'https://audio.example/12.mp3',
  audio_length: 1800,
  pub_date: '2026-01-01T00:00:00Z',
  description: 'What it is about. '.repeat(12),
  podcast_data: { id: 12, title: 'A show' },
  friend_listen_data: { count: 2, users: [{ id: 1, username: 'one' }] },
  listened_data: { is_played: false },
  review_average: 4.5,
  bookmarked: false,
  complete_data: true,
  apiConnectionCount: 3,
};

const caches = ['episodesDataCache', 'podcastsDataCache', 'feedItemDataCache'];

/** One persisted cache in the app's format, as large as a heavy listener's after years. */
function largeCache(): string {
  const count = (megabytes * 1e6) / caches.length / JSON.stringify(record).length;
  const lines = Array.from({ length: count }, (_, id) => JSON.stringify({ ...record, id }));
  return `[\n${lines.join(',\n')}\n]`;
}

/** Milliseconds from navigation to the first screen. */
async function start(page: Page): Promise<number> {
  await page.goto('/');
  const shown = await page.waitForFunction(() =>
    document.querySelector('[role=heading], [role=tab]') ? performance.now() : false,
  );
  const time = Number(await shown.jsonValue());
  // Leaves the app, whose background work would slow the next start.
  await page.goto('/control/log');
  return time;
}

/** A page with its own storage, in which each cache is persisted as `text` and never rewritten. */
async function deviceWith(text: string, browser: Browser, address: string): Promise<Page> {
  const page = await browser.newPage({ baseURL: address });
  await storeSignIn(page, address);
  // Disables the cache: a cold start has no compiled code from the previous run.
  const session = await page.context().newCDPSession(page);
  await session.send('Network.setCacheDisabled', { cacheDisabled: true });
  await start(page);
  await savedSlices(page, Object.fromEntries(caches.map((key) => [key, text])));
  // Disables writes, since the running app would trim the caches.
  await page.addInitScript('IDBObjectStore.prototype.put = () => ({})');
  return page;
}

test('a large saved state does not hold up the start', async ({ browser, address }) => {
  const none = await deviceWith('[]', browser, address);
  const much = await deviceWith(largeCache(), browser, address);

  const times = { none: [] as number[], much: [] as number[] };
  for (let run = 0; run < runs; run++) {
    times.none.push(await start(none));
    times.much.push(await start(much));
  }
  await Promise.all([none.close(), much.close()]);
  report({
    what: `Start with ${megabytes} MB of saved state, against start with none`,
    value: sumOfFasterHalf(times.much) / sumOfFasterHalf(times.none),
    limit: 2,
  });
});
