/*
 * Opens people's profiles in a browser, as their owner or as someone else, and checks both what is
 * displayed and what the demo service was asked for. The helpers narrow a search to the header,
 * the tabs, a card or the visible posts, because the same names and buttons occur in several
 * places. Tests slow down or fail chosen answers, act on the page, and then match the service's
 * log against a pattern. Where a count matters, they first wait until the page is no longer busy,
 * as a late request would otherwise be missed.
 */
import type { Page } from '@playwright/test';
import type { DemoService } from './demoService';
import { expect, test } from './fixtures';
import { exposeAudioElement, secondsPlayed } from './sound';
import { button, openAs, shown, startAs } from './steps';
import { trafficOf } from './traffic';

const [omar, priya, lena] = [2, 3, 4];
/** A fault that fails both a REST request and a websocket command. */
const refusal = { status: 500, body: { message_id: 0 } };

const heading = (page: Page, name: string) => page.getByRole('heading', { name });
/**
 * Looks only inside the tab list of the profile, so that a tab of the same name elsewhere can't be
 * pressed.
 */
const show = (page: Page, name: string) =>
  page.getByRole('tablist', { name: 'Profile views' }).getByRole('tab', { name }).click();
/**
 * Pages that lie below the current one can keep their posts in the document; `visible` leaves
 * those out.
 */
const postsBy = (page: Page, name: string) =>
  page.getByTestId(/^post-\d+$/).filter({ hasText: name, visible: true });
/** A post has a "Follow" button too. */
const headerButton = (page: Page, name: string) =>
  page.getByTestId('profile-header').getByRole('button', { name, exact: true });
const card = (page: Page, name: string) => page.getByRole('group', { name, exact: true });

/** The logged requests and commands that match `pattern`, each as a string. */
const received = async (service: DemoService, pattern: RegExp) =>
  (await service.log())
    .map(({ path, body, message }) => `${path ?? ''} ${JSON.stringify(message ?? body ?? '')}`)
    .filter((text) => pattern.test(text));

