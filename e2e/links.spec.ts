import type { Page } from '@playwright/test';
import { pageIDOf, type Stop } from '../walk/stops';
import { expect, test } from './fixtures';
import { leaveSignedIn, savedSlices } from './savedState';
import { button, openAs } from './steps';

const pageOf = (page: Page, name: Stop) => page.getByTestId(pageIDOf(name));

test('a share link opens its page at a cold start, once', async ({ page, service }) => {
  await leaveSignedIn(page, service.address);
  const links: [string, Stop][] = [
    ['episode&share_item_id=1004', 'EpisodeDetailsPage'],
    ['podcast&share_item_id=1', 'PodcastDetailsPage'],
    ['playlist&share_item_id=501', 'ListDetailsPage'],
    ['profile&share_item_id=4', 'UserProfilePage'],
    ['my_profile_groups', 'Profile'],
    ['group&share_item_id=302', 'GroupPage'],
  ];
  for (const [query, name] of links) {
    await page.goto(`/?share_type=${query}`);
    await expect(pageOf(page, name)).toBeVisible();
    await expect(pageOf(page, name)).toHaveCount(1);
  }

  await page.reload();
  await expect(page.getByRole('searchbox', { name: 'Search podcasts' })).toBeVisible();
  expect(await service.bodiesTo('follow-multiple-users')).toEqual([{ followee_ids: [4] }]);
  expect(await service.bodiesTo('join-multiple-groups')).toEqual([{ group_ids: [302] }]);
});

test('an import link offers to post the episode and to subscribe', async ({ page, service }) => {
  await openAs(page, service, 'dana', 'Search');
  // No browser is opened by an app link: it finds one that an earlier run has left.
  const openLink = async () => {
    const link = 'sonavera://import_url_https://directory.example/show/id700000001?i=1009';
    await page.goto('/control/log');
    await savedSlices(page, { branchIODataCache: JSON.stringify({ '+non_branch_link': link }) });
    await page.goto('/');
    await expect(page.getByRole('dialog')).toContainText('The Long Way Home');
  };
  const commands = async () => (await service.log()).map(({ message }) => message?.command);

  await openLink();
  await button(page, 'Add to feed').click();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect.poll(commands).toContain('create_feed_item');

  await openLink();
  await expect(button(page, 'Add to feed')).toBeDisabled();
  await button(page, 'Unsubscribe').click();
  await expect.poll(commands).toContain('add_remove_subscription_with_podcast_id');

  await openLink();
  await expect(button(page, 'Subscribe')).toBeVisible();
  await button(page, 'Cancel').click();
  await expect(page.getByRole('dialog')).toBeHidden();
});
