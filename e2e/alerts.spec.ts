import type { Page } from '@playwright/test';
import { pageIDOf } from '../walk/stops';
import type { DemoService } from './demoService';
import { expect, settle, test } from './fixtures';
import { allStoredText } from './savedState';
import { button, heading, openAs, openRoute } from './steps';

const row = (page: Page, name: RegExp) => page.getByRole('button', { name });

test('a list grows, leads on, and is read once it is left', async ({ page, service }) => {
  await openAs(page, service, 'dana', 'Alerts');
  await row(page, /^Latest Episodes \d+ Unread$/).click();
  const episodes = row(page, /^New from/);
  await expect(episodes.first()).toHaveAccessibleName(/, 20\d\d Unread$/);

  await episodes.first().hover();
  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    expect(await service.requestsTo('limit=40&screen=new_episodes')).not.toEqual([]);
  }).toPass();
  await button(page, 'Back').click();
  await expect(button(page, 'Latest Episodes')).toBeVisible();

  await settle(page);
  await button(page, 'Profile picture').first().click();
  await expect(page.getByTestId(pageIDOf('UserProfilePage'))).toBeVisible();
});

test('a failed list says so, and a refused deletion comes back', async ({ page, service }) => {
  await service.refuse('v3-return-all-notifications');
  await openAs(page, service, 'dana', 'Alerts');
  await expect(page.getByText('The notifications could not be loaded.')).toBeVisible();
  const follow = { command: 'follow_users_with_ids', id_array: [1] };
  await service.control('act', { as: 'omar', command: 'unfollow_user_with_id', user_id: 1 });
  await service.control('act', { as: 'omar', ...follow });
  await button(page, 'Try again').click();

  const bin = row(page, /^Delete Omar Reyes (started|asked)/);
  await service.refuse('delete-notification');
  await bin.press('Enter');
  await expect.poll(() => service.requestsTo('delete-notification')).toHaveLength(1);
  await bin.press('Enter');
  await expect.poll(() => service.requestsTo('delete-notification')).toHaveLength(2);
  await expect(bin).toBeHidden();
});

test('saved rows don’t pass for a list that failed, and leaving it marks nothing read', async ({
  page,
  service,
}) => {
  await openAs(page, service, 'dana', 'Alerts');
  const rows = row(page, /^Delete /);
  await expect(rows.first()).toBeAttached();
  await expect.poll(() => allStoredText(page)).toContain('notification_id');

  await service.fault('v3-return-all-notifications', { status: 503 });
  await page.reload();
  await page.getByRole('tab', { name: /^Alerts/ }).click();
  await expect(page.getByText('The notifications could not be loaded.')).toBeInViewport();
  await expect(rows.first()).toBeAttached();
  await page.getByRole('tab', { name: 'Library' }).click();
  await expect(heading(page, 'Library')).toBeVisible();
  await settle(page);
  expect(await service.requestsTo('set-notifications-read')).toEqual([]);
});

/** Comments on a post of `authorId`, who gets an alert for each. */
async function commentOnPostOf(authorId: number, service: DemoService, as: string, times = 1) {
  const [post] = await service.records('posts', { authorId });
  const comment = { command: 'add_comment_for_feed_item', item_id: post?.id, comment: 'Hey' };
  for (let count = 0; count < times; count += 1) await service.control('act', { as, ...comment });
}

test('a blocked person leaves the alerts until they are unblocked, and hides no others', async ({
  page,
  service,
}) => {
  await commentOnPostOf(1, service, 'omar', 19);
  await openAs(page, service, 'dana', 'Alerts');
  const [omars, others] = [row(page, /^Delete Omar/), row(page, /^Delete (?!Omar)/)];
  await expect(omars).not.toHaveCount(0);

  await openRoute(page, 'BlockUserPage', { userID: 2, userDetails: {} });
  await button(page, 'Yes, block them').click();
  await expect.poll(() => others.count()).toBeGreaterThan(5);
  await expect(omars).toHaveCount(0);

  await openRoute(page, 'BlockedUsersPage');
  await button(page, 'Unblock').first().click();
  await button(page, 'Back').click();
  await expect(omars).not.toHaveCount(0);
});

test('older alerts replace those of a blocked person, even if they fail to load at first', async ({
  page,
  service,
}) => {
  await commentOnPostOf(2, service, 'dana');
  await commentOnPostOf(2, service, 'lena', 25);
  await openAs(page, service, 'omar', 'Alerts');
  await expect(row(page, /^Delete Lena/)).toHaveCount(20);
  await openRoute(page, 'UserProfilePage', { userID: 4 });
  await openRoute(page, 'BlockUserPage', { userID: 4, userDetails: {} });
  // The next page is requested at once, and again when the user is back on the list.
  await service.fault('limit=40', { status: 503 }, 2);
  await button(page, 'Yes, block them').click();
  await button(page, 'Try again').click();
  await expect(row(page, /^Delete Dana/)).toHaveCount(1);
  await expect(row(page, /^Delete Lena/)).toHaveCount(0);
});

test('a short list isn’t requested in ever longer pages after a block', async ({
  page,
  service,
}) => {
  await commentOnPostOf(2, service, 'dana');
  await openAs(page, service, 'omar', 'BlockUserPage', { userID: 4, userDetails: {} });
  await button(page, 'Yes, block them').click();
  for (const tab of ['Alerts', 'Search', 'Alerts'] as const) {
    await openRoute(page, tab);
    await settle(page);
  }
  await expect(row(page, /^Delete Dana/)).toHaveCount(1);
  const requests = await service.requestsTo('v3-return-all-notifications');
  expect(new Set(requests.map(({ path }) => path?.match(/limit=\d+/)?.[0]))).toEqual(
    new Set(['limit=20']),
  );
});

for (const { counter, title, count, path } of [
  { counter: 'New Follow Requests', title: 'Follow requests', count: 9, path: 'action-follow' },
  { counter: 'New Member Requests', title: 'Group requests', count: 5, path: 'accept-or-reject' },
]) {
  test(`${title} count down, unless the answer is refused`, async ({ page, service }) => {
    await openAs(page, service, 'dana', 'Alerts');
    await row(page, new RegExp(`^${counter} ${count}`)).click();
    await expect(heading(page, `${title} (${count})`)).toBeVisible();

    await service.refuse(path);
    await button(page, 'Confirm').first().click();
    await expect(page.getByText('Not now.')).toBeVisible();
    await expect(heading(page, `${title} (${count})`)).toBeVisible();
    await expect(button(page, 'Confirm')).toHaveCount(count);

    await button(page, 'Confirm').nth(1).click();
    await button(page, 'Delete').nth(1).click();
    await expect(heading(page, `${title} (${count - 2})`)).toBeVisible();
    await expect
      .poll(async () => (await service.requestsTo(path)).map(({ body }) => body))
      .toMatchObject([true, true, false].map((accept_request) => ({ accept_request })));

    await button(page, 'Back').press('Enter');
    await expect(row(page, new RegExp(`^${counter} ${count - 2}`))).toBeVisible();
  });
}
