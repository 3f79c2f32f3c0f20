import type { Page } from '@playwright/test';
import { expect, settle, test } from './fixtures';
import { button, heading, openAs } from './steps';
import { trafficOf } from './traffic';

const card = (page: Page, name: string) => heading(page, name).locator('../..');
const showMode = (page: Page, name: string) => page.getByRole('tab', { name }).press('Enter');
const placeholders = (page: Page) => page.getByRole('status', { name: 'Loading' });

/** Each heading's distance from the top of the viewport, by its text. */
const places = (page: Page) =>
  page
    .getByRole('heading')
    .evaluateAll((headings) =>
      Object.fromEntries(headings.map((one) => [one.textContent, one.getBoundingClientRect().top])),
    );

const lastAwaited = {
  Podcasts: 'Sonavera recommends',
  People: 'Follow them back',
  Groups: 'Newly created groups',
};

test('no card moves when the answers come, or one of them fails', async ({ page, service }) => {
  test.slow();
  // Tall enough for all cards, and narrow enough for texts to wrap onto a second line.
  await page.setViewportSize({ width: 320, height: 2600 });
  const traffic = trafficOf(page);
  let answers = Promise.withResolvers<void>();
  await page.route(/\/v2\/(search|leaderboard|groups)\//, async (route) => {
    await answers.promise;
    await route.continue();
  });
  await service.fault('friends-most-listened', 'drop');
  await openAs(page, service, 'dana', 'Search');

  for (const [mode, last] of Object.entries(lastAwaited)) {
    await showMode(page, mode);
    await expect(heading(page, last)).toBeInViewport();
    const before = await places(page);
    expect(await placeholders(page).count()).toBeGreaterThanOrEqual(5);
    answers.resolve();
    await traffic.untilIdle();
    await expect(placeholders(page)).toHaveCount(0);
    expect(await places(page)).toMatchObject(before);
    answers = Promise.withResolvers();
  }

  answers.resolve();
  await showMode(page, 'Podcasts');
  const friends = card(page, 'This week your friends listened to');
  await friends.getByRole('button', { name: 'Try again' }).click();
  await expect(friends.getByRole('button', { name: / min$/ })).toHaveCount(4);
});

test('when nothing comes the tab says so once, and tries again', async ({ page, service }) => {
  await page.route(/\/v2\/(search|leaderboard)\//, (route) => route.abort());
  await openAs(page, service, 'dana', 'Search');
  await expect(page.getByText('Suggestions could not be loaded.')).toBeVisible();
  await page.unrouteAll();
  await button(page, 'Try again').click();
  await expect(page.getByRole('button', { name: /^The last bus/ }).first()).toBeVisible();
});

test('a follow in one card shows in the others, and on the pages behind them', async ({
  page,
  service,
}) => {
  test.slow();
  await openAs(page, service, 'dana', 'Search');
  await showMode(page, 'People');
  await page.setViewportSize({ width: 390, height: 1400 });
  const followIn = (name: string) =>
    card(page, name)
      .getByRole('button', { name: /^Ezra Almqvist/ })
      .locator('..')
      .getByRole('button', { name: /^Follow/ });

  await expect(followIn("We're excited about")).toHaveText('Follow');
  await followIn('Most popular podcasters').click();
  await expect(followIn("We're excited about")).toHaveText('Following');

  await button(page, "View more: We're excited about").click();
  await expect(page.getByRole('searchbox')).toBeHidden();
  const row = page.getByRole('button', { name: /^Ezra Almqvist/ }).locator('..');
  await expect(row).toContainText('Following');
});

test('the mouse drags a carousel, and not the modes; only a click opens a tile', async ({
  page,
  service,
}) => {
  await openAs(page, service, 'dana', 'Search');
  const tiles = card(page, 'Just for you').getByRole('button');
  await expect(tiles.nth(1)).toBeInViewport();

  await page.mouse.move(330, 240);
  await page.mouse.down();
  await page.mouse.move(50, 240, { steps: 14 });
  await page.mouse.up();
  await expect(tiles.nth(1)).not.toBeInViewport();
  await settle(page);
  await expect(page.getByRole('tab', { name: 'Podcasts', selected: true })).toBeVisible();

  await tiles.nth(4).click();
  await expect(page.getByRole('searchbox')).toBeHidden();
});

test.describe('by touch', () => {
  test.use({ hasTouch: true });

  test('a push moves a carousel, and not the modes', async ({ page, service }) => {
    await openAs(page, service, 'dana', 'Search');
    const first = card(page, 'Just for you').getByRole('button').nth(1);
    await expect(first).toBeInViewport();

    const session = await page.context().newCDPSession(page);
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x?: number) =>
      session.send('Input.dispatchTouchEvent', { type, touchPoints: x ? [{ x, y: 240 }] : [] });
    await touch('touchStart', 330);
    for (let x = 310; x > 40; x -= 20) await touch('touchMove', x);
    await touch('touchEnd');

    await expect(first).not.toBeInViewport();
    await settle(page);
    await expect(page.getByRole('tab', { name: 'Podcasts' })).toHaveAttribute(
      'aria-selected',
      'true',
    );
  });
});

test('groups are found, joined, asked and left', async ({ page, service }) => {
  await openAs(page, service, 'dana', 'Search');
  await showMode(page, 'Groups');
  const field = page.getByRole('searchbox', { name: 'Search groups' });

  await field.fill('book room');
  await button(page, 'Request to join').click();
  await expect(page.getByText('Pending', { exact: true })).toBeVisible();

  await service.fault('search-for-groups', 'drop');
  await field.fill('running comm');
  await button(page, 'Try again').click();
  await button(page, 'Join group').click();
  await button(page, 'Joined Group').click();
  await expect(button(page, 'Join group')).toBeVisible();

  await field.fill('zzzz');
  await expect(page.getByText('No results found...')).toBeVisible();
});

test('a category grows by tens, also after a page was lost', async ({ page, service }) => {
  await openAs(page, service, 'dana', 'AllPodcastCategoriesPage');
  await settle(page);
  await button(page, 'Comedy').click();
  await button(page, 'The Apology Committee').hover();

  await service.fault('podcasts-by-tag', 'drop');
  const limits = async () =>
    (await service.log()).flatMap(({ path }) => path?.match(/by-tag.*limit=(\d+)/)?.[1] ?? []);
  await expect(async () => {
    await page.mouse.wheel(0, -200);
    await page.mouse.wheel(0, 5000);
    expect((await limits()).slice(0, 4)).toEqual(['10', '20', '20', '30']);
  }).toPass({ intervals: [300] });
});
