import '@/testing/phone';
import '@/testing/audio';
import { act, screen } from '@testing-library/react-native';
import { dispatch } from '@/core/store';
import { USER_BLOCKED } from '@/state/user/UserActions';
import { renderPage } from '@/testing/renderPage';
import { serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { LikesPage } from './LikesPage';

withSignedInUser();

test('once its only liker is blocked, a post has no like', async () => {
  const all = [{ user_id: 2, first_name: 'Omar', last_name: 'Reyes' }];
  serve({ 'v2/feed/get-feed-likes-users': { body: { all, following: [], not_following: [] } } });
  await renderPage(
    <LikesPage
      navigation={{ dispatch: () => {} }}
      route={{ params: { feedID: 1, numOfLikes: 1, userHasLiked: false } }}
    />,
  );
  expect(await screen.findByText('Omar Reyes')).toBeVisible();
  expect(screen.getByText('1 Like')).toBeVisible();

  await act(() => dispatch({ type: USER_BLOCKED, payload: 2 }));
  expect(screen.getByText('No likes yet')).toBeVisible();
  expect(screen.queryByText('1 Like')).toBeNull();
});