// Follows one request from being sent to being accepted and then withdrawn, with both people
// signed in at once. Nothing that belongs to the private person may be requested before acceptance
// or after withdrawal.
test('a private profile tells nothing until its owner has accepted the request', async ({
  page: dana,
  browser,
  service,
}) => {
  test.slow();
  // Each alternative ends so that id 3 can't match 30: by `&`, by the space that `received` puts
  // between path and body, or by a word boundary.
  const askedOfPriya = () =>
    received(service, /vieweeId=3&|membership\?user_id=3 |_ids".*"user_id":3\b/);
  // With the profile's answer delayed, the tabs are pressed before the page can know much about
  // the person, which is when a premature request would slip out.
  await service.fault('user/profile?', { delay: 500 }, 9);
  await openAs(dana, service, 'dana', 'UserProfilePage', { userID: priya });
  for (const name of ['Lists', 'Groups', 'Feed']) {
    await show(dana, name);
    await expect(heading(dana, 'Profile is private')).toBeVisible();
  }

  // The wait is set up before the click, since an answer that came before anyone listened would be
  // missed.
  const readAgain = dana.waitForResponse(/user\/profile\?/);
  await button(dana, 'Follow').last().click();
  await expect(button(dana, 'Requested')).toHaveCount(2);
  await readAgain;
  // Checked after the profile was read again, so that this reading hasn't set off any requests for
  // her content either.
  expect(await askedOfPriya()).toEqual([]);

  // A separate context has its own storage, so Priya can be signed in beside Dana without
  // replacing her sign-in.
  const hers = await (await browser.newContext({ baseURL: service.address })).newPage();
  await openAs(hers, service, 'priya', 'FollowRequestsPage');
  // This matches every `div` around the name, up to the outermost. Of those that also hold a
  // Confirm button, the last in document order is the innermost, which is the row of this request.
  const request = hers.locator('div', { has: hers.getByText('Dana Demo') });
  await request
    .filter({ has: button(hers, 'Confirm') })
    .last()
    .getByLabel('Confirm')
    .click();

  // Nothing was pressed on Dana's page, so the change has to reach it by itself.
  await expect(headerButton(dana, 'Following')).toBeVisible();
  await hers.context().close();
  await expect(postsBy(dana, 'Priya Nair').first()).toBeVisible();
  const asked = await askedOfPriya();
  expect(asked).not.toEqual([]);

  // Waits until the button is idle, so that the press isn't made while an earlier change is under
  // way.
  await expect(headerButton(dana, 'Following')).toHaveAttribute('aria-busy', 'false');
  await headerButton(dana, 'Following').click();
  await expect(heading(dana, 'Profile is private')).toBeVisible();
  // Equal to the list taken before unfollowing, so withdrawing asked for nothing more about her.
  expect(await askedOfPriya()).toEqual(asked);

  // The server decides what it returns for a private person.
  await dana.getByRole('button', { name: 'Followers' }).click();
  await expect(shown(dana, 'FollowersPage').getByText('Profile is private')).toBeVisible();
});

// Stacks three profiles, Omar, Malik and Selma, and leaves some of them while their answers are
// still on the way. An answer or a press that ended up at the wrong profile would show in the
// groups, the follow request or the name in the blocking question.
test('profiles over each other show and act on their own person, however slow the answers', async ({
  page,
  service,
}) => {
  test.slow();
  // Installed before the app loads, so that the app's timers run on the clock that `go` moves
  // forward.
  await page.clock.install();
  const go = async (name: string) => {
    const control = page.getByRole('button', { name });
    await control.waitFor();
    // The app ignores a second navigation within a second.
    await page.clock.fastForward(1000);
    await control.click();
  };
  // Each further profile was reached through a list of followers, so returning to the one below
  // takes two steps.
  const back = async () => {
    await button(page, 'Back').click();
    await button(page, 'Back').click();
  };

  await openAs(page, service, 'dana', 'UserProfilePage', { userID: omar });
  await expect(postsBy(page, 'Omar Reyes').first()).toBeVisible();
  // Set only after Omar's profile has loaded; the delays are meant for the profiles opened on top
  // of it.
  const slowly = (match: string) => service.fault(match, { delay: 1000 }, 9);
  await slowly('user/profile?');
  await slowly('get-feed-items');
  await slowly('get-user-group-membership');

  await go('Followers');
  await go('Malik Zeller');
  await expect(heading(page, 'Malik Zeller')).toBeVisible();
  // The groups are asked for and the page is left at once, while the answer is still delayed.
  await show(page, 'Groups');
  await go('Followers');
  await go('Selma Abara');
  await expect(heading(page, 'Selma Abara')).toBeVisible();
  await show(page, 'Groups');
  await back();
  await expect(heading(page, 'Malik Zeller')).toBeVisible();
  // An array demands exactly three buttons, each matching the pattern, so groups of Selma's added
  // to Malik's would fail here.
  await expect(page.getByRole('button', { name: 'Members' })).toHaveText(
    Array(3).fill(/Book Room|Indie Makers|Running Commentary/),
  );
  await back();

  await expect(headerButton(page, 'Follow')).toHaveAttribute('aria-busy', 'false');
  await headerButton(page, 'Follow').click();
  await expect(headerButton(page, 'Following')).toHaveAttribute('aria-busy', 'false');
  await expect(postsBy(page, 'Omar Reyes').first()).toBeVisible();
  // One request, for id 2: the profiles that were opened above took no part in it.
  expect(await received(service, /alter-follow-user/)).toEqual([
    '/v2/user/alter-follow-user {"user_profile_id":2,"follow":true}',
  ]);
  await go('Profile options');
  await go('Block this user');
  await expect(heading(page, 'Are you sure you want to block Omar Reyes?')).toBeVisible();
});

test('following the author of a post on their profile reloads its feed once', async ({
  page,
  service,
}) => {
  // Created before the page opens, so that it can watch the requests of the start as well.
  const traffic = trafficOf(page);
  const loads = () => received(service, /feed_type=particular_user|get-feed-items/);
  await openAs(page, service, 'dana', 'UserProfilePage', { userID: omar });
  await expect(postsBy(page, 'Omar Reyes').first()).toBeVisible();
  await traffic.untilIdle();
  // The baseline is taken when idle; a load still under way would otherwise be counted as caused
  // by the follow.
  const before = (await loads()).length;
  await postsBy(page, 'Omar Reyes')
    .first()
    .getByRole('button', { name: 'Follow', exact: true })
    .click();
  await expect(headerButton(page, 'Following')).toHaveAttribute('aria-busy', 'false');
  await traffic.untilIdle();
  // Exactly one more: none would leave the old feed, and two would mean that the post's button and
  // the header each caused a reload.
  expect(await loads()).toHaveLength(before + 1);
});

test('what did not come is said and tried again; a podcaster has shows and a tip jar', async ({
  page,
  service,
}) => {
  await service.fault('user/profile?', refusal, 2);
  await openAs(page, service, 'dana', 'UserProfilePage', { userID: lena });
  await expect(page.getByText('This profile could not be loaded.')).toBeVisible();
  await button(page, 'Profile options').click();
  await button(page, 'Block this user').click();
  // Without a loaded profile there is no name to show, so the question falls back to "this user".
  await expect(heading(page, 'Are you sure you want to block this user?')).toBeVisible();
  await button(page, "Don't block them").click();
  await button(page, 'Try again').click();
  await button(page, 'Leave Tip').click();
  await expect(page.getByRole('dialog')).toContainText('A little thanks goes a long way');
  await page.keyboard.press('Escape');

  // Each row holds the tab, a part of the request to fail, the word used in the error, and a text
  // that appears after trying again. For `Shows` the error speaks of `episodes`, not of shows.
  const views = [
    ['Groups', 'get-user-group-membership', 'groups', /not part of any groups/],
    ['Lists', 'get_playlist_ids', 'lists', /Episodes •/],
    ['Shows', 'get_podcaster_latest_episode_ids', 'episodes', /A slow train/],
  ] as const;
  for (const [view, request, what, text] of views) {
    // Armed before the tab is pressed, so that the view's first request fails and the retry
    // succeeds.
    await service.fault(request, refusal);
    await show(page, view);
    await expect(page.getByText(`The ${what} could not be loaded.`)).toBeVisible();
    await button(page, 'Try again').click();
    await expect(page.getByText(text).filter({ visible: true }).first()).toBeVisible();
  }
  await button(page, 'More: Latest episodes').click();
  await expect(heading(page, 'All podcaster episodes')).toBeVisible();
});

test('the own lists: further pages, bookmark, play, share, and a new one', async ({
  page,
  service,
}) => {
  await exposeAudioElement(page);
  await openAs(page, service, 'dana', 'Profile');
  await show(page, 'Lists');
  const first = card(page, 'Rainy Sunday');
  await expect(first).toContainText('8 Episodes • 5 hr 13 min');
  await first.getByRole('switch', { name: 'Bookmark', checked: false }).click();
  await expect(first.getByRole('switch', { checked: true })).toBeVisible();

  await button(page, 'Create new list').click();
  await page.getByRole('textbox', { name: 'Name your list' }).fill('For the ferry');
  await page.getByRole('textbox', { name: 'Description' }).fill('Two hours each way');
  await button(page, 'Create').click();
  await button(page, 'Back').click();
  // The new list has no episodes, so playing it has to give a message instead of starting
  // anything.
  await card(page, 'For the ferry').getByRole('button', { name: 'Play' }).click();
  await expect(page.getByText('Sorry... There are no episodes in this list')).toBeVisible();
  await button(page, 'Ok').click();

  await first.getByRole('button', { name: 'Share' }).click();
  await expect(page.getByRole('dialog', { name: 'Share Menu' })).toBeVisible();
  await page.keyboard.press('Escape');

  await first.getByRole('button', { name: 'Play' }).click();
  await expect.poll(() => secondsPlayed(page)).toBeGreaterThan(0);

  await first.hover();
  // Scrolls on until the further page is asked for. A second such request would keep the length
  // from ever being 1 again, so the test would time out.
  await expect(async () => {
    await page.mouse.wheel(0, 800);
    expect(await received(service, /get_playlist_ids.*"result_count":20/)).toHaveLength(1);
  }).toPass();
});

test('a link to the own groups shows them, once', async ({ page, service }) => {
  await startAs(page, service, 'dana', '/?share_type=my_profile_groups');
  await page.getByRole('button', { name: 'Night Listeners' }).waitFor();
  await button(page, 'Create a Group').click();
  await button(page, 'Cancel').click();
  // Opening and cancelling the form gives the link a chance to be applied again; the Feed must
  // still open and stay.
  await show(page, 'Feed');
  await expect(postsBy(page, 'Dana Demo').first()).toBeVisible();
});
