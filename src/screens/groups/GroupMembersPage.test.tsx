import '@/testing/phone';
import { fireEvent, screen } from '@testing-library/react-native';
import { renderPage } from '@/testing/renderPage';
import { serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { GroupMembersPage } from './GroupMembersPage';

withSignedInUser();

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
  await renderPage(
    <GroupMembersPage navigation={{ dispatch: jest.fn() }} route={{ params: { groupId: 5 } }} />,
  );
  await fireEvent.press(await screen.findByRole('button', { name }));

  const answers = received.filter(({ path }) => path === answerPath);
  expect(answers.map(({ body }) => JSON.parse(String(body)))).toEqual([
    { group_id: 5, user_id: 2, accept_request },
  ]);
});
