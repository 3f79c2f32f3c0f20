import type { Page } from '@playwright/test';
import type { DemoService } from './demoService';
import { expect, settle, test } from './fixtures';
import { button, openAs, openRoute, shown } from './steps';

const [dana, omar, lena] = [1, 2, 4];
const refusal = { status: 200, body: { success: false } };

async function openPeople(page: Page, service: DemoService) {
  await openAs(page, service, 'dana', 'Search');
  await page.getByRole('tab', { name: 'People' }).click();
}

async function signInAt(page: Page, network: string, choice: string) {
  const opened = page.waitForEvent('popup');
  await button(page, `Find from ${network}`).click();
  const popup = await opened;
  const closed = popup.waitForEvent('close');
  await popup.getByRole('link', { name: choice }).click({ noWaitAfter: true });
  await closed;
}

test('a search shows the people of the latest term, and says when it fails', async ({
  page,
  service,
}) => {
  await openPeople(page, service);
  const field = page.getByRole('searchbox', { name: 'Search people' });
  const release = await service.hold('searchTerm=lena');
  const asked = page.waitForRequest(/searchTerm=lena/);
  await field.fill('lena');
  const late = (await asked).response();
  await field.fill('omar rey');
  await expect(page.getByText('@omar', { exact: true })).toBeVisible();
  await release();
  await (await late)?.finished();
  await button(page, 'Follow').click();
  await expect(button(page, 'Following')).toBeVisible();
  await expect(page.getByText('@lena')).toBeHidden();

  await service.fault('search/users', 'drop');
  await field.fill('q&z #');
  await button(page, 'Try again').click();
  await expect(page.getByText('No results found...')).toBeVisible();
  expect((await service.log()).map(({ path }) => path)).toContain(
    '/v2/search/users?searchTerm=q%26z%20%23&limit=100&offset=0',
  );
});

test('contacts: a failed search is not one that finds nobody', async ({ page, service }) => {
  await openPeople(page, service);
  const match = 'get_user_ids_for_email_and_phone';
  const find = button(page, 'Find from Contacts');

  await service.fault(match, refusal);
  await find.click();
  await expect(page.getByText('An error has occurred.')).toBeVisible();
  await expect(shown(page, 'NoFollowersPage')).toBeHidden();

  await service.fault(match, { status: 200, body: { user_ids: [] } });
  await find.click();
  await expect(page.getByText('none of your contacts are on Sonavera yet.')).toBeVisible();
  await shown(page, 'NoFollowersPage').getByRole('button', { name: 'Back' }).click();

  await find.click();
  await expect(shown(page, 'AddFollowersPage').getByText('Priya Nair @priya')).toBeVisible();
  await expect
    .poll(async () => (await service.log()).find(({ path }) => path?.includes('i-joined'))?.body)
    .toContain(omar);
});

test('a slow search of the contacts doesn’t interrupt a search for podcasts', async ({
  page,
  service,
}) => {
  await openPeople(page, service);
  const match = 'get_user_ids_for_email_and_phone';
  const release = await service.hold(match);
  await button(page, 'Find from Contacts').click();
  await expect.poll(() => service.commands(match)).toHaveLength(1);
  await page.getByRole('tab', { name: 'Podcasts' }).click();
  await page.getByRole('searchbox', { name: 'Search podcasts' }).fill('kitchen');
  await release();
  await settle(page);
  await expect(shown(page, 'AddFollowersPage')).toBeHidden();

  await page.getByRole('tab', { name: 'People' }).click();
  await button(page, 'Find from Contacts').click();
  await expect(shown(page, 'AddFollowersPage')).toBeVisible();
});

for (const [network, social_id] of [
  ['Facebook', '10150000000000001'],
  ['Twitter', '2240000000000000001'],
] as const) {
  test(`${network}: cancelling does nothing, allowing lists friends`, async ({ page, service }) => {
    const logged: string[] = [];
    page.on('console', (message) => logged.push(message.text()));
    await openPeople(page, service);
    await signInAt(page, network, 'Cancel');
    await signInAt(page, network, 'Allow');

    const found = shown(page, 'AddFollowersPage');
    await expect(found.getByRole('heading', { name: `Find from ${network}` })).toBeVisible();
    await expect(found.getByRole('button', { name: /^Follow/ }).first()).toBeVisible();
    await expect
      .poll(() => service.commands('save_social_id_for_platform'))
      .toMatchObject([{ social_id, social_platform: network.toLowerCase() }]);
    // No token may reach the console; the demo service's tokens are UUIDs.
    expect(logged.join()).not.toMatch(/\w{8}-\w{4}-\w{4}-\w{4}-\w{12}/);
  });
}

