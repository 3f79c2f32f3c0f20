import type { Page } from '@playwright/test';
import { expect, settle, test } from './fixtures';
import { savedSlices } from './savedState';
import { exposeAudioElement, secondsPlayed } from './sound';
import { button, openAs, openRoute, openShow, shown, shownButton } from './steps';

const libraryTab = (page: Page) => page.getByRole('tab', { name: 'Library' });
const section = (page: Page, name: string) => page.getByRole('region', { name });
const removeButtons = (page: Page) => page.getByRole('button', { name: /^Remove / });

const headings = [
  'Continue listening',
  'Bookmarks',
  'Latest episodes',
  'My subscriptions',
  'Episodes to rate',
];

/** Waits for the ten tiles of each section, and returns their texts. */
async function tilesOf(page: Page) {
  const tiles = [];
  for (const heading of headings) {
    const named = section(page, heading).getByRole('button', { name: /^(?!View all)./i });
    await expect(named).toHaveCount(10);
    tiles.push(await named.allInnerTexts());
  }
  return tiles;
}

test('in flight mode, after a restart and a trimming, the tiles are there and the downloads play', async ({
  page,
  service,
  context,
}) => {
  test.slow();
  const titles = ['Stock, and why it takes all day', 'Salt before, salt after'];
  await exposeAudioElement(page);
  await openAs(page, service, 'dana', 'Search');
  await openShow(page, 'Deep Kitchen');
  for (const [index] of titles.entries()) {
    await button(page, 'Download').first().click();
    await expect(button(page, 'Delete download')).toHaveCount(index + 1);
  }
  await libraryTab(page).click();
  const tiles = await tilesOf(page);

  // Fills the saved cache far beyond its limit, and leaves the downloaded episodes out.
  const saved = async () =>
    JSON.parse((await savedSlices(page, {}, 'episodesDataCache')) ?? '[]') as {
      id: number;
      title: string;
    }[];
  const isSaved = async (key: string, text: string) =>
    (await savedSlices(page, {}, key))?.includes(text);
  await expect.poll(async () => (await saved()).length).toBeGreaterThan(25);
  await expect.poll(() => isSaved('downloadedEpisodesDataCache', titles[1] ?? '')).toBe(true);
  await settle(page);
  await page.goto('/control/log');
  const known = (await saved()).filter(({ title }) => !titles.includes(title));
  const others = Array.from({ length: 5000 }, (_, index) => ({ id: 100_000 + index }));
  await savedSlices(page, { episodesDataCache: JSON.stringify([...known, ...others]) });
  await page.goto('/');
  await libraryTab(page).waitFor();
  await expect.poll(async () => (await saved()).length).toBeLessThan(300);

  // As on a phone in flight mode: the app's own files load, and nothing else.
  await page.route(/^http/, (route, request) => {
    const isOwn = /^\/(_expo\/|assets\/|$)/.test(new URL(request.url()).pathname);
    return isOwn ? route.continue() : route.abort('internetdisconnected');
  });
  await page.routeWebSocket(/./, (socket) => socket.close());
  await context.addInitScript(() => Object.defineProperty(navigator, 'onLine', { value: false }));
  await page.addLocatorHandler(page.getByRole('alertdialog'), (alert) =>
    alert.getByRole('button').click(),
  );
  await page.reload();
  await libraryTab(page).click();
  expect(await tilesOf(page)).toEqual(tiles);

  await button(page, 'View downloads').click();
  await expect(page.getByRole('heading', { name: 'Deep Kitchen' })).toBeVisible();
  const keptPictures = () =>
    page
      .locator('img[src^="blob:"]')
      .filter({ visible: true })
      .evaluateAll(
        (all: HTMLImageElement[]) => all.filter(({ naturalWidth }) => naturalWidth > 0).length,
      );
  await expect.poll(keptPictures).toBe(2);
  for (const title of titles) {
    await button(page, `Play ${title}`).click();
    await expect(button(page, `Open the player: ${title}`)).toBeVisible();
    await expect.poll(() => secondsPlayed(page)).toBeGreaterThan(0.3);
    await expect.poll(keptPictures).toBe(3);
    await button(page, 'Close the player').click();
  }
});

