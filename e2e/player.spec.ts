import type { Page } from '@playwright/test';
import type { DemoService } from './demoService';
import { expect, settle, test } from './fixtures';
import { episodeIDsOf } from './lists';
import { savedSlices } from './savedState';
import { exposeAudioElement, goToLastSecond, goToSecond, secondsPlayed, sound } from './sound';
import { button, openShow, startAs } from './steps';

const bar = (page: Page) => page.getByTestId('mini-player').filter({ visible: true });
const play = (page: Page, title: string) =>
  page.getByRole('button', { name: `Play ${title}` }).click();

const salt = 'Salt before, salt after';
const stock = 'Stock, and why it takes all day';
const deepKitchen = 3;

/** The playback positions reported to the server, in seconds, oldest first. */
const reportedPositions = async (service: DemoService) =>
  (await service.requestsTo('set-listen-progress')).map(({ body }) =>
    Number((body as { played_duration: string }).played_duration),
  );

async function listen(page: Page, title: string) {
  await play(page, title);
  await expect(bar(page)).toContainText(title);
  await expect.poll(() => secondsPlayed(page)).toBeGreaterThan(0);
}

test.beforeEach(async ({ page, service }) => {
  await exposeAudioElement(page);
  await startAs(page, service, 'dana');
  await openShow(page, 'Deep Kitchen');
});

test('at its end an episode gives way to the next one, and the last one closes the player', async ({
  page,
}) => {
  await play(page, 'Salt before, salt after');
  await expect.poll(() => secondsPlayed(page)).toBeGreaterThan(0);
  await goToLastSecond(page);
  await expect(bar(page)).toContainText('Stock, and why it takes all day');
  await expect.poll(() => secondsPlayed(page)).toBeGreaterThan(0);
  await goToLastSecond(page);
  await expect(bar(page)).toBeHidden();
  await expect(page.getByRole('alertdialog')).toBeHidden();
});

test('an episode whose audio is gone says so, and leaves no player behind', async ({
  page,
  service,
}) => {
  await service.fault('/audio/', { status: 404, body: {} }, 9);
  await play(page, 'Salt before, salt after');
  const alert = page.getByRole('alertdialog', { name: 'Sonavera' });
  await expect(alert).toContainText('Oops unfortunately this episode is not available!');
  await alert.getByRole('button', { name: 'Ok' }).click();
  await expect(bar(page)).toBeHidden();
});

test('without a connection a download is played all the same', async ({ page, context }) => {
  await page.getByRole('button', { name: 'Download' }).first().click();
  await expect(page.getByRole('button', { name: 'Delete download' })).toBeVisible();
  await context.setOffline(true);
  await play(page, 'Stock, and why it takes all day');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Ok' }).click();
  await expect.poll(() => secondsPlayed(page)).toBeGreaterThan(1);
});

test('an episode goes on where another device left it, however late the server says so', async ({
  page,
  service,
}) => {
  const [, episode_id] = await episodeIDsOf(service, deepKitchen);
  await service.control('act', {
    as: 'dana',
    command: 'create_episode_listen_progress',
    episode_id,
    played_duration: 150,
  });
  const release = await service.hold('my-listen-progress');
  await listen(page, salt);
  await release();
  await expect.poll(() => secondsPlayed(page)).toBeGreaterThanOrEqual(120);
  await goToSecond(page, 151);
  await expect.poll(() => reportedPositions(service)).not.toEqual([]);
  expect(Math.min(...(await reportedPositions(service)))).toBeGreaterThanOrEqual(150);
});

test('a restart finds the place of a replay, and one that was chosen in silence', async ({
  page,
}) => {
  test.slow();
  const savedPlace = async () =>
    JSON.parse((await savedSlices(page, {}, 'episodePlayer')) ?? '{}').savedPositions?.[0]
      ?.playback;
  async function restartAt(second: number) {
    await expect.poll(savedPlace).toBeCloseTo(second, -1);
    const answered = page.waitForResponse(/my-listen-progress/);
    await page.reload();
    await answered;
    await expect(button(page, 'Play')).toBeVisible();
    await expect.poll(() => secondsPlayed(page)).toBeCloseTo(second, -1);
  }

  await listen(page, stock);
  await goToLastSecond(page);
  await expect(bar(page)).toBeHidden();
  await listen(page, stock);
  await goToSecond(page, 20);
  await button(page, 'Pause').click();
  const paused = await secondsPlayed(page);
  await restartAt(paused);

  await button(page, 'Forward 15 seconds').click();
  await restartAt(paused + 15);
});