test('the followed come page by page, and never stand under "Followers"', async ({
  page,
  service,
}) => {
  const asked = () => service.commands('get_follow_profile_ids');
  await openAs(page, service, 'dana', 'FollowersPage', { userID: dana, isFollowers: false });
  const list = shown(page, 'FollowersPage');
  await list
    .getByRole('button', { name: /^Follow/ })
    .first()
    .hover();
  await expect(async () => {
    await page.mouse.wheel(0, 400);
    expect(await asked()).toContainEqual(expect.objectContaining({ result_count: 30 }));
  }).toPass();

  await service.fault('get_follow_profile_ids', refusal);
  await list.getByRole('radio', { name: 'Followers' }).click();
  await expect(list.getByText('The followers could not be loaded.')).toBeVisible();
  await expect(list.getByText('Please check your connection.')).toBeHidden();
  await expect(list.getByRole('button', { name: 'Following' })).toHaveCount(0);
  await button(page, 'Try again').click();
  await expect(list.getByRole('button', { name: 'Follow', exact: true }).first()).toBeVisible();
  expect((await asked()).at(-1)).toMatchObject({ get_followers: true, result_count: 30 });
});

test('a refused block or unblock never looks done, and a new block can be lifted too', async ({
  page,
  service,
}) => {
  await openAs(page, service, 'dana', 'NoFollowersPage');
  await openRoute(page, 'BlockUserPage');
  await service.fault('block_user_with', refusal);
  await button(page, 'Yes, block them').click();
  await expect(page.getByText('This user no longer exists!')).toBeVisible();
  await button(page, 'Ok').click();

  // A lost response must not be reported as "This user no longer exists!".
  await service.fault('block_user_with', 'drop');
  await button(page, 'Yes, block them').dblclick();
  await expect.poll(() => service.commands('block_user_with_user_id')).toHaveLength(2);
  await service.control('sockets', { close: true });
  await expect(page.getByText('Oops looks like something went wrong!')).toBeVisible();
  await button(page, 'Ok').click();

  await button(page, 'Yes, block them').click();
  await expect(shown(page, 'NoFollowersPage')).toBeHidden();
  await expect(shown(page, 'BlockUserPage')).toBeHidden({ timeout: 15_000 });
  expect(await service.commands('block_user_with_user_id')).toHaveLength(3);

  await openRoute(page, 'BlockedUsersPage');
  const [row, unblock] = [page.getByText('Omar Reyes'), button(page, 'Unblock').first()];
  await service.fault('unblock_user', refusal);
  await unblock.click();
  await button(page, 'Ok').click();
  await expect(button(page, 'Unblocking')).toBeHidden();
  await expect(row.filter({ visible: true })).toBeVisible();
  await unblock.click();
  await expect(shown(page, 'BlockedUsersPage').getByText('Omar Reyes')).toBeHidden();

  const blockAgain = { as: 'dana', command: 'block_user_with_user_id', user_id: omar };
  await service.control('act', blockAgain);
  await unblock.click();
  await expect(row.filter({ visible: true })).toBeVisible();
  await expect(button(page, 'Unblocking')).toBeHidden();
});

test('a report of a comment blocks its author, and says so only then', async ({
  page,
  service,
}) => {
  const report = 'report_content_with_id_and_type';
  const taken = { status: 200, body: { success: true } };
  await openAs(page, service, 'dana', 'ReportUserPage', {
    userID: omar,
    itemID: 77,
    itemType: 'comment',
  });
  const [submit, field] = [
    button(page, 'Submit report'),
    page.getByPlaceholder('Add a message...'),
  ];
  await expect(submit).toBeDisabled();
  await page.getByRole('radio', { name: 'Content is personally offensive to me' }).click();
  await field.fill('spam');

  await service.fault(report, refusal);
  await submit.click();
  await expect(page.getByText('An error has occurred.')).toBeVisible();
  await expect(field).toHaveValue('spam');
  expect(await service.commands('block_user_with_user_id')).toEqual([]);

  await service.fault(report, taken, 3);
  await service.fault('block_user_with', refusal);
  await submit.click();
  await button(page, 'Ok').click();
  await expect(page.getByText('This user has been blocked!')).toBeHidden();

  await submit.click();
  await expect(page.getByText('This user has been blocked!')).toBeVisible();
  await button(page, 'Continue').click();
  await expect(shown(page, 'Search')).toBeVisible();
  // One rejected report and one accepted: the last submit retried only the block.
  expect(await service.commands(report)).toHaveLength(2);
  expect((await service.commands(report))[0]).toMatchObject({
    item_id: 77,
    item_type: 'comment',
    comment: 'Content is personally offensive to me: spam',
  });

  // Reporting a user, or one's own content, blocks nobody.
  for (const params of [
    { userID: dana, itemID: 78, itemType: 'comment' },
    { userID: lena, itemID: lena, itemType: 'user' },
  ] as const) {
    await openRoute(page, 'ReportUserPage', params);
    await field.fill(' ');
    await expect(submit).toBeDisabled();
    await field.fill('Rude');
    await submit.click();
    await expect(shown(page, 'ReportUserPage')).toBeHidden();
  }
  expect(await service.commands('block_user_with_user_id')).toHaveLength(2);
});
