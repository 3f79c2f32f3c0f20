import type { Page } from '@playwright/test';
import { pageIDOf, type Stop, signedInStops, signedOutStops } from '../walk/stops';
import { watchTraffic } from '../walk/traffic';
import { faultsOf, furniture, isCaughtError, type Sight } from '../walk/verdict';
import { expect, test } from './fixtures';
import { openAs, openRoute } from './steps';

/** Others can be tried: SEEDS=4,5,6. */
const seeds = (process.env.SEEDS ?? '1,2,3').split(',').map(Number);

const sightOf = (page: Page, stop: Stop): Promise<Sight> =>
  page
    .getByTestId(pageIDOf(stop))
    .filter({ visible: true })
    .evaluate((root, ids) => {
      const left = ids.map((id) => `[data-testid="${id}"]`).join();
      const shown = [...root.querySelectorAll('*')].filter(
        (element) =>
          !element.closest(left) && element.checkVisibility({ visibilityProperty: true }),
      );
      return {
        texts: shown
          .flatMap((element) => [...element.childNodes])
          .flatMap((node) => (node instanceof Text && node.data.trim() ? [node.data] : [])),
        placeholders: shown
          .filter((element) =>
            element.matches('[aria-busy=true], [role=progressbar]:not([aria-valuenow])'),
          )
          .map((element) => element.ariaLabel ?? 'without a name'),
      };
    }, furniture);

/** Gives what waits until a page has got all that it asks for, and then finds no fault with it. */
function watch(page: Page) {
  const traffic = watchTraffic();
  page.on('request', (request) => request.resourceType() === 'fetch' && traffic.began(request));
  page.on('requestfinished', traffic.ended);
  page.on('requestfailed', traffic.ended);
  page.on('websocket', (socket) => {
    socket.on('framesent', ({ payload }) => traffic.sent(payload));
    socket.on('framereceived', ({ payload }) => traffic.received(payload));
  });

  const complaints: string[] = [];
  page.on('console', (message) => {
    const line = message.text();
    // The browser's own remark on a refusal or a missing picture: the page is judged by what it shows.
    if (line.startsWith('Failed to load resource')) return;
    if (['warning', 'error'].includes(message.type()) || isCaughtError(line)) complaints.push(line);
  });

  return async (stop: Stop, seed?: number) => {
    const message = seed === undefined ? stop : `${stop} with the seed ${seed}`;
    await traffic.untilCalm();
    const faults = async () => faultsOf(await sightOf(page, stop), { mayFail: seed !== undefined });
    await expect.poll(faults, { message, timeout: 15_000 }).toEqual([]);
    expect(complaints, message).toEqual([]);
  };
}

test.describe.configure({ timeout: 60_000 });

for (const [username, stops] of [
  [null, signedOutStops],
  ['dana', signedInStops],
] as const) {
  for (const stop of stops) {
    test(`${stop} with a sound service`, async ({ page, service }) => {
      const judge = watch(page);
      await openAs(page, service, username, stop);
      await judge(stop);
    });

    test(`${stop} with holes`, async ({ page, service }) => {
      const judge = watch(page);
      for (const [turn, seed] of seeds.entries()) {
        await service.control('holes', { seed });
        if (turn === 0) await openAs(page, service, username, stop);
        else {
          await openRoute(page, username ? 'Search' : 'SplashPage');
          await openRoute(page, stop);
        }
        await judge(stop, seed);
      }
    });
  }
}
