import type { Page } from '@playwright/test';
import { test } from '../e2e/fixtures';
import { leaveSignedIn, savedSlices } from '../e2e/savedState';
import { median, report } from './report';

const megabytes = 30;
const runs = 7;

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

/** Three caches as a heavy listener might have them after years. */
function largeCaches(): Record<string, string> {
  const count = (megabytes * 1e6) / 3 / JSON.stringify(record).length;
  const records = Array.from({ length: count }, (_, id) => ({ ...record, id }));
  const text = JSON.stringify(records);
  return { episodesDataCache: text, podcastsDataCache: text, feedItemDataCache: text };
}

/** Milliseconds from opening the page to its first screen. */
async function start(page: Page): Promise<number> {
  await page.goto('/');
  const shown = await page.waitForFunction(() =>
    document.querySelector('[role=heading], [role=tab]') ? performance.now() : false,
  );
  return Number(await shown.jsonValue());
}

async function medianStart(page: Page): Promise<number> {
  const times: number[] = [];
  for (let run = 0; run < runs; run++) times.push(await start(page));
  return median(times);
}

test('a large saved state does not hold up the start', async ({ page, service }) => {
  await leaveSignedIn(page, service.address);
  // An app that starts has nothing compiled from the run before.
  const session = await page.context().newCDPSession(page);
  await session.send('Network.setCacheDisabled', { cacheDisabled: true });

  await start(page);
  const withNone = await medianStart(page);
  await savedSlices(page, largeCaches());
  const withMuch = await medianStart(page);
  report({
    what: `Start with ${megabytes} MB of saved state, against start with none`,
    value: withMuch / withNone,
    limit: 3,
  });
});
