import { expect, type Page } from '@playwright/test';
import { button } from './steps';

export const heading = (page: Page, name: string) => page.getByRole('heading', { name });
export const choice = (page: Page, name: string) =>
  page.getByRole('checkbox', { name, exact: true });

/** Presses a button, and waits for the step that it leads to. */
export async function advanceTo(page: Page, press: string, to: string) {
  await button(page, press).click();
  await expect(heading(page, to)).toBeVisible();
}

export async function enterAccount(page: Page) {
  await page.getByTestId('sign-up-phone-number').fill('2015550123');
  await page.getByTestId('sign-up-email').fill('nora@sonavera.example');
  await page.getByTestId('sign-up-password').fill('my-secret');
}

export async function enterNames(page: Page, username = 'Nora New') {
  await page.getByTestId('sign-up-first-name').fill('Nora');
  await page.getByTestId('sign-up-last-name').fill('Newcomer');
  await page.getByTestId('sign-up-username').fill(username);
}

export const usernameChecked = (page: Page) =>
  expect(page.getByTestId('sign-up-username')).not.toHaveAttribute('aria-busy', 'true');

/** Fills in the sign-up steps, stopping before the press that creates the account. */
export async function chooseType(page: Page, type: 'Listener' | 'Podcaster') {
  await enterAccount(page);
  await advanceTo(page, 'Next', 'Introduce yourself');
  await enterNames(page);
  await usernameChecked(page);
  await advanceTo(page, 'Next', 'Which one best describes you?');
  await page.getByRole('radio', { name: type }).click();
}