test('downloads are deleted one by one without a question, and all with one', async ({
  page,
  service,
}) => {
  await openAs(page, service, 'dana', 'PodcastDetailsPage', { podcastID: 3 });
  for (const count of [1, 2]) {
    await button(page, 'Download').first().click();
    await expect(button(page, 'Delete download')).toHaveCount(count);
  }
  await page.route(/\/audio\//, () => {}, { times: 1 });
  await button(page, 'Download').first().click();
  await button(page, 'Download').first().click();
  await expect(button(page, 'Cancel download')).toHaveCount(2);

  await openRoute(page, 'AllDownloadsPage');
  const rows = page.getByRole('button', { name: /^Play / });
  await button(page, 'Clear all').click();
  await button(page, 'Cancel').click();
  await expect(rows).toHaveCount(2);

  await button(page, 'Delete Salt before, salt after').press('Enter');
  await expect(rows).toHaveCount(1);
  await button(page, 'Clear all').click();
  await button(page, 'Yes, delete them').click();
  await expect(page.getByText('No downloads yet?')).toBeVisible();
  // The queue is empty too.
  await button(page, 'Back').click();
  await expect(button(page, /^(Cancel|Delete) download$/)).toHaveCount(0);
});

test('a section that is refused says so, and doesn’t look empty', async ({ page, service }) => {
  await service.failCommand('get_bookmarks_id_array', 99);
  await openAs(page, service, 'dana', 'Search');
  await libraryTab(page).click();
  await expect(section(page, 'Bookmarks')).toContainText('Bookmarks could not be loaded.');
  await expect(button(page, 'View All: Bookmarks')).toBeHidden();
});

test('a removed bookmark leaves the others in sight; a refused removal comes back', async ({
  page,
  service,
}) => {
  await page.setViewportSize({ width: 390, height: 3000 });
  await openAs(page, service, 'dana', 'Library');
  await button(page, 'View All: Bookmarks').click();
  await expect(removeButtons(page)).toHaveCount(30);

  await removeButtons(page).first().click();
  // This reload cuts the store's list to ten; the page must keep its other rows.
  await expect
    .poll(async () => (await service.commands('get_bookmarks_id_array')).at(-1))
    .toMatchObject({ result_count: 10 });
  await expect(removeButtons(page)).toHaveCount(29);

  await service.failCommand('add_remove_bookmark');
  await removeButtons(page).first().click();
  await expect(page.getByText('An error has occurred.')).toBeVisible();
  await expect(removeButtons(page)).toHaveCount(29);
});

test('an episode’s page and the list of bookmarks follow each other', async ({ page, service }) => {
  const bookmark = shown(page, 'EpisodeDetailsPage').getByRole('switch', { name: 'Bookmark' });
  const rows = shown(page, 'AllBookmarksPage').getByRole('button', { name: /^Remove / });
  await page.setViewportSize({ width: 390, height: 3000 });
  await openAs(page, service, 'dana', 'EpisodeDetailsPage');
  await bookmark.click();
  await expect(bookmark).toBeChecked();

  await openRoute(page, 'AllBookmarksPage');
  await expect(rows).toHaveCount(31);
  await rows.first().click();
  await expect(rows).toHaveCount(30);
  await shownButton(page, 'Back').click();
  await expect(bookmark).not.toBeChecked();

  await bookmark.click();
  await openRoute(page, 'AllBookmarksPage');
  await expect(rows).toHaveCount(31);
  await openRoute(page, 'EpisodeDetailsPage');
  await bookmark.click();
  await shownButton(page, 'Back').click();
  await expect(rows).toHaveCount(30);

  // An episode that the open list has never had.
  await openRoute(page, 'EpisodeDetailsPage', { episodeID: 1505 });
  await bookmark.click();
  await expect(bookmark).toBeChecked();
  await shownButton(page, 'Back').click();
  await expect(rows).toHaveCount(31);
});

test('the subscriptions come ten by ten, and Remove never subscribes anew', async ({
  page,
  service,
}) => {
  await page.setViewportSize({ width: 390, height: 3000 });
  await openAs(page, service, 'dana', 'AllMyShowsPage');
  const requests = () => service.commands('get_subscibed_podcast_ids');
  const pages = [10, 20, 30].map((result_count) => ({ result_count }));
  // Each page is requested only after the one before it has rendered.
  for (const next of pages) {
    await expect.poll(requests).toContainEqual(expect.objectContaining(next));
  }
  await expect(removeButtons(page)).toHaveCount(27);
  expect(await requests()).toMatchObject(pages);

  const command = 'add_remove_subscription_with_podcast_id';
  await service.control('act', { as: 'dana', command, item_id: 1 });
  await button(page, 'Remove The Long Way Home').click();
  await expect(removeButtons(page)).toHaveCount(26);
  await expect.poll(() => service.commands(command)).toHaveLength(2);
  const now = await service.control('act', {
    as: 'dana',
    command: 'get_subscibed_podcast_ids',
    result_count: 99,
  });
  expect(now).toMatchObject({ podcast_ids: expect.not.arrayContaining([1]) });
});

test('an import counts the shows that were subscribed to', async ({ page, service }) => {
  await service.failCommand('add_subscription_with_itunes');
  await openAs(page, service, 'dana', 'ImportSubscriptionsPage');
  await expect(page.getByRole('heading', { name: 'Subscribed to 3 shows' })).toBeVisible();
  await expect(page.getByText('Some of your shows could not be imported.')).toBeVisible();
  await button(page, 'The Teapot Expedition').click();
  await expect(page.getByText('Subscribed to show')).toBeVisible();
});
