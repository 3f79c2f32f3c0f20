import { expect, test } from './fixtures';

test('form fields are filled in by keyboard alone', async ({ page }) => {
  await page.goto('/kit?show=fields');
  const { keyboard } = page;
  const field = (name: string) => page.getByRole('textbox', { name, exact: true });
  const button = (name: string) => page.getByRole('button', { name, exact: true });

  // The list of countries starts at the chosen one; a letter goes to the next that starts with it.
  await button('Country: United States, +1').focus();
  await keyboard.press('Enter');
  await expect(page.getByRole('radio', { name: 'United States' })).toBeFocused();
  for (const country of ['Gabon', 'Gambia', 'Georgia']) {
    await keyboard.press('g');
    await expect(page.getByRole('radio', { name: country })).toBeFocused();
  }
  await keyboard.press('ArrowDown');
  await keyboard.press('Space');
  await expect(button('Country: Germany, +49')).toBeFocused();

  await keyboard.press('Tab');
  await expect(field('phone number')).toBeFocused();
  await keyboard.type('(030) 12-34');
  await expect(field('phone number')).toHaveValue('0301234');

  await field('password').focus();
  await expect(field('password')).toHaveAttribute('type', 'password');
  await keyboard.press('Tab');
  await keyboard.press('Space');
  await expect(button('Hide password')).toBeFocused();
  await expect(field('password')).not.toHaveAttribute('type', 'password');

  await button('Clear email address').focus();
  await keyboard.press('Enter');
  await expect(field('email address')).toHaveValue('');
});
