import { expect, test } from './fixtures';
import { exposeAudioElement, secondsPlayed } from './sound';
import { button, openEpisode, startAs } from './steps';

test('an episode is played, rated, reviewed and kept', async ({ page, service }) => {
  await exposeAudioElement(page);
  await startAs(page, service, 'dana');
  await openEpisode(page, 'Deep Kitchen', 'Stock, and why it takes all day');
  await expect(page.getByRole('heading', { name: 'Stock, and why' })).toBeVisible();

  await button(page, 'Play episode').click();
  await expect.poll(() => secondsPlayed(page)).toBeGreaterThan(1);

  await page.getByRole('radio', { name: '4 stars' }).click();
  const mine = page.getByText('Dana Demo');
  await expect(mine).toBeVisible();
  await page.getByPlaceholder('Write a review...').fill('Hour six is the one.');
  await button(page, 'Post').click();
  await expect(page.getByPlaceholder('Write a review...')).toHaveValue('');
  await expect(page.getByText('Hour six is the one.')).toBeVisible();
  await expect(page.getByRole('radio', { name: '4 stars' })).toBeChecked();

  const bookmark = page.getByRole('switch', { name: 'Bookmark' }).first();
  await bookmark.click();
  await expect(bookmark).toBeChecked();

  await button(page, 'Back').click();
  await expect(page.getByRole('heading', { name: 'Deep Kitchen' })).toBeVisible();
  await expect(bookmark).toBeChecked();
});
