import type { Page } from '@playwright/test';
import { pageIDOf } from '../walk/stops';
import type { DemoService } from './demoService';
import { expect, settle, test } from './fixtures';
import {
  advanceTo,
  choice,
  chooseType,
  enterAccount,
  enterNames,
  heading,
  usernameChecked,
} from './signUpSteps';
import { button, openAs } from './steps';

// The slide animations between the steps would take most of the tests' time.
test.use({ contextOptions: { reducedMotion: 'reduce' } });
test.describe.configure({ timeout: 90_000 });

const profileUpdates = (service: DemoService) => service.commands('update_user_profile');
const tabs = (page: Page) => page.getByRole('tab', { name: 'Library' });

test('a listener signs up, and is still in after a restart', async ({ page, service }) => {
  await page.goto('/');
  await button(page, 'Create an account').click();
  await chooseType(page, 'Listener');
  await advanceTo(page, 'Next', 'To find friends');
  await advanceTo(page, 'Allow', 'Start by following');

  await button(page, 'or select individually').click();
  await choice(page, 'Omar Reyes').click();
  await expect(button(page, 'follow all of them')).toBeVisible();
  await advanceTo(page, 'Next', 'Here are people we recommend');
  await button(page, 'Or select individually').click();
  await advanceTo(page, 'Next', 'Tap your interests');
  await choice(page, 'Politics').click();
  await choice(page, 'Arts').click();
  await advanceTo(page, 'Next', 'Last important step!');
  await button(page, 'Allow').click();
  await expect(tabs(page)).toBeVisible();
  await page.reload();
  await expect(tabs(page)).toBeVisible();

  expect(await service.bodiesTo('create-new-user')).toEqual([
    {
      email: 'nora@sonavera.example',
      password: 'my-secret',
      username: 'noranew',
      first_name: 'Nora',
      last_name: 'Newcomer',
      user_type: 'listener',
    },
  ]);
  expect(await profileUpdates(service)).toMatchObject([
    { data: { country_code: '1', phone_number: '12015550123' } },
  ]);
  expect(await service.bodiesTo('follow-multiple-users')).toEqual([{ followee_ids: [2] }]);
  expect(await service.bodiesTo('select-user-interests')).toEqual([
    { user_interest_tags: ['art', 'government'] },
  ]);
  expect(await service.requestsTo('i-joined')).toHaveLength(1);
  expect(await service.requestsTo('verified-profiles/?limit=50')).toHaveLength(1);
});

test('a listener thinks again, becomes a podcaster and claims a show', async ({
  page,
  service,
}) => {
  await openAs(page, service, null, 'CreateProfilePage');
  await chooseType(page, 'Listener');
  await advanceTo(page, 'Next', 'To find friends');
  // The browser's own Back acts as the arrow.
  await page.evaluate(() => history.back());
  await expect(heading(page, 'Which one best describes you?')).toBeVisible();
  await expect(page.getByRole('radio', { name: 'Listener' })).toBeChecked();
  await advanceTo(page, 'Back', 'Introduce yourself');
  await expect(button(page, 'Back')).toBeHidden();

  await enterNames(page, 'omar');
  await expect(page.getByText('Sorry! That username is already taken.')).toBeVisible();
  await button(page, 'Next').click();
  await expect(page.getByText('Username already exists!')).toBeVisible();
  await enterNames(page, 'nora_talks');
  await usernameChecked(page);
  await advanceTo(page, 'Next', 'Which one best describes you?');
  await page.getByRole('radio', { name: 'Podcaster' }).click();
  await advanceTo(page, 'Next', 'Claim your podcast');

  await button(page, 'Search podcasts').click();
  await page.getByRole('searchbox').fill('Deep Kitchen');
  await button(page, 'Deep Kitchen').click();
  await advanceTo(page, 'Claim podcast', 'Podcast claimed!');
  await advanceTo(page, 'Next', 'Are you an indie podcaster?');
  await page.getByRole('switch').click();
  await expect(page.getByText('Yes', { exact: true })).toBeVisible();
  await advanceTo(page, 'Next', 'To find friends');
  await advanceTo(page, 'Deny', 'Here are people we recommend');
  await advanceTo(page, 'Skip', 'Tap your interests');
  await advanceTo(page, 'Skip', 'Last important step!');
  await button(page, 'Deny').click();
  await expect(tabs(page)).toBeVisible();

  expect(await service.requestsTo('create-new-user')).toHaveLength(1);
  expect((await profileUpdates(service))[1]).toHaveProperty('data', {
    user_type: 'podcaster',
    first_name: 'Nora',
    last_name: 'Newcomer',
    username: 'nora_talks',
  });
  expect((await service.requestsTo('toggle-indie')).map(({ path }) => path?.split('?')[1])).toEqual(
    ['is_indie=false', 'is_indie=true'],
  );
  expect(await service.requestsTo('follow-multiple-users')).toEqual([]);
});

const invitations = [
  { link: 'group&share_item_id=301', opens: 'GroupPage', sent: ['join-a-group'] },
  { link: 'profile&share_item_id=4', opens: 'UserProfilePage', sent: ['follow-multiple-users'] },
  // Without the group's summary, sign-up leaves the invitation to the home screen.
  {
    link: 'group&share_item_id=301',
    lost: 'simplified-details',
    opens: 'GroupPage',
    sent: ['join-multiple-groups'],
  },
] as const;

