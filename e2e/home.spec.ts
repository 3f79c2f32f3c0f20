import type { Page } from '@playwright/test';
import { pageIDOf } from '../walk/stops';
import { expect, test } from './fixtures';
import { startAs } from './steps';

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