test('the download that plays is deleted, and the episode goes on from the web', async ({
  page,
}) => {
  await button(page, 'Download').first().click();
  await expect(button(page, 'Delete download')).toBeVisible();
  await listen(page, stock);
  await goToSecond(page, 60);

  const streamed = page.waitForRequest(/\/audio\//);
  await button(page, 'Delete download').click();
  await streamed;
  await expect.poll(() => secondsPlayed(page)).toBeGreaterThan(62);
  expect(await sound(page)).toMatchObject({ paused: false });
});

test('in a low window the full player keeps its controls, and scrolls its texts', async ({
  page,
}) => {
  await listen(page, salt);
  await button(page, /^Open the player/).click();
  const player = page.getByRole('dialog', { name: 'Player' });
  for (const [width, height] of [
    [844, 390],
    [411, 290],
  ] as const) {
    await page.setViewportSize({ width, height });
    for (const name of ['Pause', 'Share']) {
      await expect(player.getByRole('button', { name })).toBeInViewport({ ratio: 1 });
    }
  }
  await player.getByText(salt).hover();
  await page.mouse.wheel(0, 200);
  await expect(player.getByText('Add a review')).toBeInViewport({ ratio: 1 });
});

test('in a low window the sleep timer’s sheet has room for all its buttons', async ({ page }) => {
  await listen(page, salt);
  await bar(page).click();
  await button(page, 'Sleep timer').click();
  await page.setViewportSize({ width: 411, height: 330 });
  await expect(page.getByRole('radio', { checked: true })).toBeInViewport({ ratio: 1 });
  await expect(button(page, 'Close')).toBeInViewport({ ratio: 1 });
  await page.getByRole('radiogroup', { name: 'Sleep after' }).hover();
  await page.mouse.wheel(0, 400);
  await expect(page.getByRole('radio', { checked: true })).toHaveText('End of episode');
  await button(page, 'Start Sleep Timer').click();
  await expect(button(page, /^Sleep timer: /)).toBeVisible();
});

test('Escape closes the share menu, also after a look at the lists, and then the full player', async ({
  page,
}) => {
  await play(page, salt);
  await button(page, /^Open the player/).click();
  const player = page.getByRole('dialog', { name: 'Player' });
  const menu = page.getByRole('dialog', { name: 'Share Menu' });
  await player.getByRole('button', { name: 'Share' }).click();
  await menu.getByRole('button', { name: 'Add to list' }).click();
  await menu.getByRole('button', { name: 'Back to the share menu' }).click();
  await page.keyboard.press('Escape');
  await expect(menu).toBeHidden();
  await expect(player).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(player).toBeHidden();
});

test('a page that opens from the share menu stands straight', async ({ page }) => {
  await play(page, salt);
  await button(page, /^Open the player/).click();
  await button(page, 'Share').click();
  await settle(page);
  // With the mouse alone, because a locator's `click` may scroll the page.
  const choice = await button(page, 'Post to my feed').boundingBox();
  if (choice) await page.mouse.click(choice.x + 40, choice.y + 20);
  await expect(page.getByRole('heading', { name: 'Post to my feed' })).toBeVisible();
  await settle(page);
  expect(await page.evaluate(() => scrollX)).toBe(0);
});

test('a list plays through in its order, over its shows, to its end', async ({ page, service }) => {
  const act = (fields: object) => service.control('act', { as: 'dana', ...fields });
  const made = await act({ command: 'add_playlist', title: 'On the road', description: '' });
  const { playList_id: playlist_id } = made as { playList_id: number };
  const items = [
    { episode_id: 1500 },
    { podcast_id: 3 },
    { episode_id: 1100 },
    { episode_id: 1300 },
    { podcast_id: 2 },
  ];
  for (const item of items) {
    await act({ command: 'add_playlist_item_to_playlist', playlist_id, ...item });
  }

  await page.goto('/kit?show=playingLists');
  await button(page, 'Play On the road').click();
  for (const id of [1300, 1100, 1500]) {
    const { title } = (await act({ path: `v2/episode/details?episodeId=${id}` })) as {
      title: string;
    };
    await expect(bar(page)).toContainText(title);
    await expect.poll(() => secondsPlayed(page)).toBeGreaterThan(0);
    await goToLastSecond(page);
  }
  await expect(bar(page)).toBeHidden();
  await expect(page.getByRole('alertdialog')).toBeHidden();
});

test('the sleep timer’s wheel follows the mouse and the space bar, but not the focus', async ({
  page,
}) => {
  await listen(page, salt);
  await bar(page).click();
  await button(page, 'Sleep timer').click();
  const chosen = page.getByRole('radio', { checked: true });
  const wheel = page.getByRole('radiogroup', { name: 'Sleep after' });
  await page.getByRole('radio', { name: 'End of episode' }).focus();
  await expect.poll(() => wheel.evaluate(({ scrollTop }) => scrollTop)).toBeGreaterThan(80);
  await expect(chosen).toHaveText('30 min');
  await page.keyboard.press('Tab');
  await expect(button(page, 'Start Sleep Timer')).toBeFocused();
  await expect.poll(() => wheel.evaluate(({ scrollTop }) => scrollTop)).toBe(80);
  await page.keyboard.press('Shift+Tab');
  await page.keyboard.press('Space');
  await expect(chosen).toHaveText('End of episode');
  // The wheel first turns to that last row, and would take the mouse along.
  await expect
    .poll(() => wheel.evaluate((list) => list.scrollTop + list.clientHeight - list.scrollHeight))
    .toBe(0);
  await wheel.hover();
  await page.mouse.wheel(0, -400);
  await expect(chosen).toHaveText('60 min');
});