for (const { link, opens, sent, ...fault } of invitations) {
  test(`an invitation is taken once, by ${sent}`, async ({ page, service }) => {
    if ('lost' in fault) await service.fault(fault.lost, 'drop', 9);
    await page.goto(`/?share_type=${link}`);
    await advanceTo(page, 'Create an account', 'Welcome to Sonavera');
    await settle(page);
    await advanceTo(page, 'Next', 'Create your account');
    await chooseType(page, 'Listener');
    await advanceTo(page, 'Next', 'To find friends');
    await advanceTo(page, 'Skip', 'Here are people we recommend');
    await advanceTo(page, 'Skip', 'Tap your interests');
    await advanceTo(page, 'Skip', 'Last important step!');
    await button(page, 'Deny').click();
    await expect(page.getByTestId(pageIDOf(opens))).toBeVisible();

    const acts = async () =>
      (await service.log()).flatMap(({ path }) => path?.match(/join-.*|follow-multiple.*/) ?? []);
    await expect.poll(acts).toEqual(sent);
  });
}

/** Ways to make a request fail. Each returns a function that ends the failure. */
const faults: Record<string, (page: Page, path: string) => Promise<() => Promise<unknown>>> = {
  refused: async (page, path) => {
    const json = { detail: { user_msg: 'Not now.' } };
    await page.route(
      ({ pathname }) => pathname.includes(path),
      (route) => route.fulfill({ status: 500, json }),
    );
    return () => page.unrouteAll();
  },
  dropped: async (page, path) => {
    await page.route(
      ({ pathname }) => pathname.includes(path),
      (route) => route.abort(),
    );
    return () => page.unrouteAll();
  },
  offline: async (page) => {
    await page.route('**/*', (route) => route.abort());
    const setOnline = (value: boolean) =>
      page.evaluate((isOnline) => {
        Object.defineProperty(navigator, 'onLine', { configurable: true, value: isOnline });
      }, value);
    await setOnline(false);
    return () => page.unrouteAll().then(() => setOnline(true));
  },
};

for (const [name, fail] of Object.entries(faults)) {
  test(`with each request ${name} in turn, the newcomer goes on`, async ({ page, service }) => {
    const alert = page.getByRole('alertdialog');
    const toast = page.getByText('An error has occurred.');
    /** Fails the step's request, and expects an error to show and the step to stay. */
    const failStep = async (path: string, step: string, before?: () => Promise<unknown>) => {
      const mend = await fail(page, path);
      await before?.();
      const isAsked =
        name === 'offline' || page.waitForRequest((request) => request.url().includes(path));
      await button(page, 'Next').click();
      await isAsked;
      await expect((name === 'offline' ? alert : alert.or(toast)).first()).toBeVisible();
      await expect(page.getByText('Next', { exact: true })).toBeVisible();
      if (await alert.isVisible()) await button(page, 'Ok').click();
      await mend();
      await expect(heading(page, step)).toBeVisible();
    };

    await openAs(page, service, null, 'CreateProfilePage');
    await enterAccount(page);
    await failStep('check-user-exists', 'Create your account');
    await advanceTo(page, 'Next', 'Introduce yourself');
    await failStep('check-username-exists', 'Introduce yourself', async () => {
      await enterNames(page);
      await usernameChecked(page);
      if (name === 'offline') await button(page, 'Ok').click();
    });
    await advanceTo(page, 'Next', 'Which one best describes you?');
    await page.getByRole('radio', { name: 'Listener' }).click();
    for (const path of [
      'create-new-user',
      'o/token',
      'extend-access-token',
      'downnload-user-data',
    ]) {
      await failStep(path, 'Which one best describes you?');
    }
    await advanceTo(page, 'Next', 'To find friends');

    await service.fault('simplified-details-multiple', { status: 500 });
    await advanceTo(page, 'Allow', 'Start by following');
    await button(page, 'Try again').click();
    await button(page, 'or select individually').click();
    await choice(page, 'Omar Reyes').click();
    await failStep('follow-multiple-users', 'Start by following');
    await advanceTo(page, 'Next', 'Here are people we recommend');
    await advanceTo(page, 'Skip', 'Tap your interests');
    await choice(page, 'Music').click();
    await failStep('select-user-interests', 'Tap your interests');
    await advanceTo(page, 'Next', 'Last important step!');

    expect(await service.requestsTo('create-new-user')).toHaveLength(1);
    expect(await profileUpdates(service)).toMatchObject([
      { data: { phone_number: '12015550123' } },
    ]);
    expect(await service.requestsTo('i-joined')).toHaveLength(1);
    expect(await service.bodiesTo('follow-multiple-users')).toEqual([{ followee_ids: [2] }]);
    expect(await service.bodiesTo('select-user-interests')).toEqual([
      { user_interest_tags: ['music'] },
    ]);
  });
}

test('the first profile update is sent until the server has taken it', async ({
  page,
  service,
}) => {
  const match = 'update_user_profile';
  const toast = page.getByText('An error has occurred.');
  await openAs(page, service, null, 'CreateProfilePage');
  await chooseType(page, 'Listener');

  await service.failCommand(match);
  await button(page, 'Next').click();
  await expect(toast).toBeVisible();

  await service.fault(match, 'drop');
  await button(page, 'Next').click();
  await expect.poll(() => profileUpdates(service)).toHaveLength(2);
  await service.control('sockets', { close: true });
  await expect(page.getByText('Creating your Sonavera account')).toBeHidden();

  await advanceTo(page, 'Next', 'To find friends');
  const withNumber = { data: { phone_number: '12015550123' } };
  expect(await profileUpdates(service)).toMatchObject([withNumber, withNumber, withNumber]);
  expect(await service.requestsTo('create-new-user')).toHaveLength(1);
});
