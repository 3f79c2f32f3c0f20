import type { Page } from '@playwright/test';
import { expect, settle, test } from './fixtures';

const introduction = async (page: Page) => {
  await page.goto('/');
  await page.getByText('Already have an account?').click();
};

const field = (page: Page, name: string) => page.getByRole('textbox', { name }).last();
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();
const alert = (page: Page) => page.getByRole('alertdialog', { name: 'Sonavera' });

async function enter(page: Page, email: string, password: string) {
  await field(page, 'Email').fill(email);
  await field(page, 'Password').fill(password);
}

test('a sign-in ends at the tabs, and asks about notifications once', async ({ page, service }) => {
  await introduction(page);
  await enter(page, 'Dana@Sonavera.Example', 'sonavera-demo');
  await button(page, 'Log In').click();
  await button(page, 'Skip for now').click();
  await expect(page.getByRole('tab', { name: 'Library' })).toBeVisible();

  const grant = (await service.log()).find(({ path }) => path?.startsWith('/o/token/'));
  expect(grant?.body).toEqual({ username: 'dana@sonavera.example', password: 'sonavera-demo' });

  // Removing the stored tokens signs the user out.
  await page.evaluate(() => localStorage.removeItem('secret:loginData'));
  await introduction(page);
  await enter(page, 'omar@sonavera.example', 'sonavera-demo');
  await page.keyboard.press('Enter');
  await expect(page.getByRole('tab', { name: 'Library' })).toBeVisible();
});

test('an address as long as the sign-up takes can be typed whole', async ({ page }) => {
  await introduction(page);
  await field(page, 'Email').fill(`${'a'.repeat(83)}@sonavera.example`);
  await expect(field(page, 'Email')).toHaveValue(/^a{83}@sonavera\.example$/);
});

test('a wrong password can be corrected', async ({ page }) => {
  await introduction(page);
  await enter(page, 'dana@sonavera.example', 'sonavera');
  await button(page, 'Log In').click();
  await expect(alert(page)).toContainText('Wrong username or password!');
  await page.evaluate(() => history.back());
  await expect(alert(page)).toBeHidden();

  await field(page, 'Password').fill('sonavera-demo');
  await button(page, 'Log In').click();
  await expect(page.getByText('Stay in the loop!')).toBeVisible();
});

test('without a connection it says so, and can be tried again', async ({ page }) => {
  await introduction(page);
  await enter(page, 'dana@sonavera.example', 'sonavera-demo');
  await page.evaluate(() =>
    Object.defineProperty(navigator, 'onLine', { configurable: true, get: () => false }),
  );
  await page.route('**/favicon.ico', (route) => route.abort());
  await button(page, 'Log In').click();
  await expect(alert(page)).toContainText("It looks like you're offline");
  await button(page, 'Ok').click();

  await page.unroute('**/favicon.ico');
  await button(page, 'Log In').click();
  await expect(page.getByText('Stay in the loop!')).toBeVisible();
});

test('a forgotten password leads to instructions, and back with the address', async ({ page }) => {
  await introduction(page);
  await field(page, 'Email').fill('Dana@sonavera.example');
  await settle(page);
  await button(page, 'Forgot Password?').click();
  await button(page, 'Send instructions').click();
  await expect(page.getByText('Reset password instructions sent')).toBeVisible();
  await settle(page);
  await button(page, 'Back to log in').click();
  await expect(field(page, 'Email')).toHaveValue('dana@sonavera.example');
  await expect(field(page, 'Password')).toHaveValue('');
});
