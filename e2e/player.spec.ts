import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { leaveSignedIn } from './savedState';

/** Of the pages that lie over each other, only the one in front can be seen. */
const inFront = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true });

/** Seconds, as the slider shows them. */
const position = async (page: Page) =>
  Number(await page.getByRole('slider').getAttribute('aria-valuenow'));

test('an episode plays on from page to page, and waits at its place after a restart', async ({
  page,
  service,
}) => {
  await leaveSignedIn(page, service.address);
  await page.goto('/');
  await page.getByPlaceholder('Search podcasts').fill('Deep Kitchen');
  await page.keyboard.press('Enter');
  await inFront(page, 'Deep Kitchen').click();
  await inFront(page, 'Play Stock, and why it takes all day').click();
  const bar = page.getByTestId('mini-player').filter({ visible: true });
  await bar.click();

  const player = page.getByRole('dialog', { name: 'Player' });
  const control = (name: string) => player.getByRole('button', { name, exact: true });
  await expect(control('Pause')).toBeVisible();
  await player.getByRole('slider').click();
  const middle = await position(page);
  expect(middle).toBeGreaterThan(60);
  await control('Forward 15 seconds').click();
  await expect.poll(() => position(page)).toBeGreaterThan(middle + 14);
  await control('Speed: 1').click();

  await control('Sleep timer').click();
  await page.getByRole('radio', { name: '5 min', exact: true }).click();
  await expect(page.getByRole('radio', { name: '5 min', exact: true })).toBeChecked();
  await page.getByRole('button', { name: 'Start Sleep Timer' }).click();
  await expect(player.getByText(/^4 : 5/)).toBeVisible();

  await page.keyboard.press('Escape');
  await expect(player).toBeHidden();
  await page.getByRole('tab', { name: 'Library' }).filter({ visible: true }).click();
  await expect(inFront(page, 'Pause')).toBeVisible();
  await inFront(page, 'Pause').click();
  await bar.click();
  const left = await position(page);

  await page.reload();
  await bar.click();
  await expect(control('Play')).toBeVisible();
  await expect(control('Speed: 1.2')).toBeVisible();
  await expect(control('Sleep timer')).toBeVisible();
  // The place is noted every few seconds, and a reload leaves no time for a last note.
  expect(Math.abs((await position(page)) - left)).toBeLessThan(5);
  await control('Play').click();
  await expect.poll(() => position(page)).toBeGreaterThan(left + 1);
});
