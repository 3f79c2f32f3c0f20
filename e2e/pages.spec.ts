import { expect, test } from './fixtures';
import { exposeAudioElement, secondsPlayed } from './sound';
import { button, openAs, openRoute } from './steps';

test('a page that fails to draw takes only itself down', async ({ page, service, crashes }) => {
  await exposeAudioElement(page);
  await openAs(page, service, 'dana', 'PodcastDetailsPage');
  await button(page, 'Play A slow train towards the sea').click();
  await expect.poll(() => secondsPlayed(page)).toBeGreaterThan(0);

  const openBroken = () =>
    page.evaluate(`window.isBroken = true; window.openRoute('EpisodeDetailsPage', {
      episodeID: { toString() { if (window.isBroken) throw new Error('Planted'); return '1004'; } },
    })`);
  const apology = page.getByText('Oops looks like something went wrong!');
  await openBroken();
  await expect(apology).toBeVisible();
  const heard = await secondsPlayed(page);
  await expect.poll(() => secondsPlayed(page)).toBeGreaterThan(heard);
  await button(page, 'Back').click();
  await expect(page.getByTestId('page-PodcastDetailsPage')).toBeVisible();

  await openBroken();
  await expect(apology).toBeVisible();
  await page.evaluate('window.isBroken = false');
  await button(page, 'Try again').click();
  await expect(page.getByRole('heading', { name: /^The last bus/ })).toBeVisible();
  expect(crashes.splice(0).join()).toContain('The page EpisodeDetailsPage has crashed');
});

test('a double tap on a back arrow leaves one page', async ({ page, service }) => {
  await openAs(page, service, 'dana', 'Legal');
  await openRoute(page, 'Legal');
  await openRoute(page, 'Legal');
  const pages = page.getByTestId('page-Legal');
  await expect(pages).toHaveCount(3);

  await button(page, 'Back').dblclick({ delay: 40 });
  await expect(pages).toHaveCount(2);
  // As on a phone, where a page still takes taps while it slides out.
  await button(page, 'Back').evaluate((arrow: HTMLElement) => {
    arrow.click();
    arrow.click();
  });
  await expect(pages).toHaveCount(1);
});
