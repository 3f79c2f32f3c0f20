import type { Page } from '@playwright/test';
import { pageIDOf, type Stop } from '../walk/stops';
import { expect, test } from './fixtures';
import { storeSignIn } from './savedState';
import { button, findShow, openAs, openRoute, openShow, shown, shownButton } from './steps';

const pageOf = (page: Page, name: Stop) => page.getByTestId(pageIDOf(name));

/** Delivers a deep link to the running app, as a phone would. */
const openLink = (page: Page, link: string) => page.evaluate(`openLink('sonavera://${link}')`);
const importLink = 'import_url_https://directory.example/show/id700000001?i=1009';

test('a share link opens its page at a cold start, once', async ({ page, service }) => {
  await storeSignIn(page, service.address);
  const links: [query: string, name: Stop, request?: string][] = [
    ['episode&share_item_id=1004', 'EpisodeDetailsPage'],
    ['podcast&share_item_id=1', 'PodcastDetailsPage'],
    ['playlist&share_item_id=501', 'ListDetailsPage'],
    ['profile&share_item_id=4', 'UserProfilePage', 'follow-multiple-users'],
    ['my_profile_groups', 'Profile'],
    ['group&share_item_id=302', 'GroupPage', 'join-multiple-groups'],
  ];
  for (const [query, name, request] of links) {
    await page.goto(`/?share_type=${query}`);
    await shown(page, name).waitFor();
    await expect(pageOf(page, name)).toHaveCount(1);
    // The page opens before its request is sent, and the next start would cancel that request.
    if (request) await expect.poll(() => service.requestsTo(request)).toHaveLength(1);
  }

  await page.reload();
  await expect(page.getByRole('searchbox', { name: 'Search podcasts' })).toBeVisible();
  expect(await service.bodiesTo('follow-multiple-users')).toEqual([{ followee_ids: [4] }]);
  expect(await service.bodiesTo('join-multiple-groups')).toEqual([{ group_ids: [302] }]);
});

test('an import link offers to post the episode and to subscribe', async ({ page, service }) => {
  await openAs(page, service, 'dana', 'Search');
  const importShow = async () => {
    await openLink(page, importLink);
    await expect(page.getByRole('dialog')).toContainText('The Long Way Home');
    await expect(shown(page, 'Search').getByRole('searchbox')).toHaveCount(0);
  };
  const commands = async () => (await service.log()).map(({ message }) => message?.command);

  await importShow();
  await button(page, 'Add to feed').click();
  await expect(page.getByRole('dialog')).toBeHidden();
  await expect.poll(commands).toContain('create_feed_item');

  await importShow();
  await expect(button(page, 'Add to feed')).toBeDisabled();
  await button(page, 'Unsubscribe').click();
  await expect.poll(commands).toContain('add_remove_subscription_with_podcast_id');

  await importShow();
  await expect(button(page, 'Subscribe')).toBeVisible();
  await button(page, 'Cancel').click();
  await expect(page.getByRole('dialog')).toBeHidden();
});

test('a late import link leaves the page on which somebody is writing', async ({
  page,
  service,
}) => {
  await openAs(page, service, 'dana', 'Search');
  const answer = await service.hold('get_podcast_or_episode_from_itunes_link');
  await openLink(page, importLink);
  await openRoute(page, 'ShareToFeedAddNotePage');
  const text = shown(page, 'ShareToFeedAddNotePage').getByRole('textbox').first();
  await text.fill('Listen to the end!');
  await answer();
  const popUp = page.getByRole('dialog', { includeHidden: true });
  await expect(popUp).toContainText('The Long Way Home');
  await expect(text).toHaveValue('Listen to the end!');
  await button(page, 'Back').click();
  await expect(popUp).toBeVisible();
});

test('links arrive in front of the full player and its sheets', async ({ page, service }) => {
  const player = page.getByRole('dialog', { name: 'Player' });
  const raisePlayer = () => shownButton(page, /^Open the player/).click();
  await openAs(page, service, 'dana', 'Profile');
  await openRoute(page, 'Search');
  await openShow(page, 'Deep Kitchen');
  await button(page, 'Play Salt before, salt after').click();
  await openRoute(page, 'Search');

  await raisePlayer();
  await openLink(page, '?share_type=my_profile_groups');
  await expect(player).toBeHidden();
  await expect(shown(page, 'Profile').getByText('Night Listeners')).toBeVisible();

  await raisePlayer();
  await openLink(page, importLink);
  await expect(player).toBeHidden();
  await button(page, 'Cancel').click();

  await raisePlayer();
  await button(page, 'Sleep timer').click();
  const sheet = page.getByRole('dialog', { name: 'Sleep Timer' });
  await expect(sheet).toBeVisible();
  await openLink(page, '?share_type=episode&share_item_id=1004');
  await expect(sheet).toBeHidden();
  await expect(shown(page, 'EpisodeDetailsPage')).toBeVisible();
});

for (const { link, path, before, after } of [
  {
    link: 'group&share_item_id=307',
    path: 'join-multiple-groups',
    before: 'Join group',
    after: 'Joined group',
  },
  {
    link: 'profile&share_item_id=3',
    path: 'follow-multiple-users',
    before: 'Follow',
    after: 'Requested',
  },
]) {
  test(`a link opens its page at once, which then says "${after}"`, async ({ page, service }) => {
    const mayLeave = Promise.withResolvers<void>();
    await page.route(`**/${path}*`, (route) => mayLeave.promise.then(() => route.continue()));
    await openAs(page, service, 'dana', 'Search');
    await openLink(page, `?share_type=${link}`);
    await expect(shownButton(page, before).first()).toHaveAttribute('aria-busy', 'false');

    mayLeave.resolve();
    await expect(shownButton(page, after).first()).toBeVisible();
  });
}

test('"Find Friends" leaves the term of an earlier search behind', async ({ page, service }) => {
  await openAs(page, service, 'dana', 'Search');
  await findShow(page, 'Deep Kitchen');
  await page.getByRole('tab', { name: 'Profile' }).click();
  await button(page, 'Find Friends').click();
  await expect(page.getByRole('searchbox', { name: 'Search people' })).toHaveValue('');
  await expect.poll(() => service.requestsTo('friends-of-friends')).not.toEqual([]);
  expect(await service.requestsTo('search/users?')).toEqual([]);
});
