/*
 * Drives the grid page through its two kinds of source: ids and records that arrive over the
 * socket, and picks fetched by an HTTP request. The first test answers the socket's requests by
 * hand, in the order in which the page needs them.
 */
import '@/testing/phone';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { PODCAST_EPISODES_FOR_IDS_RESPONSE } from '@/core/constants/server';
import type { EpisodeGrid } from '@/core/navigation/params';
import { store } from '@/core/store';
import { joinNetwork } from '@/testing/joined';
import { serve } from '@/testing/service';
import { withSignedInUser } from '@/testing/signedIn';
import { AllEpisodesPage } from './AllEpisodesPage';

const open = (episodesToLoad: EpisodeGrid['episodesToLoad'], onPress: EpisodeGrid['onPress']) =>
  render(
    <Provider store={store}>
      <AllEpisodesPage
        navigation={{ dispatch: jest.fn() }}
        route={{ params: { episodesToLoad, pageTitle: 'Episodes', onPress } }}
      />
    </Provider>,
  );

withSignedInUser();

test('episodes show when their records come, and the opener can take one out', async () => {
  // Joined before the page opens, because the page asks for its first ids as soon as it is
  // rendered.
  const socket = await joinNetwork();
  const pressed: unknown[] = [];
  // Plays the part of the page that opened the grid. It keeps every row but the pressed one, and
  // the grid then removes whatever is missing from the kept rows.
  await open('getEpisodesToReviewIDs', (episodeID, podcastID, rows, replaceRows) => {
    pressed.push(episodeID, podcastID);
    replaceRows?.(rows?.filter(({ id }) => id !== episodeID));
  });
  expect(socket.sent).toMatchObject([{ command: 'get_episodes_to_review_ids', result_count: 15 }]);

  // This answer holds ids alone. The titles can't show until the second answer brings the records
  // for 5 and 6.
  await act(async () =>
    socket.answer('get_episodes_to_review_ids', { episode_ids: [5, 6], last_page: true }),
  );
  await act(async () =>
    socket.answer('get_podcast_episodes_for_ids', {
      message_id: PODCAST_EPISODES_FOR_IDS_RESPONSE,
      episodes: [
        { id: 5, title: 'Onions', podcast_data: { id: 2 } },
        { id: 6, title: 'Salt' },
      ],
    }),
  );
  await fireEvent.press(screen.getByText('Onions'));
  // The 2 comes from the episode's `podcast_data`, which the other episode lacks.
  expect(pressed).toEqual([5, 2]);
  expect(screen.queryByText('Onions')).toBeNull();
  expect(screen.getByText('Salt')).toBeVisible();
});

test('the picks come from the service, and say when there are none', async () => {
  // The reply has to be in place before the page opens and sends its request.
  const received = serve({ 'v2/search/recommended-by-sonavera': { body: [] } });
  await open('getAdminRecommendedEpisodeIDs', jest.fn());
  expect(await screen.findByText('Nothing here...')).toBeVisible();
  // Comparing the whole list also proves that an empty first answer leads to no further request.
  expect(received.map(({ path }) => path)).toEqual(['v2/search/recommended-by-sonavera?limit=15']);
});
