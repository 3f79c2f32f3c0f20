import '@/testing/phone';
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { dispatch } from '@/core/store';
import { rememberChanges } from '@/server/ownPosts/knownPosts';
import { createFeedItem } from '@/state/feed/FeedActionCreators';
import { renderPage } from '@/testing/renderPage';
import { delayResponses, serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { EditFeedPage, PostEditor } from './editPages';

withSignedInUser();

test.each([
  ['known', 'create-feed-item'],
  ['being looked up', 'onelist-all-user'],
])('an editor of a post that is %s has the stars that are on their way', async (how, path) => {
  serve({ 'v2/feed/create-feed-item': {} });
  const release = delayResponses(path);
  if (how === 'known') {
    rememberChanges([{ id: 1, subject: 'episode 101', text: 'Between us' }]);
  }
  const rating = dispatch(createFeedItem({ linkedID: 101, linkedType: 'episode', stars: 4 }));
  await render(
    <PostEditor
      hasStars
      navigation={{ dispatch: jest.fn() }}
      post={{ id: 1, episodeID: 101, review_text: 'Between us', review_star_rating: 0 }}
      submit={async () => ({ ok: true })}
    />,
  );
  expect(screen.getByLabelText('Write a review...')).toHaveTextContent('Between us');
  expect(screen.getByRole('radio', { name: '4 stars' })).toBeChecked();
  release();
  await rating;
});

test('the stars of a saved edit are those that the editor shows, also unchanged ones', async () => {
  const received = serve({ 'v2/feed/edit-post': {} });
  const release = delayResponses('edit-post');
  const feedPostDetails = { id: 1, itemType: 'episode', review_star_rating: 3 };
  const edit = async (stars: number) => {
    const page = await renderPage(
      <EditFeedPage
        navigation={{ dispatch: jest.fn() }}
        route={{ params: { feedPostDetails, feedLocation: null } }}
      />,
    );
    await fireEvent.press(screen.getByRole('radio', { name: `${stars} stars` }));
    await fireEvent.press(screen.getByRole('button', { name: 'Save changes' }));
    await page.unmount();
  };
  await edit(5);
  await edit(3);
  release();
  await waitFor(() => expect(received).toHaveLength(2));
  expect(received.map(({ body }) => JSON.parse(String(body)).review_stars)).toEqual([5, 3]);
});
