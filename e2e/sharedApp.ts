import { test as base, type Page } from '@playwright/test';
import { controlsOf, type DemoService, startDemoService } from './demoService';
import { paceClicks, pressThroughToasts } from './fixtures';
import { openAs, openRoute } from './steps';
import { trafficOf } from './traffic';

export interface App {
  page: Page;
  service: DemoService;
  traffic: ReturnType<typeof trafficOf>;
}

interface Worker {
  service: DemoService;
  app?: App;
}

async function startApp(service: DemoService, page: Page): Promise<App> {
  await service.control('reset');
  // A podcaster's profile has more to change.
  const data = { user_type: 'podcaster' };
  await service.control('act', { as: 'dana', command: 'update_user_profile', data });
  await page.addInitScript(paceClicks);
  await page.addInitScript(pressThroughToasts);
  const traffic = trafficOf(page);
  await openAs(page, service, 'dana', 'Search');
  await traffic.untilIdle();
  return { page, service, traffic };
}

/**
 * Playwright's `test` with an app that is signed in as Dana. A worker's tests share it, with all that
 * they have changed, because a start takes longer than most of them. After a failure the
 * next test gets a new one.
 */
export const test = base.extend<{ app: App }, { worker: Worker }>({
  worker: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright requires the pattern, even when empty
    async ({}, use) => {
      const { address, stop } = await startDemoService();
      await use({ service: controlsOf(address) });
      stop();
    },
    { scope: 'worker' },
  ],
  app: async ({ browser, worker }, use, { errors }) => {
    const { service } = worker;
    worker.app ??= await startApp(service, await browser.newPage({ baseURL: service.address }));
    const { page } = worker.app;
    await use(worker.app);
    await service.control('release');
    if (errors.length === 0) await openRoute(page, 'Search');
    else {
      await page.context().close();
      worker.app = undefined;
    }
  },
});
