import { expect, type Page } from '@playwright/test';

/** By its whole name. */
export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

/** Has the search tab find a show. */
export async function findShow(page: Page, name: string) {
  await page.getByRole('searchbox', { name: 'Search podcasts' }).fill(name);
  await page.keyboard.press('Enter');
  await expect(button(page, 'View all: Shows')).toBeVisible();
}

export async function openShow(page: Page, name: string) {
  await findShow(page, name);
  await button(page, name).click();
}
