import type { Locator, Page } from '@playwright/test';
import { expect, settle, test } from './fixtures';
import { openAs, openRoute, shownButton } from './steps';

/** The text, without an age such as "5m", and the position of each row that is in sight. */
const inSight = (rows: Locator) =>
  rows.evaluateAll((all) =>
    all
      .map((row) => ({
        text: row.ariaLabel ?? row.textContent.replace(/\d+m/, ''),
        top: row.getBoundingClientRect().top,
      }))
      .filter(({ top }) => top > 0 && top < innerHeight),
  );

async function scroll(page: Page, distance: number) {
  await page.mouse.move(200, 400);
  await page.mouse.wheel(0, distance);
  await settle(page);
}

test('a reply further up leaves the comments that one reads in their place', async ({
  page,
  service,
}) => {
  await openAs(page, service, 'dana', 'UserCommentsPage');
  const comments = page.getByRole('article');
  await expect(comments.first()).toBeVisible();
  await scroll(page, 1500);
  const before = await inSight(comments);
  const reply = {
    command: 'add_comment_for_feed_item',
    item_id: 11532,
    comment: 'Further up',
    comment_id: 22389,
  };
  await service.control('act', { as: 'lena', ...reply });
  await expect(page.getByRole('heading', { name: '46 comments' })).toBeVisible();
  await settle(page);
  expect(await inSight(comments)).toEqual(before);
});

test('new alerts come into view at the top of the list, and nowhere else move its rows', async ({
  page,
  service,
}) => {
  const follow = async (as: string) => {
    await service.control('act', { as, command: 'unfollow_user_with_id', user_id: 1 });
    await service.control('act', { as, command: 'follow_users_with_ids', id_array: [1] });
  };
  const alerts = page.getByRole('button', { name: /^Delete / });
  await openAs(page, service, 'dana', 'Alerts');
  await expect(alerts.first()).toBeVisible();
  await settle(page);
  await follow('omar');
  await expect(alerts.first()).toHaveAccessibleName('Delete Omar Reyes started following you');
  await expect(alerts.first()).toBeInViewport();

  await scroll(page, 600);
  const before = await inSight(alerts);
  await follow('lena');
  await expect(alerts.first()).toHaveAccessibleName('Delete Lena Voss started following you');
  await settle(page);
  expect(await inSight(alerts)).toEqual(before);

  // The list reloads when its tab is shown again.
  await page.getByRole('tab', { name: 'Library' }).click();
  await follow('rafi');
  await page.getByRole('tab', { name: /^Alerts/ }).click();
  await expect(alerts.first()).toHaveAccessibleName('Delete Rafi Eriksen started following you');
  await settle(page);
  expect(await inSight(alerts)).toEqual(before);
});

test('new posts come into view as soon as an old feed is back at its top', async ({
  page,
  service,
}) => {
  // The app starts with its clock two hours slow. Putting it forward later would end the sign-in.
  await page.addInitScript(() => {
    Date.now = () => performance.timeOrigin + performance.now() - 2 * 60 * 60_000;
  });
  await openAs(page, service, 'dana', 'Feed');
  await page.getByRole('tab', { name: 'Everyone' }).click();
  const posts = page.getByTestId('feed-list-feed_everyone').getByRole('article');
  await expect(posts.first()).toBeVisible();
  await scroll(page, 1500);
  await scroll(page, 1500);
  await page.evaluate(() => {
    Date.now = () => performance.timeOrigin + performance.now();
  });
  for (const review_text of Array(12).fill('Just written')) {
    await service.control('act', { as: 'omar', path: 'v2/feed/create-feed-item', review_text });
  }
  await page.getByRole('tab', { name: 'Feed', exact: true }).click();
  await expect(posts.first()).toContainText('Just written');
  await settle(page);
  await expect(posts.first()).toBeInViewport();
});

