import type { Page } from '@playwright/test';
import type { DemoService } from './demoService';
import { expect, settle, test } from './fixtures';
import { openAs, openRoute, shownButton, shownHeading } from './steps';

const nightListeners = 301;
/** A private group in which Dana is an admin. */
const slowRadio = 303;
/** A group in which Dana is a member. */
const commuteClub = 304;

const seen = { visible: true };
const field = (page: Page, name: string) => page.getByRole('textbox', { name }).filter(seen);
const text = (page: Page, words: string) => page.getByText(words).filter(seen);
const composer = (page: Page) => field(page, 'Say something to the group');
const posts = (page: Page) => page.getByTestId('feed-list-particular_group').filter(seen);

const refuse = (service: DemoService, match: string) => service.refuse(match, `No ${match} today.`);
const refusal = (page: Page, match: string) => text(page, `No ${match} today.`);

// Each of these tests goes through several pages.
test.describe.configure({ timeout: 90_000 });

test('a private group opens its gate only once an admin has accepted', async ({
  browser,
  page: dana,
  service,
}) => {
  const omar = await (await browser.newContext({ baseURL: service.address })).newPage();
  await service.fault('groups/details', { delay: 500 });
  await openAs(omar, service, 'omar', 'GroupPage', { groupID: slowRadio });
  await shownButton(omar, 'Request to join').click();
  await expect(shownButton(omar, 'Request Pending')).toBeDisabled();
  await expect(text(omar, 'This is a private group')).toBeVisible();
  await expect(shownButton(omar, /Members$/)).toHaveCount(0);
  expect(await service.requestsTo('particular_group')).toEqual([]);

  await openAs(dana, service, 'dana', 'GroupPage', { groupID: slowRadio });
  await shownButton(dana, /Members$/).click();
  const requests = shownButton(dana, 'Accept');
  await expect(requests).toHaveCount(6);
  await requests.last().click();
  await expect(requests).toHaveCount(5);
  await expect(shownHeading(dana, '10 Members')).toBeVisible();

  await omar.getByRole('tab', { name: 'About' }).click();
  await omar.getByRole('tab', { name: 'Feed' }).first().click();
  await expect(composer(omar)).toBeVisible();
  await expect(shownButton(omar, 'Comment').or(shownButton(omar, /\d Comments?$/))).not.toHaveCount(
    0,
  );

  await shownButton(omar, 'Joined group').click();
  await expect(text(omar, 'This is a private group')).toBeVisible();
  await expect(posts(omar)).toHaveCount(0);
  await omar.context().close();
});

test('each page keeps to its own group, also with slow answers', async ({ page, service }) => {
  await openAs(page, service, 'dana', 'GroupPage', { groupID: nightListeners });
  await shownButton(page, '41 Members').click();
  const members = page.getByTestId('page-GroupMembersPage');
  const firstOfEachSection = /41 Members.*Dana Demo.*Yusra Baptiste.*Esther Whitcombe/s;
  await expect(members).toContainText(firstOfEachSection);
  await settle(page);
  await shownButton(page, /^Dana Demo/)
    .last()
    .click();
  await page.getByRole('tab', { name: 'Groups' }).filter(seen).click();
  await settle(page);
  await service.fault('groups/', { delay: 600 }, 30);

  const otherGroup = () => openRoute(page, 'GroupPage', { groupID: commuteClub });
  const back = async (times = 1) => {
    for (let done = 0; done < times; done++) await shownButton(page, 'Back').click();
  };
  await shownButton(page, /^Commute Club/).click();
  await expect(shownHeading(page, 'Night Listeners')).toHaveCount(0);
  await expect(shownHeading(page, 'Commute Club')).toBeVisible();
  await back(2);
  await expect(members).toContainText(firstOfEachSection);
  await back();

  await settle(page);
  await shownButton(page, 'Edit group').click();
  await field(page, 'Group name').fill('');
  await shownButton(page, 'Save').click();
  await expect(text(page, 'Group name and description cannot be empty')).toBeVisible();
  await field(page, 'Group name').fill('Night Owls');
  await otherGroup();
  await expect(shownHeading(page, 'Commute Club')).toBeVisible();
  await back();
  await shownButton(page, 'Save').click();
  await expect(shownHeading(page, 'Night Owls')).toBeVisible();
  expect(await service.bodiesTo('update-group-details')).toMatchObject([{ group_id: 301 }]);

  await composer(page).fill('Still here.');
  await settle(page);
  await shownButton(page, 'Add an Episode or Show').click();
  await page.getByTestId('list-item').first().getByRole('button', { name: /^Add/ }).click();
  await expect(shownButton(page, 'Remove attachment')).toBeVisible();
  await otherGroup();
  await expect(shownHeading(page, 'Commute Club')).toBeVisible();
  await expect(shownButton(page, 'Remove attachment')).toHaveCount(0);
  await back();
  // Leaves the other group before its response arrives.
  await otherGroup();
  await back();
  await shownButton(page, 'Post').click();
  await expect(composer(page)).toBeEmpty();
  await expect(shownHeading(page, 'Night Owls')).toBeVisible();
  await expect
    .poll(() => service.bodiesTo('create-feed-item'))
    .toMatchObject([{ group_id: 301, review_text: 'Still here.', linked_entity_type: 'episode' }]);
});

