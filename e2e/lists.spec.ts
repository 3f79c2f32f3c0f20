import type { Page } from '@playwright/test';
import type { DemoService } from './demoService';
import { expect, settle, test } from './fixtures';
import { episodeIDsOf, makeList } from './lists';
import { goToLastSecond, secondsPlayed, watchSound } from './sound';
import { openAs, openRoute } from './steps';

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true });
const heading = (page: Page, name: string) =>
  page.getByRole('heading', { name, exact: true }).filter({ visible: true });
const field = (page: Page, name: string) => page.getByRole('textbox', { name });
const failure = (page: Page) => page.getByText('An error has occurred.');

const refuse = (service: DemoService, match: string) =>
  service.control('fault', { match, answer: { status: 500, body: { success: false } }, times: 1 });

const salt = 'Salt before, salt after';
const stock = 'Stock, and why it takes all day';
const deepKitchen = 3;

/** Added in this order: an episode, a show, an episode. */
async function kitchenList(service: DemoService) {
  const [stockID = 0, saltID = 0] = await episodeIDsOf(service, deepKitchen);
  return makeList(service, 'List A', [
    { episode_id: [stockID] },
    { podcast_id: [deepKitchen] },
    { episode_id: [saltID] },
  ]);
}

async function edit(page: Page) {
  await button(page, 'List options').click();
  await button(page, 'Edit list').click();
}

// Long roads, over several pages each.
test.describe.configure({ timeout: 90_000 });

test('a list plays in its order, over a show, to its end', async ({ page, service }) => {
  await watchSound(page);
  await openAs(page, service, 'dana', 'ListDetailsPage', {
    playlistID: await kitchenList(service),
  });
  await expect(page.getByTestId('list-item').nth(2)).toContainText(stock);

  const bar = page.getByTestId('mini-player').filter({ visible: true });
  await button(page, 'Play').click();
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
  await button(page, new RegExp(`^${salt}`))
    .first()
    .click();
  const openLists = async () => {
    await button(page, 'Share').click();
    await button(page, 'Add to list').click();
  };

  await openLists();
  await page.getByRole('searchbox', { name: 'Search lists' }).fill('road');
  await expect(page.getByRole('radio', { name: /^List A/ })).toBeHidden();
  await page.getByRole('radio', { name: /^Road trip north \d/ }).click();
  await button(page, 'Add to list').click();
  await expect
    .poll(async () => (await service.commands('add_playlist_item_to_playlist')).map(Object.keys))
    .toEqual([['command', 'playlist_id', 'episode_id', 'request_id']]);

  await openLists();
  await button(page, 'Create new list').click();
  await field(page, 'Name your list').fill('  ');
  await field(page, 'Description').fill(' Words of B ');
  await button(page, 'Create').click();
  await expect(page.getByText('Please name your list')).toBeVisible();
  await field(page, 'Name your list').fill('List B');
  await button(page, 'Create').dblclick();
  await expect(heading(page, 'List B')).toBeVisible();
  await expect(button(page, `Options: ${salt}`)).toBeVisible();
  await expect(page.getByRole('dialog')).toBeHidden();
  expect(await service.commands('add_playlist')).toMatchObject([
    { title: 'List B', description: 'Words of B' },
  ]);

  await button(page, 'Back').click();
  await expect(heading(page, 'List B')).toBeHidden();
  await button(page, 'Back').click();
  await expect(heading(page, 'List A')).toBeVisible();
  await expect(button(page, /^Options: /)).toHaveCount(3);
  await edit(page);
  await button(page, 'Save').click();
  await expect
    .poll(() => service.commands('update_playlist'))
    .toMatchObject([{ playlist_id: playlistID, title: 'List A', description: 'About List A' }]);
});

