import type { Page } from '@playwright/test';
import { expect, settle, test } from './fixtures';
import { button, startAs, typeInOneGo } from './steps';

const field = (page: Page) => page.getByPlaceholder(/^Search (podcasts|people|groups)$/);

test.beforeEach(async ({ page, service }) => {
  await startAs(page, service, 'dana');
});

test('from a few letters to a show, and back to them', async ({ page, service }) => {
  await expect(page.getByRole('heading', { name: 'Just for you' })).toBeVisible();
  await typeInOneGo(field(page), 'deep k');
  await expect(button(page, 'Deep Kitchen')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Shows', exact: true })).toBeHidden();

  await field(page).press('Enter');
  await expect(page.getByRole('heading', { name: 'Shows', exact: true })).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Episode descriptions' })).toBeVisible();
  // The suggestions and the sections come from one search.
  const searches = (await service.log()).filter(({ path }) => path?.startsWith('/directory/'));
  expect(searches).toHaveLength(1);

  await button(page, 'Deep Kitchen').click();
  await expect(field(page)).toBeHidden();
  await expect(page.getByRole('heading', { name: 'Deep Kitchen' })).toBeVisible();
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(field(page)).toHaveValue('deep k');
  await expect(button(page, 'Deep Kitchen')).toBeVisible();

  // Pressing the active tab resets the search.
  await page.getByRole('tab', { name: 'Search' }).click();
  await expect(field(page)).toHaveValue('');
  await expect(page.getByRole('heading', { name: 'Shows', exact: true })).toBeHidden();
});

test('a search that finds nothing says so, and one that fails can be tried again', async ({
  page,
  service,
}) => {
  await field(page).fill('zzzz');
  await expect(page.getByText('No suggestions found...')).toBeVisible();
  await field(page).press('Enter');
  await expect(page.getByText('No shows found.')).toBeVisible();
  await expect(page.getByText('No episodes found.')).toHaveCount(2);

  await service.fault('directory/search', { status: 503, body: {} });
  await field(page).fill('night');
  await expect(page.getByText("Shows can't be searched.")).toBeVisible();
  await button(page, 'Try again').click();
  await expect(button(page, 'Night Bus Poetry')).toBeVisible();
});

test('a swipe that begins on an episode changes the mode, and doesn’t open the episode', async ({
  page,
}) => {
  const row = page.getByRole('button', { name: /^The last bus to my grandmother’s door/ }).first();
  await row.hover({ position: { x: 300, y: 20 } });
  const { y = 0 } = (await row.boundingBox()) ?? {};
  await page.mouse.down();
  await page.mouse.move(60, y + 20, { steps: 10 });
  await page.mouse.up();
  await settle(page);
  await expect(page.getByRole('tab', { name: 'People', selected: true })).toBeVisible();
});

test('the modes change by a swipe and by keyboard, which empties the field', async ({ page }) => {
  const selected = page.getByRole('tab', { selected: true }).first();
  await field(page).fill('deep');
  await expect(button(page, 'Deep Kitchen')).toBeVisible();

  await page.mouse.move(350, 500);
  await page.mouse.down();
  await page.mouse.move(100, 500, { steps: 10 });
  await page.mouse.up();
  await expect(selected).toHaveAccessibleName('People');
  await expect(field(page)).toHaveValue('');

  await settle(page);
  await page.mouse.move(200, 500);
  await page.mouse.down();
  await page.mouse.move(213, 500);
  await page.mouse.up();
  await settle(page);
  await expect(selected).toHaveAccessibleName('People');

  await page.getByRole('tab', { name: 'Groups' }).press('Enter');
  await expect(selected).toHaveAccessibleName('Groups');
  await expect(field(page)).toHaveAttribute('placeholder', 'Search groups');

  // The keyboard can't focus the modes that are off screen.
  await page
    .getByRole('button', { name: /^Night Listeners/ })
    .first()
    .waitFor();
  await field(page).press('Tab');
  await expect(page.getByRole('button', { name: /^Night Listeners/ }).first()).toBeFocused();
});
