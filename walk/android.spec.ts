import { expect, test } from '@playwright/test';
import type { Phone } from './phone/Phone';
import { enterApp, signIn, startPhone } from './phone/startPhone';

let phone: Phone;
let relaunch: Awaited<ReturnType<typeof startPhone>>['relaunch'];
let end = () => {};
test.beforeEach(async () => {
  ({ phone, relaunch, end } = await startPhone('android'));
});
test.afterEach(() => end());

test('a new activity keeps the open page, and its menus open', async () => {
  await enterApp(phone);
  await phone.open('UserProfilePage');
  await phone.replaceActivity();
  expect(phone.page('page-UserProfilePage')?.texts).toContain('Lena Voss');
  await phone.press('Profile options');
  expect(phone.texts).toContain('Block this user');
});

test('a grid of episodes still opens them in a new activity', async () => {
  await enterApp(phone);
  await phone.open('Feed');
  await phone.press('View all: Sonavera Team picks');
  await phone.replaceActivity();
  await phone.press('The Patient StitchFilm cameras');
  expect(phone.page('page-EpisodeDetailsPage')).toBeDefined();
});

test('a link that opens a new activity opens its page', async () => {
  await enterApp(phone);
  await phone.closeActivity();
  await phone.openActivity('sonavera://open?share_type=group&share_item_id=301');
  expect(phone.page('page-GroupPage')?.texts).toContain('Night Listeners');
});

test('an alert that ends with its activity is shown again, and later ones open too', async () => {
  await phone.open('SignIn');
  await phone.type('Password', 'wrong');
  await phone.press('Log In');
  const refused = 'Wrong username or password!';
  expect(phone.alert).toBe(refused);
  await phone.replaceActivity();
  expect(phone.alert).toBe(refused);
  await phone.acceptAlert();
  expect(phone.alert).toBeUndefined();
  await phone.type('Password', 'wrong again');
  await phone.press('Log In');
  expect(phone.alert).toBe(refused);
});

test('a download that was cut off in the background ends after the return', async () => {
  await enterApp(phone);
  await phone.open('EpisodeDetailsPage');
  await phone.press('Download');
  await phone.leaveForMinutes();
  expect(phone.alert).toBeUndefined();
  await phone.pass(180_000);
  await phone.open('AllDownloadsPage');
  expect(phone.page('page-AllDownloadsPage')?.texts).toContain(
    'The last bus to my grandmother’s door',
  );
});

test('a download on a full phone fails, and says why', async () => {
  await enterApp(phone);
  await phone.open('EpisodeDetailsPage');
  phone.storage.isFull = true;
  await phone.press('Download');
  await phone.pass(60_000);
  expect(phone.alert).toBe('Download failed, there is not enough free space on your device!');
  expect(phone.complaints).toEqual([]);
});

test('an app that ends between a download’s sound and its picture keeps neither', async () => {
  await enterApp(phone);
  await phone.open('EpisodeDetailsPage');
  await phone.press('Download');
  await phone.pass(59_500);
  const next = await relaunch({});
  next.end();
  const stored = [...next.storage.files.keys()].filter((url) => !url.includes('/kept/'));
  expect(stored).toEqual([]);
});

test('an app that ends right after a download still lists it', async () => {
  await enterApp(phone);
  await phone.open('EpisodeDetailsPage');
  await phone.press('Download');
  await phone.pass(60_000);
  const next = await relaunch({});
  await next.open('AllDownloadsPage');
  next.end();
  expect(next.page('page-AllDownloadsPage')?.texts).toContain(
    'The last bus to my grandmother’s door',
  );
});

test('whoever denies access to the contacts hears where to allow it', async () => {
  await enterApp(phone);
  await phone.press('People');
  await phone.press('Find from Contacts');
  expect(phone.alert).toBe('Please go to settings to enable Sonavera to access your contacts');
});

test('a locked phone plays until the sleep timer ends, and renders that at the return', async () => {
  await enterApp(phone);
  await phone.open('EpisodeDetailsPage');
  await phone.press('Play episode');
  await phone.press('Open the player: The last bus to my grandmother’s door');
  await phone.press('Sleep timer');
  await phone.press('Start Sleep Timer');
  const before = phone.commits;
  await phone.lockFor(3_600_000);
  expect(phone.commits - before).toBeLessThan(10);
  expect(phone.texts.join()).toMatch(/30:0\d/);
});

test('the back key leads from the first question after signing in out of the app', async () => {
  await signIn(phone);
  expect(phone.texts).toContain('Stay in the loop!');
  await phone.goBack();
  expect(phone.page('page-SignIn')).toBeUndefined();
});
