import type { Browser, Page } from '@playwright/test';
import { test } from '../e2e/fixtures';
import { savedSlices, storeSignIn } from '../e2e/savedState';
import { caches, largeCache, megabytes } from './largeCache';
import { report, sumOfFasterHalf } from './report';

const runs = 12;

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
