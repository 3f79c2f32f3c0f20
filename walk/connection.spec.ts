import { expect, test } from '@playwright/test';
import type { System } from './phone/reactNativeModules';
import { enterApp, signIn, startPhone } from './phone/startPhone';

let started: Awaited<ReturnType<typeof startPhone>>;
test.afterEach(() => started.end());

async function startApp(system: System) {
  started = await startPhone(system);
  await enterApp(started.phone);
  return started.phone;
}

test('a connection that was lost only in the background isn’t reported at the return', async () => {
  const phone = await startApp('android');
  await phone.open('EpisodeDetailsPage');
  await phone.press('Play episode');
  await phone.lock();
  await phone.setOnline(false);
  await phone.pass(60_000);
  await phone.setOnline(true);
  await phone.unlock();
  expect(phone.alert).toBeUndefined();

  await phone.setOnline(false);
  await phone.open('GroupPage');
  expect(phone.alert).toContain("you're offline");
});

test('comments load and are sent soon after a night in which the connection died', async () => {
  const phone = await startApp('android');
  await phone.lockOvernight();
  await phone.open('UserCommentsPage');
  await phone.pass(1000);
  const texts = () => phone.page('page-UserCommentsPage')?.texts;
  expect(texts()).toContain('So true!');
  await phone.type('Add a Comment...', 'Good morning');
  await phone.press('Post');
  expect(texts()).toContain('46 comments');
  expect(await started.service.commands('add_comment_for_feed_item')).toHaveLength(1);
});

test('the feed begins with the posts of the night', async () => {
  const phone = await startApp('android');
  await phone.open('Feed');
  await phone.press('Everyone');
  const posts = Array.from({ length: 25 }, (_, index) => `Night ${index + 1}`);
  for (const review_text of posts) {
    const path = 'v2/feed/create-feed-item';
    await started.service.control('act', { as: 'omar', path, review_text });
  }
  await phone.lockOvernight();
  await phone.pass(2000);
  const texts = phone.page('page-Feed')?.texts.filter((text) => text.startsWith('Night'));
  expect(texts?.slice(0, 15)).toEqual(posts.reverse().slice(0, 15));
});

test('a link that is opened after a month away opens its page after the sign-in', async () => {
  await startApp('ios');
  const phone = await started.relaunch({
    link: 'sonavera://open?share_type=group&share_item_id=301',
    now: Date.now() + 31 * 24 * 60 * 60 * 1000,
  });
  await phone.pass(5000);
  expect(phone.page('page-IntroductionPage')).toBeDefined();
  await signIn(phone);
  expect(phone.page('page-GroupPage')?.texts).toContain('Night Listeners');
  phone.end();
});

test('a link that comes with a new window opens its page', async () => {
  const phone = await startApp('ios');
  await phone.closeActivity();
  await phone.openActivity('sonavera://open?share_type=group&share_item_id=301');
  expect(phone.page('page-GroupPage')?.texts).toContain('Night Listeners');
});

test('a locked iPhone goes on with its queue of downloads', async () => {
  const phone = await startApp('ios');
  await phone.open('PodcastDetailsPage');
  for (let count = 0; count < 3; count++) await phone.press('Download');
  await phone.suspendFor(10 * 60_000);
  await phone.open('AllDownloadsPage');
  expect(phone.page('page-AllDownloadsPage')?.texts).toContain(
    'The mail boat to a house with blue shutters',
  );
});
