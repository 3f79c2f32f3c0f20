import type { Page } from '@playwright/test';
import { pageIDOf } from '../walk/stops';
import { openPlayer } from './changeSubjects';
import { expect, settle, test } from './fixtures';
import { exposeAudioElement, secondsPlayed } from './sound';
import { button, openShow, shown, startAs } from './steps';

const tab = (page: Page, name: string) => page.getByTestId('home-tabs').getByRole('tab', { name });

test('each tab shows its page, and Alerts how many are new', async ({ page, service }) => {
  await startAs(page, service, 'dana');
  await expect(tab(page, 'Search')).toHaveAttribute('aria-selected', 'true');
  await expect(tab(page, 'Alerts')).toContainText(/[1-9]/);

  for (const name of ['Feed', 'Library', 'Alerts', 'Profile'] as const) {
    await tab(page, name).click();
    await expect(page.getByTestId(pageIDOf(name))).toBeVisible();
    await expect(page.getByTestId('home-tabs').getByRole('tab', { selected: true })).toHaveText(
      new RegExp(name),
    );
  }
  await expect.poll(() => service.commands('get_subscibed_podcast_ids')).not.toEqual([]);

  for (const screen of ['main', 'group', 'new_episodes']) {
    const path = `v2/notifications/set-notifications-read?screen=${screen}`;
    await service.control('act', { as: 'dana', path });
  }
  await tab(page, 'Alerts').click();
  await expect(tab(page, 'Alerts')).toHaveText('Alerts');

  // The app always starts on the Search tab, also after a reload.
  await page.reload();
  await expect(tab(page, 'Search')).toHaveAttribute('aria-selected', 'true');
  await expect(page.getByRole('searchbox')).toBeVisible();
});

test('the keyboard stays on the current tab, and returns to what opened a page', async ({
  page,
  service,
}) => {
  await startAs(page, service, 'dana');
  await tab(page, 'Library').click();
  await shown(page, 'Library').getByRole('button', { name: 'View downloads' }).waitFor();
  await tab(page, 'Alerts').click();
  await shown(page, 'Alerts')
    .getByRole('button', { name: /^Delete / })
    .first()
    .waitFor();
  await tab(page, 'Feed').focus();
  await page.keyboard.press('Shift+Tab');
  await expect(shown(page, 'Alerts').locator(':focus')).toHaveCount(1);

  await tab(page, 'Search').click();
  await openShow(page, 'Deep Kitchen');
  const episode = button(page, /^Stock, and why it takes all day/);
  await settle(page);
  await episode.press('Enter');
  await button(page, 'Back').last().press('Enter');
  await expect(episode).toBeFocused();
});

test('a page above the tabs leads back to a tab that can be used', async ({ page, service }) => {
  await startAs(page, service, 'dana');
  await tab(page, 'Library').click();
  await tab(page, 'Search').click();
  await openShow(page, 'Deep Kitchen');
  await tab(page, 'Library').last().click();
  const downloads = button(page, 'View downloads');
  await downloads.focus();
  await expect(downloads).toBeFocused();
});

test("the browser's Back closes the player, the page and the tab, and the sound goes on", async ({
  page,
  service,
}) => {
  const goBack = () => page.evaluate(() => history.back());
  await exposeAudioElement(page);
  await page.goto('/favicon.ico');
  await startAs(page, service, 'dana');
  await openShow(page, 'Deep Kitchen');
  await openPlayer(page);
  await expect(page.getByRole('dialog')).toBeVisible();
  await goBack();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page.getByRole('heading', { name: 'Deep Kitchen' })).toBeVisible();

  await goBack();
  await expect(button(page, 'View all: Shows')).toBeVisible();
  const before = await secondsPlayed(page);
  await expect.poll(() => secondsPlayed(page)).toBeGreaterThan(before);

  await tab(page, 'Library').click();
  await goBack();
  await expect(tab(page, 'Search')).toHaveAttribute('aria-selected', 'true');
  await goBack();
  await expect(page).toHaveURL(/favicon/);
});

test('a suspended account is told so, and can only sign out', async ({ page, service }) => {
  await startAs(page, service, 'sam');
  const dialog = page.getByRole('alertdialog');
  await expect(dialog).toContainText('Your account has been suspended due to inappropriate use.');
  await dialog.getByRole('button', { name: 'Email Admin' }).click();
  await expect(dialog).toBeVisible();

  await dialog.getByRole('button', { name: 'Log Out' }).click();
  await expect(dialog).toBeHidden();
  await expect(tab(page, 'Search')).toBeHidden();
});

test('pictures that failed load when their tab is shown again, and when the connection is back', async ({
  page,
  service,
}) => {
  const missing = (name: 'Feed' | 'Library') =>
    page.getByTestId(pageIDOf(name)).locator('[data-expoimage]:not(:has(img))');
  // Its icon is one of the app's own.
  const icon = button(page, 'View downloads').locator('img');
  const openWithoutPictures = async (name: 'Feed' | 'Library') => {
    const pictures = /\.png$/;
    await page.route(pictures, (route) => route.abort());
    await tab(page, name).click();
    await expect(missing(name)).not.toHaveCount(0);
    await page.unroute(pictures);
  };
  await page.clock.install();
  await startAs(page, service, 'dana');

  await openWithoutPictures('Library');
  await expect(icon).toHaveCount(0);
  await tab(page, 'Alerts').click();
  await tab(page, 'Library').click();
  await expect(missing('Library')).toHaveCount(0);
  await expect(icon).toHaveCount(1);

  await openWithoutPictures('Feed');
  await service.control('sockets', { close: true });
  await page.clock.fastForward(10_000);
  await expect(missing('Feed')).toHaveCount(0);
});
