import type { Page } from '@playwright/test';
import { expect, settle, test } from './fixtures';
import { allStoredText } from './savedState';
import { exposeAudioElement, sound } from './sound';
import { button, openAs, openRoute } from './steps';

const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
const toggle = (page: Page, name: string) => page.getByRole('switch', { name });
/** A fault that fails both a REST request and a websocket command. */
const refusal = { status: 400, body: { detail: { user_msg: 'Not today.' }, message_id: 0 } };

async function expectAlert(page: Page, text: string) {
  await expect(page.getByRole('alertdialog', { name: 'Sonavera' })).toContainText(text);
  await button(page, 'Ok').click();
}

async function logIn(page: Page, username: string, password = 'sonavera-demo') {
  // This link is where "Log out" was: right after a click there, this one would be a double tap.
  await settle(page);
  await page.getByText('Already have an account?').click();
  await field(page, 'Email').fill(`${username}@sonavera.example`);
  await page.getByTestId('login-password').fill(password);
  await button(page, 'Log In').click();
}

test.describe('the profile editor', () => {
  test('saves when every field is valid, and keeps what a refusal left', async ({
    page,
    service,
  }) => {
    await openAs(page, service, 'lena', 'EditProfilePage');
    const save = page.getByTestId('save-profile-changes');
    await expect(field(page, 'First name')).toHaveValue('Lena');
    await expect(save).toBeHidden();

    await field(page, 'Username').fill('omar');
    await expect(page.getByText('Sorry! That username is already taken.')).toBeVisible();
    await field(page, 'First name').fill('Mary Ann');
    await field(page, 'Last name').fill('');
    await expect(save).toBeDisabled();
    await field(page, 'Username').fill('maryann');

    // This switch reloads the profile, which must not overwrite the edits.
    const reading = page.waitForResponse('**/v2/user/profile');
    await toggle(page, 'Are you an indie podcaster?').click();
    await reading;

    await field(page, 'Email').fill('omar@sonavera.example');
    await save.click();
    await expectAlert(page, 'This email address is already registered.');
    await field(page, 'Email').fill('lena+shows@sonavera.example');
    await field(page, 'Bio').fill(' On   trains ');
    await save.click();
    await expect(field(page, 'Bio')).toHaveValue('On trains');
    await expect(field(page, 'First name')).toHaveValue('Mary Ann');
    await expect(save).toBeHidden();
    // Only what was edited: another device may have changed the rest.
    expect((await service.log()).findLast(({ path }) => path === '/v2/user/edit')?.body).toEqual({
      first_name: 'Mary Ann',
      last_name: '',
      username: 'maryann',
      bio: 'On trains',
      email: 'lena+shows@sonavera.example',
    });
  });

  test('removes the picture and uploads another', async ({ page, service }) => {
    await openAs(page, service, 'dana', 'EditProfilePage');
    const picture = button(page, 'Change picture');
    await picture.click();
    await page.getByText('Remove existing picture').click();
    await expect(picture.locator('img[src*="default_profile/"]')).toBeAttached();
    await button(page, 'Save').click();
    await expect(button(page, 'Save')).toBeHidden();
    // Each picture is sent at once, so there is nothing left to save.
    const edits = (await service.log()).filter(({ path }) => path === '/v2/user/edit');
    expect(edits.map(({ body }) => body)).toEqual([
      { profile_image_url: 'default_profile/default_profile.png' },
    ]);

    await picture.click();
    const chooser = page.waitForEvent('filechooser');
    await page.getByText('Choose from camera roll').click();
    await (await chooser).setFiles('final-assets/images/app_icon.png');
    await expect(picture.locator('img[src*="profile_images/"]')).toBeAttached();
    await expect(button(page, 'Save')).toBeHidden();
  });

  test('claims a show that has no host, and gives it up', async ({ page, service }) => {
    await openAs(page, service, 'arlo_9', 'EditProfilePage');
    await button(page, 'Claim your podcast').click();
    const claim = async (title: string) => {
      await page.getByRole('searchbox').fill(title);
      await button(page, title).click();
      await button(page, 'Claim podcast').click();
    };
    await claim('The Long Way Home');
    await expect(page.getByText('This show has a host already.')).toBeVisible();
    // Not with the pointer, because the toast slides over "Back".
    await button(page, 'Back').press('Enter');
    await claim('Deep Kitchen');
    await expect(page.getByText('Podcast claimed!')).toBeVisible();
    await button(page, 'Next').click();
    await expect(button(page, 'Claim another podcast')).toBeVisible();

    await service.fault('delete_claimed_podcast', refusal);
    await button(page, 'Remove Deep Kitchen').click();
    await expect(page.getByText('An error has occurred.')).toBeVisible();
    await button(page, 'Remove Deep Kitchen').click();
    await expect(button(page, 'Claim your podcast')).toBeVisible();
  });

  test('asks to activate a tip jar only once it is linked', async ({ page, service }) => {
    await openAs(page, service, 'arlo_9', 'EditProfilePage');
    await expect(page.getByText('Pending Sonavera approval.')).toBeVisible();
    await button(page, 'Venmo').click();
    await expect(field(page, 'Paste your Venmo link')).toHaveValue('tips.example/arlo');
    await button(page, 'Back').click();

    await settle(page);
    await button(page, 'Add another tip jar').click();
    await button(page, 'Patreon').click();
    await button(page, 'Link Patreon').click();
    await expect(page.getByText('Please paste your link.')).toBeVisible();
    await expect(page.getByRole('alertdialog', { name: 'Activate your tip jar' })).toBeHidden();

    await field(page, 'Paste your Patreon link').fill('pay.example/arlo');
    await button(page, 'Link Patreon').click();
    await expect(page.getByRole('alertdialog', { name: 'Activate your tip jar' })).toBeVisible();
    await button(page, 'Cancel').click();
    await expect(button(page, 'Remove Patreon')).toBeVisible();
  });
});

