import type { Page } from '@playwright/test';
import { expect, settle, test } from './fixtures';
import { openAs, openRoute, shown, shownButton, shownHeading } from './steps';
import { trafficOf } from './traffic';

const field = (page: Page, name: string) =>
  page.getByRole('textbox', { name }).filter({ visible: true });
const back = (page: Page) => shownButton(page, 'Back').click();

test('a comment that fails after its page was left is named, and is back in its box', async ({
  page,
  service,
}) => {
  await openAs(page, service, 'dana', 'UserCommentsPage');
  await expect(page.getByRole('article').first()).toBeVisible();
  await service.fault('add_comment_for_feed_item', 'drop');
  await field(page, 'Add a Comment...').fill('Worth keeping');
  await shownButton(page, 'Post').click();
  await back(page);
  await service.control('sockets', { close: true });
  await expect(page.getByTestId('toast')).toContainText('Your comment could not be posted.');

  await openRoute(page, 'UserCommentsPage');
  await expect(field(page, 'Add a Comment...')).toHaveValue('Worth keeping');
});

test("a group's composer keeps what is typed during a post, and a post that failed", async ({
  page,
  service,
}) => {
  const composer = field(page, 'Say something to the group');
  await openAs(page, service, 'dana', 'GroupPage');
  const release = await service.hold('create-feed-item');
  await composer.fill('First thought');
  await shownButton(page, 'Post').click();
  await composer.fill('Second thought');
  await release();
  await expect(page.getByText('First thought')).toBeAttached();
  await expect(composer).toHaveValue('Second thought');

  await shownButton(page, 'Add an Episode or Show').click();
  await page.getByTestId('list-item').first().getByRole('button', { name: /^Add/ }).click();
  const request = page.waitForRequest('**/create-feed-item');
  const { promise: isLeft, resolve: leave } = Promise.withResolvers<void>();
  await page.route('**/create-feed-item', (route) => isLeft.then(() => route.abort()));
  await shownButton(page, 'Post').click();
  await request;
  await back(page);
  leave();
  await expect(page.getByTestId('toast')).toContainText('What you wrote could not be posted.');

  await openRoute(page, 'GroupPage');
  await expect(composer).toHaveValue('Second thought');
  await expect(shownButton(page, 'Remove attachment')).toBeVisible();
});

test('what was typed to a group survives a look at its other tab', async ({ page, service }) => {
  await openAs(page, service, 'dana', 'GroupPage');
  const composer = field(page, 'Say something to the group');
  await composer.fill('Half a thought');
  await page.getByRole('tab', { name: 'About' }).click();
  await expect(composer).toBeHidden();
  await page.getByRole('tab', { name: 'Feed' }).first().click();
  await expect(composer).toHaveValue('Half a thought');
});

test('a password that changes after Back is announced', async ({ page, service }) => {
  await openAs(page, service, 'dana', 'NewPasswordPage');
  await page.getByTestId('sign-up-password').fill('second-one');
  await expect.poll(() => service.commands('reset_badge_count')).not.toEqual([]);
  const release = await service.hold('change_user_password');
  await shownButton(page, 'Change password').click();
  await back(page);
  await release();
  await expect(page.getByRole('alertdialog')).toContainText('Password changed successfully');
});

test('of two sign-ins the later one counts, however slow the first one is', async ({
  page,
  service,
}) => {
  const logIn = async (username: string) => {
    await page.getByText('Already have an account?').click();
    await field(page, 'Email').fill(`${username}@sonavera.example`);
    await page.getByTestId('login-password').fill('sonavera-demo');
    await shownButton(page, 'Log In').click();
  };
  const traffic = trafficOf(page);
  await page.goto('/');
  const release = await service.hold('o/token');
  await logIn('dana');
  await expect.poll(() => service.requestsTo('o/token')).toHaveLength(1);
  await back(page);
  await settle(page);
  await logIn('omar');
  await shownButton(page, 'Skip for now').click();
  await expect(shown(page, 'Search')).toBeVisible();
  await release();
  await traffic.untilIdle();
  await openRoute(page, 'Profile');
  await expect(page.getByText('@omar').filter({ visible: true }).first()).toBeVisible();
});

test('a list that is created after Cancel joins the choice of lists, which keeps its search', async ({
  page,
  service,
}) => {
  await openAs(page, service, 'dana', 'EpisodeDetailsPage');
  await shownButton(page, 'Share').first().click();
  await shownButton(page, 'Add to list').click();
  await shownButton(page, 'Create new list').click();
  await field(page, 'Name your list').fill('Second thoughts');
  await field(page, 'Description').fill('Created all the same');
  const release = await service.hold('add_playlist');
  await shownButton(page, 'Create').click();
  await expect.poll(() => service.commands('add_playlist')).toHaveLength(1);
  await shownButton(page, 'Cancel').click();

  await page.getByRole('searchbox', { name: 'Search lists' }).fill('second');
  await expect(page.getByText('No lists found.')).toBeVisible();
  await release();
  await expect(page.getByRole('radio', { name: /^Second thoughts/ })).toBeVisible();
});

test('a list that is deleted after Back leaves the screen', async ({ page, service }) => {
  await openAs(page, service, 'dana', 'ListDetailsPage');
  await expect(shownButton(page, 'Play')).toBeVisible();
  await openRoute(page, 'ListEditPage');
  const release = await service.hold('delete_playlist');
  await shownButton(page, 'Delete list').click();
  await back(page);
  await release();
  await expect(page.getByText('It has been deleted, or made private.')).toBeVisible();
  await expect(shownButton(page, 'Play')).toBeHidden();
});

test('a composer that was covered when its post was accepted closes, and no other page', async ({
  page,
  service,
}) => {
  await openAs(page, service, 'dana', 'ShareToFeedAddNotePage');
  const release = await service.hold('create-feed-item');
  await field(page, 'Write a review...').fill('Once is enough');
  const response = page.waitForResponse('**/create-feed-item');
  await shownButton(page, 'Post to my feed').click();
  await openRoute(page, 'SettingsPage');
  await release();
  await response;
  await settle(page);
  await expect(shownHeading(page, 'Settings')).toBeVisible();
  await back(page);
  await expect(shown(page, 'Search')).toBeVisible();
});

test('offline, "Create" for a list ends with the alert and creates nothing later', async ({
  context,
  page,
  service,
}) => {
  await openAs(page, service, 'dana', 'Profile');
  await page.getByRole('tab', { name: 'Lists' }).click();
  await shownButton(page, 'Create new list').first().click();
  await field(page, 'Name your list').fill('Never made');
  await field(page, 'Description').fill('Offline');
  await expect.poll(() => service.commands('reset_badge_count')).toHaveLength(1);

  await context.setOffline(true);
  await shownButton(page, 'Create').click();
  await shownButton(page, 'Ok').click();
  await expect(shownButton(page, 'Create')).not.toHaveAttribute('aria-busy', 'true');
  await shownButton(page, 'Cancel').click();

  await context.setOffline(false);
  await expect.poll(() => service.commands('reset_badge_count')).toHaveLength(2);
  expect(await service.commands('add_playlist')).toEqual([]);
});
