import '@/testing/phone';
import { RecordMap } from '@/core/records/RecordMap';
import { getState } from '@/core/store';
import { files } from '@/platform/files';
import { downloadFailure } from '@/platform/files/failure';
import type { DownloadFailureKind, DownloadOptions } from '@/platform/files/types';
import { joinNetwork } from '@/testing/joined';
import { phone, resetPhone } from '@/testing/phone';
import { serve } from '@/testing/service';
import { putSlices, resetStore } from '@/testing/store';
import type { DownloadEntry } from '../caches/records';
import { disconnectWebsocket } from '../socket/connection';
import {
  deleteAllDownloadedEpisodes,
  deleteDownloadedEpisode,
  deleteIncompleteEpisodeDownloads,
} from './deletion';
import { downloadEpisodeAndSave } from './download';
import {
  audioExtension,
  getEpisodeDownloadDirectory,
  getEpisodeImageDownloadDirectory,
} from './paths';
import { getPlayedOfflineEpisodesData } from './playedOffline';

const address = 'https://audio.example/shows/7.m4a?source=app';
const audio = '/documents/episodes/7.m4a';
const picture = '/documents/episode_images/7.png';

interface Transfer {
  from: string;
  headers?: Record<string, string>;
  report(share: number): void;
  arrive(meanwhile?: () => void): Promise<void>;
  fail(kind: DownloadFailureKind): void;
}

/** The file downloads that the app has started, and the files on the device. */
let transfers: Transfer[] = [];
const kept = new Set<string>();

Object.assign(files, {
  download: (from: string, path: string, options: DownloadOptions) =>
    new Promise<void>((resolve, reject) => {
      const { headers, signal, onProgress, beforeStoring } = options;
      const fail = (kind: DownloadFailureKind) => reject(downloadFailure(kind));
      signal?.addEventListener('abort', () => fail('cancelled'));
      const arrive = async (meanwhile?: () => void) => {
        await beforeStoring?.();
        if (signal?.aborted) return;
        kept.add(path);
        resolve();
        meanwhile?.();
      };
      transfers.push({ from, headers, report: (share) => onProgress?.(share), arrive, fail });
    }),
  remove: async (path: string) => {
    kept.delete(path);
  },
});

/** Flushes the promises between two steps of a download. */
const settle = () => jest.advanceTimersByTimeAsync(0);

const latest = (): Transfer => {
  const transfer = transfers.at(-1);
  if (!transfer) throw new Error('Nothing is being fetched');
  return transfer;
};

async function arrive(transfer = latest()) {
  transfer.arrive();
  await settle();
}

const downloads = () => getState().downloadedEpisodesDataCache;
const entryOf = (episodeID: number) => downloads()?.[8]?.[episodeID];

const entry = (id: number, changes: Partial<DownloadEntry> = {}): DownloadEntry => ({
  downloadURL: 'https://audio.example/a.mp3',
  downloadPercentage: 1,
  downloadStartTime: 0,
  apiConnectionCount: 3,
  downloadCompleted: true,
  episodeData: { id },
  ...changes,
});

const done = jest.fn();
const start = () => downloadEpisodeAndSave(address, 8, 7, done);

beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['performance'] });
  deleteAllDownloadedEpisodes();
  disconnectWebsocket();
  resetPhone();
  resetStore();
  serve({});
  transfers = [];
  kept.clear();
  done.mockReset();
});
afterEach(() => jest.useRealTimers());

