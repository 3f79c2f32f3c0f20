import type { Page } from '@playwright/test';
import type { DemoService } from './demoService';
import { expect, settle, test } from './fixtures';
import { episodeIDsOf, makeList } from './lists';
import { exposeAudioElement, goToLastSecond, secondsPlayed } from './sound';
import { openAs, openRoute, shownButton, shownHeading } from './steps';

const field = (page: Page, name: string) => page.getByRole('textbox', { name });
const failure = (page: Page) => page.getByText('An error has occurred.');

const refuse = (service: DemoService, match: string) =>
  service.fault(match, { status: 500, body: { success: false } });

const salt = 'Salt before, salt after';
const stock = 'Stock, and why it takes all day';
const deepKitchen = 3;

/** Creates a list with an episode, a show and another episode, added in that order. */
async function kitchenList(service: DemoService) {
  const [stockID = 0, saltID = 0] = await episodeIDsOf(service, deepKitchen);
  return makeList(service, 'List A', [
    { episode_id: [stockID] },
    { podcast_id: [deepKitchen] },
    { episode_id: [saltID] },
  ]);
}

async function edit(page: Page) {
  await shownButton(page, 'List options').click();
  await shownButton(page, 'Edit list').click();
}

// Each of these tests goes through several pages.
test.describe.configure({ timeout: 90_000 });

test('a list plays in its order, over a show, to its end', async ({ page, service }) => {
  await exposeAudioElement(page);
  await openAs(page, service, 'dana', 'ListDetailsPage', {
    playlistID: await kitchenList(service),
  });
  await expect(page.getByTestId('list-item').nth(2)).toContainText(stock);

  const bar = page.getByTestId('mini-player').filter({ visible: true });
  await shownButton(page, 'Play').click();
  for (const title of [salt, stock]) {
    await expect(bar).toContainText(title);
    await expect.poll(() => secondsPlayed(page)).toBeGreaterThan(0);
    await goToLastSecond(page);
  }
  await expect(bar).toBeHidden();
});

test('a list stays itself while its episode goes into others', async ({ page, service }) => {
  const playlistID = await kitchenList(service);
  await openAs(page, service, 'dana', 'ListDetailsPage', { playlistID });
  await shownButton(page, new RegExp(`^${salt}`))
    .first()
    .click();
  const openLists = async () => {
    await shownButton(page, 'Share').click();
    await shownButton(page, 'Add to list').click();
  };

  await openLists();
  await page.getByRole('searchbox', { name: 'Search lists' }).fill('road');
  await expect(page.getByRole('radio', { name: /^List A/ })).toBeHidden();
  await page.getByRole('radio', { name: /^Road trip north \d/ }).click();
  await shownButton(page, 'Add to list').click();
  await expect
    .poll(async () => (await service.commands('add_playlist_item_to_playlist')).map(Object.keys))
    .toEqual([['command', 'playlist_id', 'episode_id', 'request_id']]);

  await openLists();
  await shownButton(page, 'Create new list').click();
  await field(page, 'Name your list').fill('  ');
  await field(page, 'Description').fill(' Words of B ');
  await shownButton(page, 'Create').click();
  await expect(page.getByText('Please name your list')).toBeVisible();
  await field(page, 'Name your list').fill('List B');
  await shownButton(page, 'Create').dblclick();
  await expect(shownHeading(page, 'List B')).toBeVisible();
  await expect(shownButton(page, `Options: ${salt}`)).toBeVisible();
  await expect(page.getByRole('dialog')).toBeHidden();
  expect(await service.commands('add_playlist')).toMatchObject([
    { title: 'List B', description: 'Words of B' },
  ]);

  await shownButton(page, 'Back').click();
  await expect(shownHeading(page, 'List B')).toBeHidden();
  await shownButton(page, 'Back').click();
  await expect(shownHeading(page, 'List A')).toBeVisible();
  await expect(shownButton(page, /^Options: /)).toHaveCount(3);
  await edit(page);
  await expect(field(page, 'Name your list')).toHaveValue('List A');
  await expect(field(page, 'Description')).toHaveValue('About List A');
  await field(page, 'Description').fill('For the stove');
  await shownButton(page, 'Save').click();
  // Another device may have renamed the list meanwhile.
  await expect
    .poll(() => service.commands('update_playlist'))
    .toMatchObject([{ playlist_id: playlistID, title: null, description: 'For the stove' }]);
});

test('the owner edits a list, keeps the words of a refused save, and deletes it', async ({
  page,
  service,
}) => {
  const playlistID = await kitchenList(service);
  await openAs(page, service, 'dana', 'ListDetailsPage', { playlistID });
  await expect(shownHeading(page, 'List A')).toBeVisible();
  await edit(page);
  await shownButton(page, 'Remove: Deep Kitchen').click();
  await expect(shownButton(page, /^Remove: /)).toHaveCount(2);

  await field(page, 'Name your list').fill('');
  await shownButton(page, 'Save').click();
  const invalid = page.getByText('List name and description cannot be empty');
  await expect(invalid).toBeVisible();
  await invalid.click();
  await field(page, 'Name your list').fill('Supper');
  await refuse(service, 'update_playlist');
  await shownButton(page, 'Save').click();
  await expect(failure(page)).toBeVisible();
  await expect(field(page, 'Name your list')).toHaveValue('Supper');
  await failure(page).click();
  await shownButton(page, 'Save').click();
  await expect(shownHeading(page, 'Supper')).toBeVisible();

  await shownButton(page, 'List options').click();
  await shownButton(page, 'Make list private').click();
  await expect(page.getByLabel('Private', { exact: true })).toBeVisible();

  await settle(page);
  await edit(page);
  await shownButton(page, 'Delete list').click();
  await expect(page.getByRole('searchbox', { name: 'Search podcasts' })).toBeVisible();
  await openRoute(page, 'ListDetailsPage', { playlistID });
  await expect(page.getByText('It has been deleted, or made private.')).toBeVisible();
});