test('the owner edits a list, keeps the words of a refused save, and deletes it', async ({
  page,
  service,
}) => {
  const playlistID = await kitchenList(service);
  await openAs(page, service, 'dana', 'ListDetailsPage', { playlistID });
  await expect(heading(page, 'List A')).toBeVisible();
  await edit(page);
  await button(page, 'Remove: Deep Kitchen').click();
  await expect(button(page, /^Remove: /)).toHaveCount(2);

  await field(page, 'Name your list').fill('Supper');
  await refuse(service, 'update_playlist');
  await button(page, 'Save').click();
  await expect(failure(page)).toBeVisible();
  await expect(field(page, 'Name your list')).toHaveValue('Supper');
  await failure(page).click();
  await button(page, 'Save').click();
  await expect(heading(page, 'Supper')).toBeVisible();

  await button(page, 'List options').click();
  await button(page, 'Make list private').click();
  await expect(page.getByLabel('Private', { exact: true })).toBeVisible();

  await settle(page);
  await edit(page);
  await button(page, 'Delete list').click();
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
  await button(page, /^Add: /)
    .first()
    .click();
  await expect(button(page, /^Options: /)).toHaveCount(1);

  const search = page
    .getByRole('searchbox', { name: 'Search', exact: true })
    .filter({ visible: true });
  await button(page, 'Add to List').click();
  await search.fill('deep kitchen');
  await button(page, 'Open: Deep Kitchen').click();
  await refuse(service, 'add_playlist_item_to_playlist');
  await button(page, 'Add: Deep Kitchen').click();
  await failure(page).click();
  await button(page, 'Add: Deep Kitchen').click();
  await button(page, `Add: ${salt}`).click();
  await button(page, `Add: ${stock}`).click();

  // Only among the results does a tick take an episode out again.
  await expect(button(page, /^In the list: /)).toHaveCount(1);
  await search.fill('salt');
  await button(page, `In the list: ${salt}`).click();
  await expect(button(page, `Add: ${salt}`)).toBeVisible();
  expect(await service.commands('get_podcast_episode_ids')).toMatchObject([
    { podcast_id: deepKitchen, result_count: 10 },
  ]);

  await button(page, 'Back').click();
  await expect(search).toHaveValue('deep kitchen');
  await button(page, 'Back').click();
  await expect(button(page, /^Options: /)).toHaveCount(3);
});

test('what is picked for a post in a group goes into no list, and both pages close', async ({
  page,
  service,
}) => {
  await openAs(page, service, 'dana', 'ListAddPage', { isFromGroup: true });
  await expect(heading(page, 'Add to Post')).toBeVisible();
  await expect(button(page, /^Add: /)).toHaveCount(10);
  await page.getByRole('searchbox', { name: 'Search', exact: true }).fill('deep kitchen');
  await button(page, 'Open: Deep Kitchen').click();
  await button(page, `Add: ${salt}`).click();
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
    await expect(button(page, 'Options: Deep Kitchen')).toBeInViewport({ timeout: 200 });
  }).toPass({ intervals: [50] });

  await button(page, 'Options: Deep Kitchen').click();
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
  await button(page, 'Share').click();
  await expect(button(page, 'Copy link')).toBeVisible();
  await expect(button(page, 'Add to list')).toBeHidden();

  await refuse(service, 'share/generic');
  await button(page, 'Copy link').click();
  await expect(failure(page)).toBeVisible();
  await expect(waiting).toBeHidden();

  await service.control('fault', { match: 'share/generic', answer: { delay: 700 }, times: 1 });
  await button(page, 'Copy link').click();
  await expect(waiting).toBeVisible();
  await expect(page.getByText('Copied link to clipboard')).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toMatch(/^http.*501/);

  await button(page, 'Share').click();
  await context.setOffline(true);
  await button(page, 'Share to Instagram Stories').click();
  await expect(page.getByText(/It looks like you're offline/)).toBeVisible();
  await expect(waiting).toBeHidden();
  await expect(button(page, 'Copy link')).toBeHidden();
});
