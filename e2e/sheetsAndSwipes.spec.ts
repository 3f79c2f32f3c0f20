import type { Locator, Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { button } from './steps';

test('a long form keeps its buttons in the sheet, and menus and toasts lie above it', async ({
  page,
}) => {
  await page.goto('/kit?show=forms');
  await page.getByRole('group', { name: 'BottomSheet with a long form' }).getByText('Open').click();
  const sheet = page.getByRole('dialog', { name: 'New group' });
  await expect(button(page, 'Create')).toBeInViewport({ ratio: 1 });

  await button(page, 'Add a picture').click();
  await button(page, 'Snap a Photo').click({ trial: true });
  await page.keyboard.press('Escape');
  await expect(button(page, 'Snap a Photo')).toBeHidden();
  await expect(button(page, 'Add a picture')).toBeFocused();

  await button(page, 'Create').click();
  await page.getByRole('alert').getByRole('button', { name: 'Close' }).click({ trial: true });
  await page.keyboard.press('Escape');
  await expect(sheet).toBeHidden();
  await expect(page.getByRole('alert')).toBeInViewport();
});

async function dragLeft(page: Page, row: Locator) {
  await row.hover({ position: { x: 200, y: 20 } });
  const { x, y } = (await row.boundingBox()) ?? { x: 0, y: 0 };
  await page.mouse.down();
  await page.mouse.move(x + 80, y + 24, { steps: 12 });
  await page.mouse.up();
}

test('a row is deleted after a drag or by keyboard, and no other is left open', async ({
  page,
}) => {
  await page.goto('/kit?show=swipes');
  const row = (number: number) => button(page, `Episode ${number}`);
  const shiftOf = (number: number) => expect.poll(async () => (await row(number).boundingBox())?.x);

  await dragLeft(page, row(1));
  await shiftOf(1).toBe(-76);
  await dragLeft(page, row(2));
  await shiftOf(2).toBe(-76);
  await shiftOf(1).toBe(0);
  await expect(page.getByText('Pressed')).toBeHidden();

  await button(page, 'Delete Episode 2').click();
  await expect(row(2)).toBeHidden();
  await shiftOf(3).toBe(0);

  await row(3).focus();
  await page.keyboard.press('Tab');
  await shiftOf(3).toBe(-76);
  await page.keyboard.press('Enter');
  await expect(row(3)).toBeHidden();

  await row(4).click();
  await expect(page.getByText('Pressed')).toBeVisible();
});
