import '@/testing/phone';
import { getState } from '@/core/store';
import { joinNetwork } from '@/testing/joined';
import { resetPhone } from '@/testing/phone';
import { putSlices, resetStore } from '@/testing/store';
import type { DownloadEntry } from '../caches/records';
import { disconnectWebsocket } from '../socket/connection';
import {
  createEpisodeListenProgress,
  getContinueListeningEpisodeIDs,
  removeContinueListeningWithEpisodeID,
  uploadOfflineListens,
} from './listens';

const downloaded = (episodeID: number): DownloadEntry => ({
  downloadURL: 'https://audio.example/a.mp3',
  downloadPercentage: 1,
  downloadStartTime: 0,
  apiConnectionCount: 3,
  downloadCompleted: true,
  episodeData: { id: episodeID },
});

const toContinue = () => getState().continueListeningEpisodesIDCache;
const listens = () => getState().playedOfflineEpisodesDataCache;

beforeEach(() => {
  resetPhone();
  disconnectWebsocket();
  resetStore();
});

test('offline progress is stored with the download, and uploaded once connected', async () => {
  const before = { 8: { 1: downloaded(1), 2: downloaded(2), 3: downloaded(3) } };
  const asItWas = structuredClone(before);
  putSlices({ downloadedEpisodesDataCache: before });
  createEpisodeListenProgress(8, 1, 97.6, 1000, false);
  createEpisodeListenProgress(8, 2, 18.9, 20, false);
  createEpisodeListenProgress(8, 3, 95, 100, true);
  createEpisodeListenProgress(8, 4, 10, 100, false);
  expect(before).toEqual(asItWas);
  expect(Object.keys(listens() ?? {})).toEqual(['1', '2']);
  expect(getState().downloadedEpisodesDataCache?.[8]?.[3]).toMatchObject({ position: 95 });

  uploadOfflineListens();
  expect(Object.keys(listens() ?? {})).toEqual(['1', '2']);

  const socket = await joinNetwork();
  uploadOfflineListens();
  const about = { command: 'create_episode_listen_progress' };
  expect(socket.sent).toMatchObject([
    { ...about, episode_id: 2, played_duration: 18, total_duration: 20, is_played: true },
    { ...about, episode_id: 1, played_duration: 97, total_duration: 1000, is_played: false },
    { command: 'get_continue_listening_episode_ids' },
  ]);
  const [second, first] = socket.sent;
  socket.receive({ request_id: second?.request_id });
  socket.receive({ message_id: 0, request_id: first?.request_id });
  expect(Object.keys(listens() ?? {})).toEqual(['1']);
});

test.each([
  [94, 100, [3, 1, 2]],
  [95, 100, [1, 2]],
  [0, 0, [1, 2]],
])('%d of %d seconds played', async (played, total, ids) => {
  await joinNetwork();
  putSlices({ continueListeningEpisodesIDCache: [1, 3, 2] });
  createEpisodeListenProgress(8, 3, played, total, false);
  expect(toContinue()).toEqual(ids);
});

test('ten episodes to continue are kept, and one that is removed goes at once', async () => {
  const socket = await joinNetwork();
  const ids = Array.from({ length: 30 }, (_, index) => index + 1);
  const all = getContinueListeningEpisodeIDs.ask(30);
  socket.answer('get_continue_listening_episode_ids', { episode_ids: ids });
  expect(toContinue()).toEqual(ids.slice(0, 10));
  expect(await all).toMatchObject({ ok: true, body: { episode_ids: ids } });

  putSlices({ playedOfflineEpisodesDataCache: { 2: downloaded(2) } });
  removeContinueListeningWithEpisodeID(2);
  expect(toContinue()).not.toContain(2);
  expect(listens()).toEqual({});
  socket.answer('remove_continue_listening_with_episode_id', { message_id: 0 });
  expect(toContinue()).toEqual(ids.slice(0, 10));
});
