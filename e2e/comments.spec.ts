import type { Page } from '@playwright/test';
import { expect, settle, test } from './fixtures';
import { button, heading, openAs } from './steps';

/** Dana's post with 45 comments. */
const postID = 11532;

const box = (page: Page) => page.getByRole('textbox', { name: 'Add a Comment...' });
const comment = (page: Page, text: string) =>
  page.getByRole('article').filter({ hasText: text, visible: true });
const press = (page: Page, text: string, name: string) =>
  comment(page, text).getByRole('button', { name, exact: true }).click();

test('a mention reaches the open page and, by its alert, the thread; also after a lost socket', async ({
  page: dana,
  browser,
  service,
}) => {
  test.slow();
  const omar = await (await browser.newContext({ baseURL: service.address })).newPage();
  for (const page of [dana, omar]) await page.clock.install();
  await openAs(dana, service, 'dana', 'UserCommentsPage');
  await openAs(omar, service, 'omar', 'UserCommentsPage');
  await expect(dana.getByRole('article').first()).toBeVisible();

  await box(omar).pressSequentially('One for @dan');
  await button(omar, 'Dana Demo @dana').click();
  await button(omar, 'Post').click();
  await expect(comment(omar, 'One for @dana')).toBeInViewport();
  await expect(heading(dana, '46 comments')).toBeVisible();

  await dana.getByRole('button', { name: 'Back' }).click();
  await dana.getByRole('tab', { name: /Alerts/ }).click();
  await dana.getByText('Omar Reyes mentioned you in a comment').first().click();
  await expect(button(dana, 'View post')).toBeVisible();
  await settle(dana);
  await press(dana, 'One for @dana', 'Reply');
  await expect(box(dana)).toHaveValue('@omar ');
  await expect(comment(dana, 'One for @dana')).toBeInViewport();

  // A comment written while the socket is down is fetched on reconnect, and live updates resume.
  await service.control('sockets', { close: true });
  const meanwhile = { command: 'add_comment_for_feed_item', item_id: postID, comment: 'Meanwhile' };
  await service.control('act', { as: 'lena', ...meanwhile });
  for (const page of [dana, omar]) {
    await page.clock.fastForward(10_000);
    await expect(comment(page, 'Meanwhile')).toBeInViewport({ timeout: 20_000 });
  }
  await dana.keyboard.type('thank you');
  await button(dana, 'Post').click();
  await expect(comment(omar, '@omar thank you')).toBeVisible();
  await press(omar, '@omar thank you', 'Like');
  await expect(comment(dana, '@omar thank you')).toContainText('1 Like');
  await omar.context().close();
});

test('a comment whose response was lost in a tunnel is posted once', async ({ page, service }) => {
  await openAs(page, service, 'dana', 'UserCommentsPage');
  await box(page).fill('Through the tunnel');
  await service.fault('add_comment', 'lose');
  await button(page, 'Post').click();
  await expect.poll(() => service.commands('add_comment_for_feed_item')).toHaveLength(1);
  await page.context().setOffline(true);
  await expect(box(page)).toHaveValue('Through the tunnel');

  await page.context().setOffline(false);
  await button(page, 'Post').click();
  await expect(box(page)).toHaveValue('');
  await expect(comment(page, 'Through the tunnel')).toBeVisible();
  expect(await service.records('comments', { text: 'Through the tunnel' })).toHaveLength(1);
});

test('a refused reply comes back with its mention and its thread; deleting it counts down', async ({
  page,
  service,
}) => {
  await openAs(page, service, 'dana', 'UserCommentsPage');
  await page.getByRole('article').nth(1).getByRole('button', { name: 'Reply' }).click();
  await page.keyboard.type('so did I');

  await service.fault('add_comment', { status: 400 });
  await button(page, 'Post').click();
  await expect(page.getByText('An error has occurred.')).toBeVisible();
  await expect(box(page)).toHaveValue('@ronan so did I');
  await button(page, 'Post').click();
  await expect(heading(page, '46 comments')).toBeVisible();
  const reply = { comment: ' so did I', comment_id: 22389, tagged_people: /^\{"0":\d+\}$/ };
  const expected = { ...reply, tagged_people: expect.stringMatching(reply.tagged_people) };
  expect(await service.commands('add_comment_for_feed_item')).toMatchObject([expected, expected]);

  await press(page, 'so did I', 'Options');
  await page.getByText('Delete', { exact: true }).click();
  await expect(heading(page, '45 comments')).toBeVisible();
  await expect(comment(page, 'so did I')).toBeHidden();
});