test('a list is filled from what was heard, and from a show that is found', async ({
  page,
  service,
}) => {
  const playlistID = await makeList(service, 'Empty', []);
  await openAs(page, service, 'dana', 'ListDetailsPage', { playlistID });
  await expect(page.getByText("You don't have anything in your list yet.")).toBeVisible();
  await shownButton(page, /^Add: /)
    .first()
    .click();
  await expect(shownButton(page, /^Options: /)).toHaveCount(1);

  const search = page
    .getByRole('searchbox', { name: 'Search', exact: true })
    .filter({ visible: true });
  await shownButton(page, 'Add to List').click();
  await search.fill('deep kitchen');
  await shownButton(page, 'Open: Deep Kitchen').click();
  await refuse(service, 'add_playlist_item_to_playlist');
  await shownButton(page, 'Add: Deep Kitchen').click();
  await failure(page).click();
  await shownButton(page, 'Add: Deep Kitchen').click();
  await shownButton(page, `Add: ${salt}`).click();
  await shownButton(page, `Add: ${stock}`).click();

  // Pressing the tick removes an episode only in the search results.
  await expect(shownButton(page, /^In the list: /)).toHaveCount(1);
  await search.fill('salt');
  await shownButton(page, `In the list: ${salt}`).click();
  await expect(shownButton(page, `Add: ${salt}`)).toBeVisible();
  expect(await service.commands('get_podcast_episode_ids')).toMatchObject([
    { podcast_id: deepKitchen, result_count: 10 },
  ]);

  await shownButton(page, 'Back').click();
  await expect(search).toHaveValue('deep kitchen');
  await shownButton(page, 'Back').click();
  await expect(shownButton(page, /^Options: /)).toHaveCount(3);
});

test('what is picked for a post in a group goes into no list, and both pages close', async ({
  page,
  service,
}) => {
  await openAs(page, service, 'dana', 'ListAddPage', { isFromGroup: true });
  await expect(shownHeading(page, 'Add to Post')).toBeVisible();
  await expect(shownButton(page, /^Add: /)).toHaveCount(10);
  await page.getByRole('searchbox', { name: 'Search', exact: true }).fill('deep kitchen');
  await shownButton(page, 'Open: Deep Kitchen').click();
  await shownButton(page, `Add: ${salt}`).click();
  await expect(page.getByRole('searchbox', { name: 'Search podcasts' })).toBeVisible();
  expect(await service.commands('add_playlist_item_to_playlist')).toEqual([]);
});

test('a long list has all its items, the last added first', async ({ page, service }) => {
  const episode_id = await episodeIDsOf(service, 1, 70);
  const playlistID = await makeList(service, 'Long', [
    { podcast_id: [deepKitchen] },
    { episode_id },
  ]);
  await openAs(page, service, 'omar', 'ListDetailsPage', { playlistID });
  await page.getByTestId('list-item').first().hover();
  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    await expect(shownButton(page, 'Options: Deep Kitchen')).toBeInViewport({ timeout: 200 });
  }).toPass({ intervals: [50] });

  await shownButton(page, 'Options: Deep Kitchen').click();
  await expect(page.getByTestId('cog-menu').getByRole('button')).toHaveText([
    /^(Unb|B)ookmark podcast$/,
    'Share podcast',
    'Cancel',
  ]);
});

test('no failure leaves the waiting dialog up, and a link is copied in the end', async ({
  page,
  service,
  context,
}) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await openAs(page, service, 'dana', 'ListDetailsPage');
  const waiting = page.getByText('Preparing your content to share...');
  await shownButton(page, 'Share').click();
  await expect(shownButton(page, 'Copy link')).toBeVisible();
  await expect(shownButton(page, 'Add to list')).toBeHidden();

  await refuse(service, 'share/generic');
  await shownButton(page, 'Copy link').click();
  await expect(failure(page)).toBeVisible();
  await expect(waiting).toBeHidden();

  const release = await service.hold('share/generic');
  await shownButton(page, 'Copy link').click();
  await expect(waiting).toBeVisible();
  await release();
  await expect(page.getByText('Copied link to clipboard')).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toMatch(/^http.*501/);

  await shownButton(page, 'Share').click();
  await context.setOffline(true);
  await shownButton(page, 'Share to Instagram Stories').click();
  await expect(page.getByText(/It looks like you're offline/)).toBeVisible();
  await expect(waiting).toBeHidden();
  await expect(shownButton(page, 'Copy link')).toBeHidden();
});