test('a feed that has become outdated starts again from its top', async ({ page, service }) => {
  await openAs(page, service, 'dana', 'Profile');
  const posts = page.getByTestId('feed-list-profile_feed').getByRole('article');
  await expect(posts.first()).toBeVisible();
  await scroll(page, 1500);
  await expect(page.getByText('Followers')).not.toBeInViewport();

  await openRoute(page, 'EpisodeDetailsPage');
  await page.getByPlaceholder('Write a review...').fill('Just written');
  await shownButton(page, 'Post').click();
  await expect.poll(() => service.requestsTo('create-feed-item')).toHaveLength(1);
  await settle(page);
  await shownButton(page, 'Back').click();
  await expect(posts.first()).toContainText('Just written');
  await settle(page);
  await expect(page.getByText('Followers')).toBeInViewport();
});

test('the posts of somebody who is unfollowed go, and those that one reads stay in their place', async ({
  page,
  service,
}) => {
  await openAs(page, service, 'dana', 'Feed');
  const feed = page.getByTestId('feed-list-feed_following');
  const posts = feed.getByRole('article');
  const theirs = posts.filter({ hasText: '@maren.listens' });
  await expect(theirs.first()).toBeAttached();
  await scroll(page, 2400);
  // The list may keep some rows that are out of sight.
  await expect(theirs.first()).not.toBeInViewport();
  const before = await inSight(posts);

  await openRoute(page, 'UserProfilePage', { userID: 55 });
  await shownButton(page, 'Following').click();
  await expect(shownButton(page, 'Follow').first()).toBeVisible();
  await shownButton(page, 'Back').click();
  await settle(page);
  expect(await inSight(posts)).toEqual(before);
  await scroll(page, -1200);
  await expect(posts.first()).toBeVisible();
  await expect(theirs).toHaveCount(0);
});

test('the results of another search start with the first one', async ({ page, service }) => {
  await openAs(page, service, 'dana', 'Search');
  await page.getByRole('tab', { name: 'People' }).click();
  const search = page.getByRole('searchbox', { name: 'Search people' });
  const first = page.getByText('@anders');
  await search.fill('a');
  await expect(first).toBeInViewport();
  await scroll(page, 1500);
  await search.fill('an');
  await expect(first).toBeInViewport();

  await openRoute(page, 'AddGroupAdminPage', { groupId: 301 });
  const members = page.getByRole('searchbox', { name: 'Search for a friend' });
  const rows = shownButton(page, /^(Pro|De)mote$/);
  await expect(rows.first()).toBeInViewport();
  const [top] = await inSight(rows);
  await scroll(page, 940);
  await members.fill('a');
  await expect.poll(async () => (await inSight(rows))[0]?.top).toBe(top?.top);

  for (const name of 'abcdefghijklmnop') {
    const group = { name: `Choir ${name}`, description: 'Sings' };
    await service.control('act', { as: 'dana', path: 'v2/groups/create-new-group', ...group });
  }
  await openRoute(page, 'GroupSearchToPostPage');
  const groups = page.getByRole('radio');
  await expect(groups.first()).toBeInViewport();
  const [firstGroup] = await inSight(groups);
  await scroll(page, 40);
  await page.getByRole('searchbox', { name: 'Search for one of your groups' }).fill('choir');
  await expect.poll(async () => (await inSight(groups))[0]?.top).toBe(firstGroup?.top);
});

test('shows to add stay where they are while one types, and new ones start with the first', async ({
  page,
  service,
}) => {
  await openAs(page, service, 'dana', 'ListAddPage');
  const search = page.getByRole('searchbox', { name: 'Search', exact: true });
  const rows = page.getByTestId('list-item');
  await search.fill('the');
  await expect(rows).toHaveCount(9);
  const [first] = await inSight(rows);
  await scroll(page, 80);
  const before = await inSight(rows);
  expect(before[0]?.top).toBeLessThan(first?.top ?? 0);
  await search.fill('kitchen');
  expect(await inSight(rows)).toEqual(before);
  await expect(rows.first()).toContainText('Deep Kitchen');
  expect((await inSight(rows))[0]?.top).toBe(first?.top);
});
