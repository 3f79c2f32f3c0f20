import { expect, test } from './fixtures';
import { startAs } from './steps';

test('people are followed and let go from their rows, by keyboard', async ({ page, service }) => {
  await startAs(page, service, 'dana', '/kit?show=people');
  const rows = page.getByRole('group', { name: /^People of the demo service/ });
  const follow = rows.getByRole('button', { name: 'Follow', exact: true });
  // Dana's own row has no follow button.
  await expect(follow).toHaveCount(2);

  const press = async (key: string, before: string, after: string) => {
    await rows.getByRole('button', { name: before, exact: true }).first().press(key);
    await expect(rows.getByText(after, { exact: true })).not.toHaveCount(0);
  };
  await press('Enter', 'Follow', 'Following');
  // Priya's account is private, so a follow becomes a request.
  await press('Space', 'Follow', 'Requested');
  await expect(follow).toHaveCount(0);
  await press('Enter', 'Following', 'Follow');
  await press('Enter', 'Requested', 'Follow');
  await expect(follow).toHaveCount(2);
});

test('a follow is the same on both roads, from asking to being accepted', async ({
  page,
  service,
}) => {
  await startAs(page, service, 'dana', '/kit?show=personRows');
  const rows = page.getByRole('group', { name: /^People of the demo service/ });
  const buttons = rows.getByRole('button', { name: /^(Follow|Following|Requested)$/ });
  await expect(buttons).toHaveText(['Follow', 'Follow', 'Follow', 'Follow']);

  await buttons.nth(0).click();
  await buttons.nth(3).click();
  await expect(buttons).toHaveText(['Following', 'Following', 'Requested', 'Requested']);

  await service.control('act', {
    as: 'priya',
    command: 'accept_reject_user_follow',
    user_id: 1,
    accepted: true,
  });
  await expect(buttons).toHaveText(['Following', 'Following', 'Following', 'Following']);
  await buttons.nth(1).click();
  await expect(buttons).toHaveText(['Follow', 'Follow', 'Following', 'Following']);
});
