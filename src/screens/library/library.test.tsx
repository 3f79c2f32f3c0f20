import { phone, resetPhone } from '@/testing/phone';
// Mocks FlashList's layout: a 900-point viewport and 100-point rows.
import '@shopify/flash-list/jestSetup';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { RecordMap } from '@/core/records/RecordMap';
import { store } from '@/core/store';
import type { EpisodeRecord } from '@/server/caches/entityRecords';
import type { DownloadEntry } from '@/server/caches/records';
import { disconnectWebsocket } from '@/server/socket/connection';
import { joinNetwork } from '@/testing/joined';
import { putSlices, resetStore } from '@/testing/store';
import { images } from '@/ui_kit/images/images';
import { displayRecord, downloadRows } from './downloadRows';
import type { Row } from './entries';
import { fullLists } from './fullLists';
import { LibraryListRow } from './LibraryListRow';
import { LibrarySection } from './LibrarySection';
import { refreshLibrary } from './libraryLists';
import { librarySections } from './librarySections';

const navigation = { dispatch: jest.fn() };

const episode = (id: number, show?: string): EpisodeRecord => ({
  id,
  title: `Episode ${id}`,
  podcast_data: show ? { id: 1, title: show } : undefined,
});
const download = (episodeData?: EpisodeRecord): DownloadEntry => ({
  downloadURL: '',
  downloadPercentage: 1,
  downloadStartTime: 0,
  apiConnectionCount: 0,
  downloadCompleted: episodeData !== undefined,
  episodeData,
});
const upTo = (count: number, first = 1) =>
  Array.from({ length: count }, (_, index) => first + index);

const drawSection = (wanted: string) =>
  render(
    <Provider store={store}>
      {librarySections
        .filter(({ name }) => name === wanted)
        .map((section) => (
          <LibrarySection key={section.name} navigation={navigation} section={section} />
        ))}
    </Provider>,
  );

beforeEach(() => {
  jest.useFakeTimers();
  resetPhone();
  resetStore();
});

test.each([
  [2, [102, 101, 1, 2, 3, 4, 5, 6, 7, 8]],
  [10, [110, 109, 108, 107, 106, 105, 104, 103, 102, 101]],
])(
  '%i offline listens come first, and leave the rest of ten places to the server',
  async (count, ids) => {
    const listen = (id: number) => ({
      ...download(episode(id)),
      position: 1,
      duration: 99,
      timestamp: id,
    });
    putSlices({
      playedOfflineEpisodesDataCache: Object.fromEntries(
        upTo(count, 101).map((id) => [id, listen(id)]),
      ),
      continueListeningEpisodesIDCache: upTo(10),
      episodesDataCache: RecordMap.of(upTo(10).map((id) => episode(id))),
    });
    await drawSection('continueListening');
    expect(screen.getAllByText(/^Episode/).map(({ children }) => children[0])).toEqual(
      ids.map((id) => `Episode ${id}`),
    );
  },
);

test('visits without a connection ask for each list once', async () => {
  await joinNetwork();
  disconnectWebsocket();
  for (let visits = 0; visits < 4; visits++) refreshLibrary();

  const socket = await joinNetwork({ keepsSent: true });
  expect(socket.commands().slice(-6)).toEqual([
    'reset_badge_count',
    'get_bookmarks_id_array',
    'get_latest_episode_ids',
    'get_episodes_to_review_ids',
    'get_subscibed_podcast_ids',
    'get_continue_listening_episode_ids',
  ]);
  refreshLibrary();
  expect(socket.commands()).toHaveLength(13);
});

test('a list that has only a new bookmark is requested as a whole', async () => {
  const socket = await joinNetwork();
  putSlices({
    userProfileData: { id: 9 },
    bookmarkedEpisodesIDCache: [{ type: 'episode', id: 1 }],
  });
  await drawSection('bookmarks');
  expect(socket.commands()).toContain('get_bookmarks_id_array');
});

test('a row without a picture shows the podcast icon', async () => {
  await render(<LibraryListRow title="Signal Daily" />);
  const icon = images['final-images/podcasts_icon.png'];
  expect(screen.container.queryAll(({ props }) => props.source === icon)).toHaveLength(1);
});

test('an episode to rate opens as one, once it is known with its show', async () => {
  putSlices({
    episodesToReviewIDCache: [1, 2],
    episodesDataCache: RecordMap.of([episode(1), episode(2, 'A show')]),
  });
  await drawSection('episodesToRate');
  await fireEvent.press(screen.getByText('Episode 1'));
  await fireEvent.press(screen.getByText('Episode 2'));
  expect(navigation.dispatch.mock.calls.map(([{ payload }]) => payload)).toEqual([
    {
      name: 'EpisodeDetailsPage',
      params: { episodeID: 2, fromEpisodeToRate: true, removeFromEpisodeArrayFunction: null },
    },
  ]);
});

test('a recommendation that was deleted on another device counts as deleted', async () => {
  const socket = await joinNetwork();
  const remove = async (recommendation_ids: number[]) => {
    const row = { entry: { type: 'recommendation', id: 1 } } as Row;
    const removal = fullLists.recommendations.remove(row);
    socket.answer('delete_recommendation_with_id', { success: false });
    await jest.advanceTimersByTimeAsync(0);
    socket.answer('get_direct_recommendation_ids', { recommendation_ids });
    return removal;
  };
  expect(await remove([2])).toMatchObject({ ok: true });
  expect(await remove([1, 2])).toMatchObject({ ok: false });
});

test('finished downloads stand by rising show and episode, under their show’s name if it has one', () => {
  const rows = downloadRows({
    42: { 9: download(episode(9, 'Later')), 3: download(episode(3, 'Later')) },
    7: { 5: download(episode(5)) },
    8: { 6: download(), 4: { ...download(episode(4, 'Unfinished')), downloadCompleted: false } },
  });
  expect(rows.map((row) => (row.episode ? row.episode.id : row.heading))).toEqual([
    5,
    'Later',
    3,
    9,
  ]);
});

test.each([
  ['android', 'file:///data/1.png', 'file:///data/1.png'],
  ['ios', '/var/1.png', 'file:///var/1.png'],
  ['ios', 'https://pictures.example/1.png', 'https://pictures.example/1.png'],
] as const)('on %s the player gets the picture %s as %s', (system, image, address) => {
  phone.system = system;
  expect(displayRecord({ id: 1, image }).downloaded_image).toBe(address);
});