test('keeps the audio, the picture and the latest record', async () => {
  const socket = await joinNetwork();
  start();
  expect(entryOf(7)).toMatchObject({ downloadPercentage: 0, apiConnectionCount: 1 });
  expect(latest().headers).toEqual({ 'User-Agent': 'Sonavera.Android / 1.0.0' });

  const shares = new Set<number | undefined>();
  for (let share = 0.01; share < 1; share += 0.01) {
    latest().report(share);
    shares.add(entryOf(7)?.downloadPercentage);
    await jest.advanceTimersByTimeAsync(10);
  }
  // Ninety-nine progress events within a second.
  expect(shares.size).toBe(5);

  await arrive();
  const image = 'https://pictures.example/7.jpg';
  const record = { id: 7, title: 'Seven', image };
  socket.answer('get_podcast_episodes_for_ids', { message_id: 7, episodes: [record] });
  await settle();
  expect(latest().from).toBe(image);
  expect(entryOf(7)?.downloadCompleted).toBeUndefined();

  await arrive();
  expect(entryOf(7)).toMatchObject({
    downloadPercentage: 1,
    downloadCompleted: true,
    episodeData: { title: 'Seven', downloadedAudio: audio, image: `file://${picture}` },
  });
  expect([...kept]).toEqual([picture, audio]);
  expect(done.mock.calls).toEqual([[audio]]);
});

test.each<[string, DownloadFailureKind, string]>([
  ['an episode that is gone', 'http', 'Download failed, the episode is not available!'],
  ['a lost connection', 'network', 'Download failed, the connection was lost!'],
  ['a full device', 'space', 'Download failed, there is not enough free space on your device!'],
])('%s is told, and leaves nothing behind', async (_, kind, alert) => {
  start();
  latest().fail(kind);
  await settle();
  expect(phone.alerts).toEqual([alert]);
  expect(done.mock.calls).toEqual([[undefined]]);
  expect(downloads()).toEqual({ 8: {} });
});

test('without a connection, an episode is kept with what the device knows of it', async () => {
  start();
  await arrive();
  expect(entryOf(7)?.episodeData).toMatchObject({ id: 7, audio: address, podcast_data: { id: 8 } });

  deleteDownloadedEpisode(8, 7);
  putSlices({ episodesDataCache: RecordMap.of([{ id: 7, title: 'Seven', image: 'dead.jpg' }]) });
  start();
  await arrive();
  latest().fail('http');
  await settle();
  expect(entryOf(7)?.episodeData).toMatchObject({
    title: 'Seven',
    image: expect.stringMatching(/^https:.*\/dead.jpg$/),
    downloadedAudio: audio,
  });
  expect(done.mock.calls).toEqual([[audio], [audio]]);
  expect(phone.alerts).toEqual([]);
});

test('while the websocket is down, title, show and picture come by a request', async () => {
  const image = 'https://pictures.example/7.jpg';
  const body = { episode_id: 7, title: 'Seven', image, parent_podcast_title: 'Numbers' };
  serve({ 'v2/episode/details': { body } });
  start();
  await arrive();
  await arrive();
  expect(entryOf(7)?.episodeData).toEqual({
    id: 7,
    title: 'Seven',
    podcast_data: { id: 8, title: 'Numbers' },
    image: 'file:///documents/episode_images/7.png',
    audio: 'https://audio.example/shows/7.m4a?source=app',
    downloadedAudio: '/documents/episodes/7.m4a',
  });
});

test('one that came in while the whole service was down gets them with the next connection', async () => {
  start();
  await arrive();
  const socket = await joinNetwork({ keepsSent: true });
  const record = {
    id: 7,
    title: 'Seven',
    image: '7.jpg',
    podcast_data: { id: 8, title: 'Numbers' },
  };
  socket.answer('get_podcast_episodes_for_ids', { message_id: 7, episodes: [record] });
  await settle();
  await arrive();
  expect(entryOf(7)?.episodeData).toMatchObject({
    title: 'Seven',
    podcast_data: { title: 'Numbers' },
    image: `file://${picture}`,
    downloadedAudio: audio,
  });
});

test('a download finishes even if the metadata request gets no response', async () => {
  await joinNetwork();
  start();
  await arrive();
  expect(done).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(10_000);
  expect(done.mock.calls).toEqual([[audio]]);
});