test('a group is founded, changed and deleted; a refusal loses nothing', async ({
  page,
  service,
}) => {
  await openAs(page, service, 'dana', 'Search');
  await page.getByRole('tab', { name: 'Groups' }).click();
  await expect(async () => {
    await page.mouse.move(150, 400);
    await page.mouse.wheel(0, 2000);
    await expect(shownButton(page, 'Create a group')).toBeVisible({ timeout: 500 });
  }).toPass();
  await shownButton(page, 'Create a group').click();
  await field(page, 'Name your group').fill('  ');
  await field(page, 'Description').fill('Up before the birds.');
  await shownButton(page, 'Create').click();
  await expect(text(page, 'Please name your group')).toBeVisible();

  await field(page, 'Name your group').fill('Early Ears');
  await refuse(service, 'create-new-group');
  await shownButton(page, 'Create').click();
  await expect(refusal(page, 'create-new-group')).toBeVisible();
  await shownButton(page, 'Create').click();
  await expect(text(page, 'Be the first to share!')).toBeVisible();

  await shownButton(page, 'Edit group').click();
  await field(page, 'Group Rules').fill('Whisper.');
  await refuse(service, 'update-group-details');
  await shownButton(page, 'Save').click();
  await expect(refusal(page, 'update-group-details')).toBeVisible();
  await expect(field(page, 'Group Rules')).toHaveValue('Whisper.');

  await shownButton(page, 'Change picture').click();
  const chooser = page.waitForEvent('filechooser');
  await page.getByText('Choose from camera roll').click();
  await (await chooser).setFiles('final-assets/images/app_icon.png');
  await expect.poll(() => service.requestsTo('upload-group-photo')).toHaveLength(1);

  const privacy = page.getByRole('switch', { name: 'Make group private' });
  await privacy.click();
  await expect(privacy).toBeChecked();
  await shownButton(page, 'Leave Group').click();
  await expect(text(page, 'you are the only admin')).toBeVisible();
  await shownButton(page, 'Ok').click();

  const remove = async () => {
    await shownButton(page, 'Delete Group').click();
    await shownButton(page, 'Yes, delete').click();
  };
  await refuse(service, 'delete-group');
  await remove();
  await expect(refusal(page, 'delete-group')).toBeVisible();
  await expect(shownHeading(page, 'Edit group profile')).toBeVisible();
  await remove();
  await expect(page.getByRole('tab', { name: 'Groups' })).toBeVisible();
  await expect(text(page, 'Early Ears')).toHaveCount(0);
});

test('a refused post keeps its text and its episode', async ({ page, service }) => {
  await openAs(page, service, 'dana', 'GroupPage', { groupID: commuteClub });
  await composer(page).pressSequentially('For @oma');
  await shownButton(page, 'Omar Reyes @omar').click();
  await shownButton(page, 'Add an Episode or Show').click();
  await page.getByTestId('list-item').first().getByRole('button', { name: /^Add/ }).click();

  await refuse(service, 'create-feed-item');
  await shownButton(page, 'Post').click();
  await expect(refusal(page, 'create-feed-item')).toBeVisible();
  await expect(composer(page)).toHaveValue('For @omar ');
  await shownButton(page, 'Post').click();
  await expect(shownButton(page, 'Remove attachment')).toHaveCount(0);
  await expect(composer(page)).toBeEmpty();
  await expect(posts(page).getByText('For @omar')).toBeAttached();
  expect((await service.bodiesTo('create-feed-item'))[1]).toMatchObject({
    group_id: 304,
    linked_entity_type: 'episode',
    review_stars: 0,
    tagged_users: [{ user_id: 2 }],
  });

  await shownButton(page, 'Group options').click();
  await shownButton(page, 'Leave group').click();
  await expect(page.getByRole('searchbox', { name: 'Search podcasts' })).toBeVisible();
});

