import '@/testing/phone';
import { render, screen } from '@testing-library/react-native';
import { dispatch } from '@/core/store';
import { rememberChanges } from '@/server/ownPosts/knownPosts';
import { createFeedItem } from '@/state/feed/FeedActionCreators';
import { delayResponses, serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { PostEditor } from './editPages';

withSignedInUser();

test('an editor that is opened while stars are on their way has them and the text', async () => {
  const postPath = 'v2/feed/create-feed-item';
  serve({ [postPath]: {} });
  const release = delayResponses(postPath);
  rememberChanges([{ id: 1, subject: 'episode 101', text: 'Between us' }]);
  const rating = dispatch(createFeedItem({ linkedID: 101, linkedType: 'episode', stars: 4 }));
  await render(
    <PostEditor
      hasStars
      navigation={{ dispatch: jest.fn() }}
      post={{ id: 1, review_text: 'Between us', review_star_rating: 0, tagged_user_data: {} }}
      submit={async () => ({ ok: true })}
    />,
  );
  expect(screen.getByLabelText('Write a review...')).toHaveTextContent('Between us');
  expect(screen.getByRole('radio', { name: '4 stars' })).toBeChecked();
  release();
  await rating;
});
