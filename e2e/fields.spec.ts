import { expect, test } from './fixtures';

test.use({ hasTouch: true });

test('form fields are filled in by keyboard alone', async ({ page }) => {
  await page.goto('/kit?show=fields');
  const { keyboard } = page;
  const field = (name: string) => page.getByRole('textbox', { name, exact: true });
  const button = (name: string) => page.getByRole('button', { name, exact: true });

  // The list opens with the selected country focused; typing a letter jumps to the next match.
  await button('Country: United States, US +1').focus();
  await keyboard.press('Enter');
  await expect(page.getByRole('radio', { name: 'United States' })).toBeFocused();
  for (const country of ['Gabon', 'Gambia', 'Georgia']) {
    await keyboard.press('g');
    await expect(page.getByRole('radio', { name: country })).toBeFocused();
  }
  await keyboard.press('ArrowDown');
  await keyboard.press('Space');
  await expect(button('Country: Germany, DE +49')).toBeFocused();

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
  await expect(field('email address')).toBeFocused();
});

test('a field says what is wrong with it', async ({ page }) => {
  await page.goto('/kit?show=fields');
  const field = (name: string) => page.getByRole('textbox', { name, exact: true });
  await expect(field('new password')).toHaveAccessibleDescription('Too short');
  for (const [name, isInvalid] of [
    ['new password', 'true'],
    ['new email address', 'true'],
    ['email address', 'false'],
  ] as const) {
    await expect(field(name)).toHaveAttribute('aria-invalid', isInvalid);
  }
});

for (const way of ['touch', 'keyboard'] as const) {
  test(`after a search is cleared by ${way}, the next one can be typed`, async ({ page }) => {
    await page.goto('/kit?show=fields');
    const field = page.getByRole('searchbox', { name: 'Search podcasts' });
    await field.fill('trains');
    const crosses = page.getByRole('button', { name: 'Clear search' });
    await (way === 'touch' ? crosses.last().tap() : crosses.last().press('Enter'));
    await expect(field).toHaveValue('');
    await page.keyboard.type('boats');
    await expect(field).toHaveValue('boats');
  });
}