test('one that is cancelled and started again ends whole', async () => {
  start();
  const cancelled = latest();
  deleteDownloadedEpisode(8, 7);
  expect(done.mock.calls).toEqual([[undefined]]);

  start();
  await settle();
  cancelled.report(0.9);
  expect(entryOf(7)?.downloadPercentage).toBe(0);
  await arrive();
  expect(entryOf(7)?.downloadCompleted).toBe(true);
  expect(done.mock.calls).toEqual([[undefined], [audio]]);
  expect([...kept]).toEqual([audio]);
  expect(phone.alerts).toEqual([]);
});

test('one that is cancelled just as it comes in leaves no file behind', async () => {
  start();
  await latest().arrive(() => {
    deleteDownloadedEpisode(8, 7);
    kept.add(audio);
  });
  await settle();
  expect(kept.size).toBe(0);
  expect(downloads()).toEqual({ 8: {} });
});

test('a finished or running download blocks a new one, but one left by a killed app doesn’t', async () => {
  putSlices({
    downloadedEpisodesDataCache: { 8: { 7: entry(7, { downloadCompleted: false }), 6: entry(6) } },
  });
  start();
  expect(phone.alerts).toEqual([]);
  start();
  downloadEpisodeAndSave(address, 8, 6, done);
  expect(phone.alerts).toEqual(
    Array(2).fill('You have already downloaded this podcast, remove it first!'),
  );
  expect(transfers).toHaveLength(1);
  await arrive();
  expect(done.mock.calls).toEqual([[undefined], [undefined], [audio]]);
});

test('only unfinished downloads of an earlier connection go, unless they are under way', () => {
  const unfinished = { downloadCompleted: false };
  putSlices({
    apiConnectionCount: 3,
    downloadedEpisodesDataCache: {
      8: {
        1: entry(1, { ...unfinished, apiConnectionCount: 2 }),
        2: entry(2, unfinished),
        3: entry(3, { apiConnectionCount: 2 }),
      },
      9: { 4: entry(4, { ...unfinished, apiConnectionCount: 2 }) },
    },
  });
  start();
  putSlices({ apiConnectionCount: 4 });
  deleteIncompleteEpisodeDownloads(8);
  deleteIncompleteEpisodeDownloads(10);
  expect(Object.keys(downloads()?.[8] ?? {})).toEqual(['3', '7']);
  expect(Object.keys(downloads()?.[9] ?? {})).toEqual(['4']);
});

test('what was played offline and not to its end, the latest first', () => {
  const listens = {
    1: { ...entry(1), position: 94, duration: 99, timestamp: 1000 },
    2: { ...entry(2), position: 95, duration: 99, timestamp: 3000 },
    3: { ...entry(3), position: 0, duration: 0, timestamp: 2000 },
    4: { ...entry(4), position: 1, duration: 99, timestamp: 4000 },
    5: { ...entry(5), timestamp: 5000 },
  };
  expect(getPlayedOfflineEpisodesData(listens, [4])).toEqual([
    { id: 3, timestamp: 2000 },
    { id: 1, timestamp: 1000 },
  ]);
  expect(getPlayedOfflineEpisodesData(null)).toEqual([]);
});

test('where downloads are kept', () => {
  expect([
    getEpisodeDownloadDirectory(123),
    getEpisodeDownloadDirectory(123, 'm4a'),
    getEpisodeDownloadDirectory(),
    getEpisodeImageDownloadDirectory(123),
  ]).toEqual([
    '/documents/episodes/123.mp3',
    '/documents/episodes/123.m4a',
    '/documents/episodes',
    '/documents/episode_images/123.png',
  ]);
  const extensions = {
    'https://a.example/one.m4a?from=a.b/c#d.e': 'm4a',
    'https://a.example/one.two.MP3 ': 'MP3',
    'https://a.example/v1.2/play': 'mp3',
    'https://a.example/one.mp3;jsessionid=../../up': 'mp3',
    'https://a.example': 'mp3',
    '': 'mp3',
  };
  expect(Object.keys(extensions).map(audioExtension)).toEqual(Object.values(extensions));
});
