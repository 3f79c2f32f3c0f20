import { expect, settle, test } from './fixtures';
import { button, openEpisode, startAs } from './steps';

test('a review mentions somebody, outlasts a refusal, and leads to them', async ({
  page,
  service,
}) => {
  await startAs(page, service, 'dana');
  await openEpisode(page, 'Deep Kitchen', 'Stock, and why it takes all day');

  const box = page.getByRole('textbox', { name: 'Write a review...' });
  await service.fault('searchTerm=oma', { status: 500 });
  await box.pressSequentially('One for\n@oma');
  await button(page, 'Try again').click();
  await button(page, 'Omar Reyes @omar').click();
  await page.keyboard.type('to hear');
  await expect(box).toHaveValue('One for\n@omar to hear');

  await service.refuse('create-feed-item');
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

/** Replaces every text on the page with elements of its own, as a browser's translation does. */
function translate() {
  const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  const found: Text[] = [];
  while (texts.nextNode()) found.push(texts.currentNode as Text);
  for (const text of found) {
    if (text.parentElement?.closest('font, script, style, textarea, [translate=no]')) continue;
    const translated = document.createElement('font');
    translated.textContent = text.data;
    text.replaceWith(translated);
  }
}

test('somebody is mentioned while the browser translates the page', async ({ page, service }) => {
  await startAs(page, service, 'dana');
  await openEpisode(page, 'Deep Kitchen', 'Stock, and why it takes all day');
  const box = page.getByRole('textbox', { name: 'Write a review...' });
  await box.pressSequentially('For @oma');
  await page.evaluate(translate);
  await page.getByText('@omar').click();
  await page.evaluate(translate);
  await page.keyboard.type('to hear');
  await expect(box).toHaveValue('For @omar to hear');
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