test('a group that was left on another device leaves the own profile’s groups', async ({
  page,
  service,
}) => {
  await openAs(page, service, 'dana', 'Profile');
  await page.getByRole('tab', { name: 'Groups' }).filter(seen).click();
  await expect(shownButton(page, /^Commute Club/)).toBeVisible();
  await shownButton(page, /^Night Listeners/).click();
  await expect(shownHeading(page, 'Night Listeners')).toBeVisible();
  const leave = { path: 'v2/groups/leave-group', group_id: commuteClub };
  await service.control('act', { as: 'dana', ...leave });
  await shownButton(page, 'Back').click();
  await expect(shownButton(page, /^Night Listeners/)).toBeVisible();
  await expect(shownButton(page, /^Commute Club/)).toHaveCount(0);
});

test('own groups that could not be loaded are there when they are seen again', async ({
  page,
  service,
}) => {
  await openAs(page, service, 'dana', 'Profile');
  await service.fault('get-user-group-membership', { status: 503 });
  await page.getByRole('tab', { name: 'Groups' }).filter(seen).click();
  const failure = page.getByText('The groups could not be loaded.').filter(seen);
  await expect(failure).toBeVisible();
  await openRoute(page, 'Library');
  await openRoute(page, 'Profile');
  await expect(shownButton(page, /^Commute Club/)).toBeVisible();
  await expect(failure).toHaveCount(0);
});

test('own groups that still can’t be loaded raise no further toast', async ({ page, service }) => {
  await openAs(page, service, 'dana', 'Profile');
  await service.fault('get-user-group-membership', { status: 503 }, 2);
  await page.getByRole('tab', { name: 'Groups' }).filter(seen).click();
  const toast = page.getByTestId('toast');
  await expect(toast).toBeInViewport();
  await toast.getByRole('button', { name: 'Close' }).press('Enter');
  await expect(toast).not.toBeInViewport();
  await openRoute(page, 'Library');
  await openRoute(page, 'Profile');
  await expect.poll(() => service.requestsTo('get-user-group-membership')).toHaveLength(2);
  await settle(page);
  // It would leave by itself, so an assertion that retries would miss it.
  expect(await toast.evaluate((shown) => shown.getBoundingClientRect().top > 0)).toBe(false);
  await expect(page.getByText('The groups could not be loaded.').filter(seen)).toBeVisible();
});

test('a member who was removed learns it from a refused post', async ({ page, service }) => {
  await openAs(page, service, 'omar', 'GroupPage', { groupID: nightListeners });
  await shownButton(page, 'Join group').click();
  await composer(page).fill('Am I still in?');
  await service.control('act', {
    as: 'dana',
    path: 'v2/groups/kick-user',
    group_id: 301,
    user_id: 2,
  });
  await shownButton(page, 'Post').click();
  await expect(shownButton(page, 'Join group')).toBeVisible();
  await expect(composer(page)).toHaveCount(0);
});

test('a refusal shows who is no longer an admin, and that a group is gone', async ({
  page,
  service,
}) => {
  const act = (as: string, path: string, user_id?: number) =>
    service.control('act', { as, path: `v2/groups/${path}`, group_id: 301, user_id });
  await openAs(page, service, 'dana', 'GroupPage', { groupID: nightListeners });
  await act('omar', 'join-a-group');
  await act('dana', 'add-group-admin', 2);
  await act('omar', 'demote-user', 1);
  await shownButton(page, 'Edit group').click();
  const privacy = page.getByRole('switch', { name: 'Make group private' });
  await privacy.click();
  await expect(text(page, 'Only the group’s admins can do this.')).toBeVisible();
  await expect(privacy).not.toBeChecked();
  await shownButton(page, 'Back').click();
  await expect(shownButton(page, 'Joined group')).toBeVisible();

  await act('omar', 'delete-group');
  await shownButton(page, 'Joined group').click();
  await expect(text(page, 'The group could not be loaded.')).toBeVisible();
});

