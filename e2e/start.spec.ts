import type { FrameLocator, Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { savedSlices } from './savedState';
import { startAs } from './steps';

const introduction = (page: Page | FrameLocator) =>
  page.getByRole('button', { name: 'Create an account' });

test('without a sign-in it starts at the introduction', async ({ page, service }) => {
  await page.goto('/');
  await expect(introduction(page)).toBeVisible();

  await expect.poll(() => service.requestsTo('maintenance')).not.toEqual([]);
  const isPage = (path = '') => path === '/' || /\.\w+$/.test(path);
  const calls = (await service.log()).filter(({ path }) => !isPage(path));
  expect(calls.map(({ kind, method, path }) => [kind, method, path])).toEqual([
    ['rest', 'GET', '/v2/admin/get-maintenance-log'],
  ]);
});

test('with a sign-in it starts at the tabs, with Search and its podcasts', async ({
  page,
  service,
}) => {
  await startAs(page, service, 'dana');
  const selected = page.getByRole('tab', { selected: true });
  await expect(selected.filter({ hasText: 'Search' })).toBeVisible();

  const left = { homeTabIndex: 4, homeSearchMode: 2, feedTabMode: 1 };
  // Leaves the app first, or it would overwrite the slice.
  await page.goto('/control/log');
  await savedSlices(page, { app: JSON.stringify(left) });
  await page.goto('/');
  await expect(selected.filter({ hasText: 'Search' })).toBeVisible();
  await expect
    .poll(async () => JSON.parse((await savedSlices(page, {}, 'app')) ?? '{}'))
    .toMatchObject({ homeTabIndex: 2, homeSearchMode: 0, feedTabMode: 1 });
});

test('a server that is down holds nothing up', async ({ page, service }) => {
  await service.fault('get-maintenance-log', 'drop');
  await page.goto('/');
  await expect(introduction(page)).toBeVisible();
});

test('without a connection it says so once', async ({ page }) => {
  await page.addInitScript(() => {
    Object.defineProperty(navigator, 'onLine', { get: () => false });
  });
  await page.route('**/favicon.ico', (route) => route.abort());
  await page.goto('/');
  const alert = page.getByRole('alertdialog', { name: 'Sonavera' });
  await expect(alert).toContainText("It looks like you're offline");
  await alert.getByRole('button', { name: 'Ok' }).click();
  await expect(alert).toBeHidden();
  await expect(introduction(page)).toBeVisible();

  // The app persists that it showed the alert, so a restart while still offline shows none.
  await expect.poll(() => savedSlices(page, {}, 'app')).toContain('"internetPopupShown":true');
  await page.reload();
  await expect(introduction(page)).toBeVisible();
  await expect(alert).toBeHidden();
});

test('in a wide window the app has a phone of its own', async ({ page, service }) => {
  await page.setViewportSize({ width: 1280, height: 900 });
  await page.goto('/');
  const phone = page.frameLocator('iframe[title="Sonavera"]');
  await expect(introduction(phone)).toBeVisible();

  await expect.poll(() => service.requestsTo('maintenance')).toHaveLength(1);
});

test('in a low window the welcome has its picture, and the log-in its fields and its button', async ({
  page,
}) => {
  await page.emulateMedia({ reducedMotion: 'reduce' });
  await page.setViewportSize({ width: 844, height: 390 });
  await page.goto('/');
  const phone = page.frameLocator('iframe[title="Sonavera"]');
  const createAccount = phone.getByRole('button', { name: 'Create an account' });
  const lowestBubble = await phone.locator('svg').last().boundingBox();
  const { y = 0 } = (await createAccount.boundingBox()) ?? {};
  expect((lowestBubble?.y ?? y) + (lowestBubble?.height ?? 0)).toBeLessThan(y);
  await phone.getByText('Already have an account?').click();
  const password = phone.getByRole('textbox', { name: 'Password' });
  await expect(password).toBeInViewport({ ratio: 1 });
  await password.hover();
  await page.mouse.wheel(0, 500);
  await expect(phone.getByRole('button', { name: 'Log In' })).toBeInViewport({ ratio: 1 });
});

test('the page preloads every font that the app uses', async ({ page }) => {
  await page.goto('/');
  await expect(page.getByTestId('page-IntroductionPage')).toBeVisible();
  const fontRequests = await page.evaluate(() =>
    (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
      .filter(({ name }) => name.endsWith('.ttf'))
      .map(({ initiatorType, responseStatus }) => `${initiatorType} ${responseStatus}`),
  );
  expect(fontRequests).toEqual(Array(5).fill('link 200'));
});
