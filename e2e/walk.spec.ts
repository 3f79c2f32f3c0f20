import { type Browser, expect, type Page, test } from '@playwright/test';
import { type Stop, signedInStops, signedOutStops } from '../walk/stops';
import {
  faultsOf,
  firstLinesOf,
  isCaughtError,
  type PageContent,
  sharedChromeIDs,
  spares,
} from '../walk/verdict';
import { accessibilityViolationsOf } from './accessibility';
import { controlsOf, startDemoService } from './demoService';
import { heading, openAs, openRoute, shown } from './steps';
import { trafficOf } from './traffic';

/** The seeds for the demo service's `holes` control. `SEEDS=4,5,6` runs others. */
const seeds = (process.env.SEEDS ?? '1,2,3').split(',').map(Number);

/**
 * How the service responds: in full, with the holes of a seed, or without a row in any list and
 * with as few fields as possible.
 */
type Manner = 'full' | 'terse' | number;

const manners: Manner[] = ['full', 'terse', ...seeds];

const contentOf = (page: Page, stop: Stop): Promise<PageContent> =>
  shown(page, stop).evaluate((root, ids) => {
    const left = ids.map((id) => `[data-testid="${id}"]`).join();
    const drawn = [...root.querySelectorAll('*')].filter(
      (element) => !element.closest(left) && element.checkVisibility({ visibilityProperty: true }),
    );
    return {
      texts: drawn
        .flatMap((element) => [...element.childNodes])
        .flatMap((node) => (node instanceof Text && node.data.trim() ? [node.data] : [])),
      placeholders: drawn
        .filter((element) =>
          element.matches(
            '[aria-busy=true], [data-testid=placeholder], [role=progressbar]:not([aria-valuenow])',
          ),
        )
        .map((element) => element.ariaLabel ?? 'without a name'),
    };
  }, sharedChromeIDs);

/** Starts the app against its own demo service, and collects its errors and warnings. */
async function startApp(browser: Browser, username: string | null, manner: Manner) {
  const { address, stop: stopService } = await startDemoService();
  const service = controlsOf(address);
  const page = await browser.newPage({ baseURL: address });

  const traffic = trafficOf(page);

  const complaints: string[] = [];
  page.on('pageerror', (failure) =>
    complaints.push(firstLinesOf(failure.stack ?? failure.message)),
  );
  page.on('console', (message) => {
    const line = message.text();
    // The browser logs every rejected request and missing image; only what the page shows counts.
    if (line.startsWith('Failed to load resource')) return;
    if (['warning', 'error'].includes(message.type()) || isCaughtError(line))
      complaints.push(firstLinesOf(line));
  });

  const base: Stop = username ? 'Search' : 'SplashPage';
  const setManner = () =>
    manner === 'terse'
      ? service.control('terse', { empty: true })
      : service.control('holes', { seed: manner === 'full' ? null : manner, spares });
  await setManner();
  await openAs(page, service, username, base);
  await traffic.untilIdle();
  // The pages that the Search tab's cards open show data that its modes load.
  for (const name of username ? ['People', 'Groups', 'Podcasts'] : []) {
    await page.getByRole('tab', { name }).click();
    await traffic.untilIdle();
  }

  // Two pages list the people that the feed's carousel loads. Otherwise the carousel may never
  // appear.
  if (username && manner === 'full') {
    await openRoute(page, 'Feed');
    await expect(async () => {
      await shown(page, 'Feed').hover();
      await page.mouse.wheel(0, 200);
      await expect(heading(page, 'Suggested people to follow')).toBeAttached({ timeout: 500 });
    }).toPass();
    await traffic.untilIdle();
    await openRoute(page, base);
  }

  /** Opens a page and waits until it has loaded. */
  async function load(stop: Stop) {
    await openRoute(page, stop);
    await traffic.untilIdle();
    const mayFail = manner !== 'full';
    const faults = async () => faultsOf(await contentOf(page, stop), { mayFail });
    await expect.poll(faults, { timeout: 15_000 }).toEqual([]);
  }

  /** Opens the page again with a service that leaves nothing out. The page must read the same. */
  async function compareWithFullResponses(stop: Stop) {
    const { texts } = await contentOf(page, stop);
    await openRoute(page, base);
    await service.control('terse', { empty: true, terse: false });
    await load(stop);
    await expect.poll(async () => (await contentOf(page, stop)).texts).toEqual(texts);
  }

  return {
    async visit(stop: Stop) {
      // Restarts the seed, so that a page gets the same responses alone as after other pages.
      await setManner();
      await load(stop);
      if (manner === 'full') expect(await accessibilityViolationsOf(page)).toEqual([]);
      if (manner === 'terse') await compareWithFullResponses(stop);
      await openRoute(page, base);
      expect(complaints).toEqual([]);
    },
    end: () => page.close().finally(stopService),
  };
}

for (const manner of manners) {
  for (const username of [null, 'dana']) {
    const service = typeof manner === 'number' ? `holes of seed ${manner}` : `${manner} responses`;

    test.describe(`signed ${username ? 'in' : 'out'}, with ${service}`, () => {
      // All stops share one app start and run in order. After a failure the rest get a new start.
      test.describe.configure({ mode: 'default', timeout: 60_000 });
      let app: Awaited<ReturnType<typeof startApp>>;
      test.beforeAll(async ({ browser }) => {
        app = await startApp(browser, username, manner);
      });
      test.afterAll(() => app?.end());

      for (const stop of username ? signedInStops : signedOutStops) {
        test(stop, () => app.visit(stop));
      }
    });
  }
}
