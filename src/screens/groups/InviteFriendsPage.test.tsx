import '@/testing/phone';
import { screen } from '@testing-library/react-native';
import { renderPage } from '@/testing/renderPage';
import { serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { putSlices } from '@/testing/store';
import { InviteFriendsPage } from './InviteFriendsPage';

withSignedInUser();

test.each([
  [0, 'You are not following anyone at the moment.'],
  [3, 'All of your friends are already in this group.'],
])('without friends to invite, somebody who follows %i people reads "%s"', async (count, text) => {
  putSlices({ userProfileData: { id: 7, following_count: count } });
  serve({
    'v2/groups/details': { body: { group_id: 5 } },
    'v2/groups/friends-not-in-group': { body: { friend_objs: [] } },
  });
  await renderPage(
    <InviteFriendsPage navigation={{ dispatch: jest.fn() }} route={{ params: { groupID: 5 } }} />,
  );
  expect(await screen.findByText(text)).toBeVisible();
});
