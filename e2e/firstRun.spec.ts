import { expect, settle, test } from './fixtures';
import { advanceTo, enterAccount } from './signUpSteps';
import { exposeAudioElement, reloadWhilePlaying, secondsPlayed, sound } from './sound';

test('from the first start to an episode, and back to its position after the next start', async ({
  page,
}) => {
  test.slow();
  // Covered pages stay mounted, so match only visible elements.
  const button = (name: string) =>
    page.getByRole('button', { name, exact: true }).filter({ visible: true });
  const tab = (name: string) => page.getByRole('tab', { name }).filter({ visible: true });
  const field = (name: string) => page.getByRole('textbox', { name }).filter({ visible: true });

  await exposeAudioElement(page);
  await page.goto('/');
  await page.getByText('Already have an account?').click();
  await field('Email').fill('dana@sonavera.example');
  await field('Password').fill('sonavera-demo');
  await button('Log In').click();
  await button('Skip for now').click();
  for (const name of ['Feed', 'Library', 'Search', 'Alerts', 'Profile']) {
    await expect(tab(name)).toBeVisible();
  }

  await page.getByRole('searchbox').pressSequentially('kitch', { delay: 40 });
  await button('Deep Kitchen').click();
  await expect(page.getByRole('heading', { name: 'Shows' })).toBeVisible();
  await button('Deep Kitchen').click();
  await button('Play Stock, and why it takes all day').click();
  await expect.poll(() => secondsPlayed(page)).toBeGreaterThan(1);

  const bar = page.getByTestId('mini-player').filter({ visible: true });
  const player = page.getByRole('dialog', { name: 'Player' });
  const control = (name: string) => player.getByRole('button', { name, exact: true });
  await bar.click();
  await player.getByRole('slider').click();
  await expect.poll(() => secondsPlayed(page)).toBeGreaterThan(60);
  const middle = await secondsPlayed(page);
  await control('Forward 15 seconds').click();
  await expect.poll(() => secondsPlayed(page)).toBeGreaterThan(middle + 14);
  await control('Speed: 1x').click();
  await expect.poll(() => sound(page)).toMatchObject({ paused: false, playbackRate: 1.2 });
  await control('Sleep timer').click();
  await page.getByRole('radio', { name: '5 min', exact: true }).click();
  await expect(page.getByRole('radio', { name: '5 min', exact: true })).toBeChecked();
  await button('Start Sleep Timer').click();
  await expect(player.getByText(/^4 : 5/)).toBeVisible();
  await control('Download').click();
  await expect(control('Delete download')).toBeVisible();
  await control('Minimise the player').click();
  await expect(player).toBeHidden();

  await page.getByText('Salt before, salt after').click();
  await expect(page.getByRole('heading', { name: 'Salt before, salt after' })).toBeVisible();
  await expect(button('Pause')).toBeVisible();
  await settle(page);
  await tab('Library').click();
  await expect(page.getByRole('heading', { name: 'Library' })).toBeVisible();
  await expect(bar).toContainText('Stock, and why');
  const place = await secondsPlayed(page);
  await expect.poll(() => secondsPlayed(page)).toBeGreaterThan(place + 1);

  const left = await reloadWhilePlaying(page);
  await bar.waitFor();
  await expect(button('Play')).toBeVisible();
  await expect.poll(() => secondsPlayed(page)).toBeGreaterThan(left - 5);
  const found = await sound(page);
  expect(found).toMatchObject({ paused: true, playbackRate: 1.2 });
  expect(found.currentTime).toBeLessThan(left + 1);
  await bar.click();
  await expect(control('Sleep timer')).toBeVisible();
  await control('Play').click();
  await expect.poll(() => secondsPlayed(page)).toBeGreaterThan(found.currentTime + 1);
});

test('a newcomer from Canada chooses it while the welcome animation runs, and keeps it', async ({
  page,
}) => {
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  await page.goto('/');
  await advanceTo(page, 'Create an account', 'Create your account');
  await button('Country: United States, US +1').click();
  // Below the rows of the first render.
  await expect(page.getByRole('radio', { name: 'Zimbabwe' })).toBeVisible();
  const canada = page.getByRole('radio', { name: 'Canada' });
  await expect(async () => {
    await page.keyboard.press('c');
    await expect(canada).toBeFocused({ timeout: 500 });
  }).toPass();
  await canada.click();
  await enterAccount(page);
  await advanceTo(page, 'Next', 'Introduce yourself');
  await advanceTo(page, 'Back', 'Create your account');
  await expect(button('Country: Canada, CA +1')).toBeVisible();
});
