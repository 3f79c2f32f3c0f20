import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { leaveSignedIn } from './savedState';
import { goToLastSecond, secondsPlayed, watchSound } from './sound';
import { openShow } from './steps';

const bar = (page: Page) => page.getByTestId('mini-player').filter({ visible: true });
const play = (page: Page, title: string) =>
  page.getByRole('button', { name: `Play ${title}` }).click();

test.beforeEach(async ({ page, service }) => {
  await watchSound(page);
  await leaveSignedIn(page, service.address);
  await page.goto('/');
  await openShow(page, 'Deep Kitchen');
});

test('at its end an episode gives way to the next one, and the last one closes the player', async ({
  page,
}) => {
  await play(page, 'Salt before, salt after');
  await expect.poll(() => secondsPlayed(page)).toBeGreaterThan(0);
  await goToLastSecond(page);
  await expect(bar(page)).toContainText('Stock, and why it takes all day');
  await expect.poll(() => secondsPlayed(page)).toBeGreaterThan(0);
  await goToLastSecond(page);
  await expect(bar(page)).toBeHidden();
  await expect(page.getByRole('alertdialog')).toBeHidden();
});

test('an episode whose audio is gone says so, and leaves no player behind', async ({
  page,
  service,
}) => {
  const gone = { match: '/audio/', answer: { status: 404, body: {} }, times: 9 };
  await service.control('fault', gone);
  await play(page, 'Salt before, salt after');
  const alert = page.getByRole('alertdialog', { name: 'Sonavera' });
  await expect(alert).toContainText('Oops unfortunately this episode is not available!');
  await alert.getByRole('button', { name: 'Ok' }).click();
  await expect(bar(page)).toBeHidden();
});

test('without a connection a download is played all the same', async ({ page, context }) => {
  await page.getByRole('button', { name: 'Download' }).first().click();
  await expect(page.getByRole('button', { name: 'Delete download' })).toBeVisible();
  await context.setOffline(true);
  await play(page, 'Stock, and why it takes all day');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Ok' }).click();
  await expect.poll(() => secondsPlayed(page)).toBeGreaterThan(1);
});
