import { expect, settle, test } from './fixtures';
import { leaveSignedIn } from './savedState';
import { button, openShow } from './steps';

test('a review mentions somebody, outlasts a refusal, and leads to them', async ({
  page,
  service,
}) => {
  await leaveSignedIn(page, service.address);
  await page.goto('/');
  await openShow(page, 'Deep Kitchen');
  await expect(page.getByRole('heading', { name: 'Deep Kitchen' })).toBeVisible();
  await settle(page);
  await page.getByText('Stock, and why it takes all day').click();

  const box = page.getByRole('textbox', { name: 'Write a review...' });
  await service.control('fault', { match: 'searchTerm=oma', answer: { status: 500 }, times: 1 });
  await box.pressSequentially('One for\n@oma');
  await button(page, 'Try again').click();
  await button(page, 'Omar Reyes @omar').click();
  await page.keyboard.type('to hear');
  await expect(box).toHaveValue('One for\n@omar to hear');

  const refusal = { status: 400, body: { detail: { user_msg: 'Not now.' } } };
  await service.control('fault', { match: 'create-feed-item', answer: refusal, times: 1 });
  await button(page, 'Post').click();
  await expect(page.getByText('Not now.')).toBeVisible();
  await expect(box).toHaveValue('One for\n@omar to hear');
  await button(page, 'Post').click();
  await expect(box).toHaveValue('');

  const mention = page.getByRole('link', { name: '@omar' });
  await expect(mention.locator('..')).toHaveJSProperty('textContent', 'One for\n@omar to hear');
  await settle(page);
  await mention.press('Enter');
  await expect(box).toBeHidden();
});

test('the coloured text lies exactly behind the field, wrapped and scrolled', async ({ page }) => {
  await page.goto('/kit?show=mentions');
  const box = page.getByRole('group', { name: 'scrolling' }).getByRole('textbox');
  const misfit = () =>
    box.evaluate((field) =>
      (['scrollTop', 'scrollHeight', 'clientWidth', 'clientHeight'] as const).filter(
        (measure) => field[measure] !== field.previousElementSibling?.[measure],
      ),
    );

  await box.press('Control+End');
  for (const text of [` ${'unbroken'.repeat(9)}`, ' '.repeat(70), '\n\n']) {
    await page.keyboard.type(text);
    await expect.poll(misfit).toEqual([]);
  }
  await expect(box).not.toHaveJSProperty('scrollTop', 0);
  await box.press('Control+Home');
  await expect.poll(misfit).toEqual([]);
});
