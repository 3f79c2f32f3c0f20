import type { Locator, Page } from '@playwright/test';
import { expect, settle, test } from './fixtures';
import { exposeAudioElement, secondsPlayed } from './sound';
import { shownButton } from './steps';

// Whatever fields are missing or malformed, each page finishes loading, shows no "undefined" or the
// like, and stays usable. `SEED_COUNT=50` runs more seeds.
const seeds = Array.from({ length: Number(process.env.SEED_COUNT ?? 3) }, (_, index) => index + 1);

const seen = (locator: Locator) => locator.filter({ visible: true });
const button = (page: Page, name: string | RegExp) => shownButton(page, name).first();

async function finishesLoading(page: Page) {
  const placeholders = page.locator('[aria-busy="true"], [role="progressbar"]');
  await expect(seen(placeholders)).toHaveCount(0);
  await expect(seen(page.getByText(/\b(undefined|null|NaN)\b|\[object/))).toHaveCount(0);
}

/**
 * Retries until `goal` is visible, since a response may be too malformed to use: with the page's
 * "Try again" button if there is one, else with `again`.
 */
async function reach(page: Page, goal: Locator, again?: () => Promise<unknown>) {
  for (let tries = 0; tries < 10; tries += 1) {
    await settle(page);
    await finishesLoading(page);
    if (await button(page, 'Ok').isVisible()) await button(page, 'Ok').click();
    if (await goal.isVisible()) return;
    if (await button(page, 'Try again').isVisible()) await button(page, 'Try again').click();
    else await again?.();
  }
  await expect(goal).toBeVisible();
}

for (const seed of seeds) {
  test(`from the sign-in to the player through holes, seed ${seed}`, async ({ page, service }) => {
    test.slow();
    await service.control('holes', { seed });
    await exposeAudioElement(page);
    await page.goto('/');

    await button(page, 'Create an account').click();
    await settle(page);
    await button(page, 'terms of use').click();
    await reach(page, page.getByTestId('scroll-Legals').getByText(/Sonavera/));

    await page.goto('/');
    await page.getByText('Already have an account?').click();
    await page.getByRole('textbox', { name: 'Email' }).fill('dana@sonavera.example');
    await page.getByRole('textbox', { name: 'Password' }).fill('sonavera-demo');
    const logIn = () => button(page, 'Log In').click();
    await logIn();
    await reach(page, button(page, 'Skip for now'), logIn);
    await button(page, 'Skip for now').click();

    const search = async () => {
      await page.getByRole('tab', { name: 'Search' }).click();
      await page.getByRole('searchbox').fill('long way');
      await page.keyboard.press('Enter');
    };
    await settle(page);
    await search();
    await reach(page, button(page, 'The Long Way Home'), search);
    await button(page, 'The Long Way Home').click();

    const play = button(page, /^Play \w/);
    await reach(page, play, () => button(page, 'Update episodes').click());
    const title = (await play.getAttribute('aria-label'))?.replace('Play ', '') ?? '';
    await seen(page.getByText(title, { exact: true }))
      .first()
      .click();

    const playEpisode = button(page, /^(Play|Resume|Replay) [eE]pisode$/);
    await reach(page, playEpisode);
    await playEpisode.click();
    // An episode whose audio URL is missing can't play, and shows an error instead.
    const refusal = page.getByText('this episode is not available');
    await expect
      .poll(async () => (await refusal.isVisible()) || (await secondsPlayed(page)) > 0)
      .toBe(true);
    if (await refusal.isVisible()) return;
    await seen(page.getByTestId('mini-player')).click();
    await reach(page, button(page, 'Minimise the player'));

    // The app also restarts from the state that it persisted from those responses.
    await page.reload();
    await reach(page, seen(page.getByTestId('mini-player')));
  });
}
