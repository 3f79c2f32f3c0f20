import { expect, test } from './fixtures';
import { button, doubleTap, heading, openAs } from './steps';

test('a double tap on "Confirm" lets one person in; a further tap or key, the next', async ({
  page,
  service,
}) => {
  await openAs(page, service, 'dana', 'FollowRequestsPage');
  const confirm = button(page, 'Confirm').first();
  const left = (count: number) => expect(heading(page, `Follow requests (${count})`)).toBeVisible();
  await left(9);

  await doubleTap(confirm, () => left(8));
  await confirm.press('Enter');
  await confirm.click();
  await left(6);
  await expect.poll(() => service.requestsTo('action-follow')).toHaveLength(3);
});

test('a double tap neither closes the menu that it opens nor reaches what lies beneath one', async ({
  page,
  service,
}) => {
  await openAs(page, service, 'dana', 'Feed');
  const menu = page.getByTestId('cog-menu');
  await doubleTap(button(page, 'Post menu').first(), () => menu.waitFor());
  await expect(menu).toBeVisible();

  // The menu's "Cancel" covers the tab bar.
  await doubleTap(button(page, 'Cancel'), () => menu.waitFor({ state: 'hidden' }));
  await expect(page.getByRole('tab', { name: 'Feed', selected: true })).toBeVisible();
});
