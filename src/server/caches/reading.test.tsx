import '@/testing/phone';
import { act, render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { getState, store } from '@/core/store';
import { joinNetwork } from '@/testing/joined';
import { putSlices, resetStore } from '@/testing/store';
import type { Outcome } from '../commands/command';
import { disconnectWebsocket } from '../socket/connection';
import type { ServerMessage } from '../socket/messages';
import { changeRecord, putRecords } from './entityCaches';
import { getFeedItemsForIDs, getPodcastEpisodesForIDs } from './fetchers';
import * as readers from './readers';
import { trimDataCaches } from './trimming';
import { useCached } from './useCached';

let socket: Awaited<ReturnType<typeof joinNetwork>>;

beforeEach(async () => {
  resetStore();
  socket = await joinNetwork();
});

const asked = () => socket.sent.map(({ id_array }) => id_array);
const idsOf = (records: { id: number }[]) => records.map(({ id }) => id);
const answerTo = (command: string, answer: ServerMessage) => socket.answer(command, answer);

const ten = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];
const now = { apiConnectionCount: 1 };

const {
  getEpisodeListFromCache: episodes,
  getFeedItemsListFromCache: posts,
  getPodcastListFromCache: shows,
  getUserProfilesListFromCache: people,
} = readers;

test.each<[string, () => { id: number }[], found: number[], asked: number[][]]>([
  ['no ids at all', () => posts(null), [], []],
  ['the first of posts that nobody has seen', () => posts(ten, 3), [], [[1, 2, 3]]],
  ['the first episodes ever, all of them', () => episodes(ten, false, 3), [], [ten]],
  ['a limit, before what is empty', () => people([null, 1], 1), [], []],
  ['people as they come, the old ones too', () => people([3, 9, 1, 2]), [3, 1, 2], [[9, 2]]],
  ['people who must be whole', () => people([1, 3], null, true), [1], [[3]]],
  ['people whose own answer didn’t say so', () => people([4], null, true), [4], [[4]]],
  ['shows, however old', () => shows([1, 2]), [1, 2], []],
  ['shows that must be whole', () => shows([1, 2], true), [1, 2], [[2]]],
])('%s', (_, read, found, missing) => {
  putRecords('userProfileDataCache', [
    { id: 1, complete_data: true, ...now },
    { id: 2, complete_data: true },
    { id: 3, complete_data: false, ...now },
    { id: 4, ...now },
  ]);
  putRecords('podcastsDataCache', [{ id: 1, complete_data: false }, { id: 2 }]);
  expect([idsOf(read()), asked()]).toEqual([found, missing]);
});

test('a stale episode with a compressed image is good enough for a list', () => {
  putRecords('episodesDataCache', [{ id: 1, compressed_image: 'e.png' }, { id: 2 }]);
  expect(idsOf(episodes([1, 2]))).toEqual([1, 2]);
  expect(idsOf(episodes([1], false, 1, true))).toEqual([1]);
  expect(asked()).toEqual([[2], [1]]);
});

test('a record embeds the latest cached records, and keeps its identity until they change', () => {
  const extra_data = { podcast_data: { id: 2, title: 'Old' }, episode_data: { id: 3 } };
  putRecords('notificationsDataCache', [{ id: 1, sender_data: { id: 9 }, extra_data }]);
  putRecords('podcastsDataCache', [{ id: 2, title: 'New' }]);

  const read = () => readers.getNotificationsFromCache([1])[0];
  const first = read();
  expect(first?.extra_data).toEqual({
    podcast_data: { id: 2, title: 'New' },
    episode_data: { id: 3 },
  });
  expect(getState().notificationsDataCache?.get(1)?.extra_data).toBe(extra_data);
  putRecords('podcastsDataCache', [{ id: 4 }]);
  expect(read()).toBe(first);
  changeRecord('podcastsDataCache', 2, { title: 'Newer' });
  expect(read()?.extra_data?.podcast_data?.title).toBe('Newer');
});

test('forced shows are asked for again', () => {
  putRecords('podcastsDataCache', [{ id: 1, complete_data: true }]);
  readers.forceUpdatePodcastsWithIDArray([1, 2]);
  expect(asked()).toEqual([[1, 2]]);
});

