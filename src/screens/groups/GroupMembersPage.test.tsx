import '@/testing/phone';
import { fireEvent, screen } from '@testing-library/react-native';
import { saveProfileTexts } from '@/state/user/ownProfile';
import { watchFollows } from '@/state/user/watchFollows';
import { renderPage } from '@/testing/renderPage';
import { serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { putSlices } from '@/testing/store';
import { GroupMembersPage } from './GroupMembersPage';

withSignedInUser();

const open = () =>
  renderPage(
    <GroupMembersPage navigation={{ dispatch: jest.fn() }} route={{ params: { groupId: 5 } }} />,
  );

test.each([
  ['Accept', true],
  ['Delete', false],
])('"%s" answers a join request with accept_request: %s', async (name, accept_request) => {
  const answerPath = 'v2/groups/accept-or-reject-join-request';
  const received = serve({
    'v2/groups/details': { body: { group_id: 5, is_group_private: true, is_user_admin: true } },
    'v2/groups/get-group-members': {
      body: { pending_members: [{ user_id: 2, username: 'priya' }], group_members: [] },
    },
    [answerPath]: { body: {} },
  });
  await open();
  await fireEvent.press(await screen.findByRole('button', { name }));

  const answers = received.filter(({ path }) => path === answerPath);
  expect(answers.map(({ body }) => JSON.parse(String(body)))).toEqual([
    { group_id: 5, user_id: 2, accept_request },
  ]);
});

test('a member who is followed moves to the followed people', async () => {
  watchFollows();
  serve({
    'v2/groups/details': { body: { group_id: 5 } },
    'v2/groups/get-group-members': {
      body: { group_members: [{ user_id: 3, is_following: false, is_private: false }] },
    },
    'v2/user/alter-follow-user': {},
  });
  await open();
  await fireEvent.press(await screen.findByRole('button', { name: 'Follow' }));
  expect(await screen.findByText('People you follow')).toBeTruthy();
  expect(screen.queryByText('Other members')).toBeNull();
});

test('the user’s own row shows the bio as last edited', async () => {
  serve({
    'v2/groups/details': { body: { group_id: 5, is_user_member: true } },
    'v2/groups/get-group-members': {},
    'v2/user/edit': {},
  });
  putSlices({ userProfileData: { id: 7, user_bio: 'Old', short_bio: 'Old' } });
  await saveProfileTexts({ user_bio: 'New' });
  await open();
  expect(await screen.findByText('New')).toBeTruthy();
});
