import '@/testing/phone';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { getState } from '@/core/store';
import { joinNetwork } from '@/testing/joined';
import { episodePost } from '@/testing/posts';
import { renderPage } from '@/testing/renderPage';
import { pathsOf, serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { putSlices } from '@/testing/store';
import { ShareToFeedAddNotePage } from './ShareToFeedAddNotePage';

withSignedInUser();

test('stars with words change the average on friends’ cards, and the episodes to rate', async () => {
  const socket = await joinNetwork();
  const post = episodePost(1, { linked_entity_data: { episode_id: 101, review_average: 4 } });
  putSlices({
    episodesToReviewIDCache: [101, 102],
    newFeed: { ...getState().newFeed, followingFeedItems: [post as never] },
  });
  const isRated = () => pathsOf(received).includes('v2/feed/create-feed-item');
  const received = serve({
    'v2/episode/details/': () => ({
      body: { episode_id: 101, review_average: isRated() ? 4.5 : 4 },
    }),
    'v2/feed/create-feed-item': {},
  });
  await renderPage(
    <ShareToFeedAddNotePage
      navigation={{ dispatch: jest.fn() }}
      route={{ params: { episodeID: 101 } }}
    />,
  );
  await fireEvent.press(screen.getByRole('radio', { name: '5 stars' }));
  await fireEvent.changeText(screen.getByLabelText('Write a review...'), 'Lovely');
  await fireEvent.press(screen.getByRole('button', { name: 'Post to my feed' }));
  await waitFor(() =>
    expect(getState().newFeed.followingFeedItems).toMatchObject([
      { linked_entity_data: { review_average: 4.5 } },
    ]),
  );
  expect(socket.sent).toContainEqual(
    expect.objectContaining({ command: 'get_episodes_to_review_ids' }),
  );
});