describe('ids in flight', () => {
  const command = 'get_feed_items_for_ids';
  const answers: Outcome[] = [];
  const take = (answer: Outcome) => answers.push(answer);

  beforeEach(() => {
    answers.length = 0;
  });

  test('are requested once, and all callers share the response', async () => {
    getFeedItemsForIDs([1, 2, 2]);
    getFeedItemsForIDs([2, 3]).then(take);
    getFeedItemsForIDs([2]).then(take);
    expect(asked()).toEqual([[1, 2], [3]]);

    answerTo(command, { message_id: 3, feed_items: [{ id: 3 }] });
    await new Promise(setImmediate);
    expect(answers).toEqual([]);
    socket.receive({
      message_id: 3,
      request_id: socket.sent[0]?.request_id,
      feed_items: [{ id: 1 }, { id: 2 }],
    });
    await new Promise(setImmediate);
    expect(answers).toEqual([
      { ok: true, body: [{ id: 2 }, { id: 3 }] },
      { ok: true, body: [{ id: 2 }] },
    ]);
    getFeedItemsForIDs([2]);
    expect(asked()).toHaveLength(3);
  });

  test('are free again when the connection is lost, and answered at once without one', async () => {
    const lost = getFeedItemsForIDs([1]);
    disconnectWebsocket();
    expect(await lost).toEqual({ ok: false });
    expect(await getFeedItemsForIDs([1])).toEqual({ ok: false });

    socket = await joinNetwork();
    getFeedItemsForIDs([1]);
    expect(asked()).toEqual([[1]]);
  });

  test('are requested again when forced', () => {
    getPodcastEpisodesForIDs([1]);
    getPodcastEpisodesForIDs([1], true);
    getPodcastEpisodesForIDs([1]);
    expect(asked()).toEqual([[1], [1]]);
  });
});

/** What the list showed on each render. */
const renders: string[][] = [];

function List({ ids }: { ids: number[] }) {
  const posts = useCached('feedItemDataCache', ids);
  renders.push(posts.map(({ review_text = '' }) => review_text));
  return null;
}

const screen = (ids: number[]) => (
  <Provider store={store}>
    <List ids={ids} />
  </Provider>
);

test('a list re-renders only when one of its records changes, and requests once', async () => {
  putRecords('feedItemDataCache', [{ id: 1, review_text: 'One', ...now }]);
  const { rerender } = await render(screen([1, 2]));
  expect(asked()).toEqual([[2]]);

  const change = (put: () => void) => act(async () => put());
  await change(() => putRecords('feedItemDataCache', [{ id: 7, ...now }]));
  await change(() => putRecords('userProfileDataCache', [{ id: 7 }]));
  expect(renders).toEqual([['One']]);

  // The server doesn't know the second id, which must not be requested in a loop.
  await change(() => answerTo('get_feed_items_for_ids', { message_id: 3, feed_items: [] }));
  await change(() => changeRecord('feedItemDataCache', 1, { review_text: 'Two' }));
  expect(renders).toEqual([['One'], ['Two']]);
  expect(asked()).toHaveLength(1);

  await rerender(screen([1, 7]));
  await change(() => putSlices({ apiConnectionCount: 2 }));
  expect(asked()).toEqual([[2], [1, 7]]);
});

test('rows that each need a record share one request', async () => {
  await render(
    <Provider store={store}>
      <List ids={[1]} />
      <List ids={[2]} />
    </Provider>,
  );
  expect(asked()).toEqual([[1, 2]]);
});

test('joining trims the caches to their maximum size', () => {
  const fill = (count: number) => Array.from({ length: count }, (_, index) => ({ id: index + 1 }));
  putRecords('feedItemDataCache', fill(201));
  putRecords('userProfileDataCache', fill(500));
  putRecords('discussionsDataCache', fill(300));
  const profiles = getState().userProfileDataCache;
  trimDataCaches();
  expect(getState().feedItemDataCache?.size).toBe(200);
  expect(getState().userProfileDataCache).toBe(profiles);
  expect(getState().discussionsDataCache?.size).toBe(300);
  expect(getState().commentsDataCache).toBeNull();
});