test('a refused promotion or invitation goes back', async ({ page, service }) => {
  await openAs(page, service, 'dana', 'EditGroupPage', { groupID: nightListeners });
  await shownButton(page, 'Add another admin').click();
  const search = page.getByRole('searchbox', { name: 'Search for a friend' }).filter(seen);
  await search.fill('ezra almqvist');
  await refuse(service, 'add-group-admin');
  await shownButton(page, 'Promote').click();
  await expect(refusal(page, 'add-group-admin')).toBeVisible();
  await shownButton(page, 'Promote').click();
  await expect(shownButton(page, 'Demote')).toBeVisible();
  await shownButton(page, 'Back').click();
  await shownButton(page, 'Demote Ezra Almqvist').click();
  await expect(text(page, 'Ezra Almqvist')).toHaveCount(0);

  await openRoute(page, 'InviteFriendsPage', { groupID: nightListeners });
  // Typed key by key: the field must keep the focus when the results replace the list.
  await search.click();
  await page.keyboard.type('rhea night');
  await expect(search).toHaveValue('rhea night');
  await expect(shownButton(page, 'Invite')).toHaveCount(1);
  await refuse(service, 'invite-to-join');
  await shownButton(page, 'Invite').click();
  await expect(refusal(page, 'invite-to-join')).toBeVisible();
  await shownButton(page, 'Invite').click();
  await expect(shownButton(page, 'Invited')).toBeVisible();
  await search.clear();
  await expect(shownButton(page, /^Invited?$/).first()).toHaveText('Invited');
  await shownButton(page, 'Copy link').click();
  await expect(text(page, 'Copied link to clipboard')).toBeVisible();
});

test('an admin leaves once there is another, even if the admins could not be loaded before', async ({
  page,
  service,
}) => {
  await openAs(page, service, 'dana', 'GroupPage', { groupID: nightListeners });
  await refuse(service, 'get-group-admins');
  await shownButton(page, 'Edit group').click();
  await expect(text(page, 'The admins could not be loaded.')).toBeVisible();
  // A refusal keeps the editor open.
  await refuse(service, 'leave-group');
  await shownButton(page, 'Leave Group').click();
  await expect(refusal(page, 'leave-group')).toBeVisible();
  await shownButton(page, 'Leave Group').click();
  await expect(page.getByRole('searchbox', { name: 'Search podcasts' })).toBeVisible();
  await openRoute(page, 'GroupPage', { groupID: nightListeners });
  await expect(shownButton(page, 'Join group')).toBeVisible();
});

test('a group is shared outside the app, and a post of it into it', async ({ page, service }) => {
  await openAs(page, service, 'dana', 'GroupPage', { groupID: commuteClub });
  await page.evaluate(`
    window.handed = [];
    navigator.share = async ({ text }) => void handed.push(text);
    navigation.addEventListener('navigate', (event) => {
      if (!event.destination.url.startsWith('sms:')) return;
      handed.push(decodeURIComponent(event.destination.url));
      event.preventDefault();
    });
  `);
  await shownButton(page, 'Invite friends').click();
  const ways = {
    'Send over text message': /^sms:\?body=I think .* - Commute Club\. .* podcasts\. http.*304/,
    // A browser has no Instagram app, so it falls back to the share sheet.
    'Share to Instagram Stories': /^http.*304/,
    'Other share options': /^Come find .* group Commute Club! http.*304/,
  };
  for (const [row, handed] of Object.entries(ways)) {
    await shownButton(page, row).click();
    await expect.poll(() => page.evaluate('handed.pop() ?? ""')).toMatch(handed);
  }
  await shownButton(page, 'Back').click();

  await shownButton(page, 'Share episode').first().click();
  await settle(page);
  await shownButton(page, 'Post to a group').click();
  await page.getByRole('radio', { name: 'Commute Club' }).click();
  await settle(page);
  await shownButton(page, 'Next').click();
  await page.getByTestId('page-GroupPostAddNotePage').getByRole('textbox').fill('Once more.');
  await shownButton(page, 'Post to a group').click();
  await expect(posts(page).getByText('Once more.')).toBeVisible();
});