test('a switch stays, unless it is refused', async ({ page, service }) => {
  await openAs(page, service, 'priya', 'SettingsPage');
  const isPrivate = toggle(page, 'Make Account Private');
  await expect(isPrivate).toBeChecked();
  const told = page.waitForResponse('**/v2/user/toggle-autoplay?autoplay_on=false');
  await toggle(page, 'Enable Auto Play').click();
  await told;

  await service.fault('update_user_profile', refusal);
  await isPrivate.click();
  await expect(page.getByText('An error has occurred.')).toBeVisible();
  await expect(isPrivate).toBeChecked();
  await expect(toggle(page, 'Enable Auto Play')).not.toBeChecked();
});

test('the password changes only while the user waits for it', async ({ page, service }) => {
  await openAs(page, service, 'dana', 'SettingsPage');
  await button(page, 'Change password').click();
  const check = async (password: string) => {
    await page.getByTestId('login-password').fill(password);
    await button(page, 'Check current password').click();
  };
  await check('sonavera');
  await expectAlert(page, 'The password you entered is incorrect!');
  await check('sonavera-demo');
  // Enter doesn't send a password that is too short, and the user can go on typing.
  const newPassword = page.getByTestId('sign-up-password');
  await newPassword.fill('sec');
  await page.keyboard.press('Enter');
  // react-native-web blurs a field on a timer, which would have fired before this one.
  await page.evaluate(() => new Promise((resolve) => setTimeout(resolve)));
  await expect(newPassword).toBeFocused();
  await page.keyboard.type('ond-one');
  await page.keyboard.press('Enter');
  await expect(page.getByText('Password changed successfully')).toBeVisible();
  await button(page, 'Continue').click();
  await expect(page.getByRole('heading', { name: 'Settings' })).toBeVisible();

  await openRoute(page, 'NewPasswordPage', { oldPassword: 'second-one' });
  await service.control('sockets', { close: true, refuse: 60_000 });
  await newPassword.fill('third-one');
  await button(page, 'Change password').click();
  await expectAlert(page, 'Oops');
  await button(page, 'Back').click();

  await button(page, 'Log out').click();
  await logIn(page, 'dana', 'second-one');
  await expect(page.getByText('Stay in the loop!')).toBeVisible();
});

test('the account is left only once it is deleted', async ({ page, service }) => {
  await openAs(page, service, 'omar', 'SettingsPage');
  const remove = async () => {
    await page.getByRole('button', { name: 'Delete my account' }).click();
    await button(page, 'Delete').click();
  };
  await service.fault('delete-my-account', refusal);
  await remove();
  await expectAlert(page, 'Not today.');

  await remove();
  await logIn(page, 'omar');
  await expectAlert(page, 'Wrong username or password!');
});

test('whoever comes after a sign-out sees and hears nothing of the last', async ({
  page,
  service,
}) => {
  await exposeAudioElement(page);
  await openAs(page, service, 'dana', 'EpisodeDetailsPage');
  await page.getByRole('button', { name: /^(Play|Resume|Replay)/ }).click();
  await expect.poll(async () => (await sound(page)).currentTime).toBeGreaterThan(0);
  await expect.poll(() => allStoredText(page)).toMatch(/Long Way/);

  // Signing out works even when the server doesn't respond.
  await service.fault('delete-access-token', 'drop');
  await openRoute(page, 'SettingsPage');
  await button(page, 'Log out').click();
  await expect(page.getByText('Already have an account?')).toBeVisible();
  expect((await sound(page)).paused).toBe(true);
  await expect.poll(() => allStoredText(page)).not.toMatch(/dana|accessToken|Long Way/i);

  await logIn(page, 'omar');
  await button(page, 'Skip for now').click();
  await page.getByRole('tab', { name: 'Library' }).waitFor();
  await expect(page.getByTestId('mini-player')).toBeHidden();
  await openRoute(page, 'EditProfilePage');
  await expect(field(page, 'Email')).toHaveValue('omar@sonavera.example');
});
