import type { Page } from '@playwright/test';
import { expect, test } from '../e2e/fixtures';
import { median, report } from './report';

const megabytes = 30;
const runs = 7;

/** Puts records into the saved state, as many as a heavy listener might have after years. */
const fillSavedState = (page: Page) =>
  page.evaluate(async (size) => {
    const slices = ['episodesDataCache', 'podcastsDataCache', 'feedItemDataCache'];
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
    const count = Math.round((size * 1e6) / slices.length / JSON.stringify(record).length);
    const records = Object.fromEntries(
      Array.from({ length: count }, (_, id) => [id, { ...record, id }]),
    );
    const text = JSON.stringify(records);

    const database = await new Promise<IDBDatabase>((resolve) => {
      const request = indexedDB.open('sonavera');
      request.onsuccess = () => resolve(request.result);
    });
    const transaction = database.transaction('texts', 'readwrite');
    for (const slice of slices) transaction.objectStore('texts').put(text, `root/${slice}`);
    await new Promise((resolve) => {
      transaction.oncomplete = resolve;
    });
    database.close();
    return text.length * slices.length;
  }, megabytes);

/** Milliseconds from opening the page to its first screen. */
async function start(page: Page): Promise<number> {
  await page.goto('/');
  const shown = await page.waitForFunction(() =>
    document.querySelector('[role=heading], h1') ? performance.now() : false,
  );
  return Number(await shown.jsonValue());
}

async function medianStart(page: Page): Promise<number> {
  const times: number[] = [];
  for (let run = 0; run < runs; run++) times.push(await start(page));
  return median(times);
}

test('a large saved state does not hold up the start', async ({ page }) => {
  const login = { accessToken: 'token', refreshToken: 'refresh', tokenExpireTime: 2_592_000 };
  await page.addInitScript(
    (saved) => {
      localStorage.setItem('secret:loginData', saved);
    },
    JSON.stringify({ ...login, tokenRecievedDate: new Date().toISOString() }),
  );

  await start(page);
  const withNone = await medianStart(page);
  expect(await fillSavedState(page)).toBeGreaterThan(megabytes * 0.95e6);
  const withMuch = await medianStart(page);
  report({
    what: `Start with ${megabytes} MB of saved state, against start with none`,
    value: withMuch / withNone,
    limit: 3,
  });
});
