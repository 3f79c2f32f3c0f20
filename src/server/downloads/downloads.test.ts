import '@/testing/phone';
import { dispatch } from '@/core/store';
import { resetStore } from '@/testing/store';
import { DataCacheActions } from '../caches/DataCacheActions';
import type { DownloadEntry } from '../caches/records';
import { deleteDownloadedEpisode } from '../standIns';
import { deleteIncompleteEpisodeDownloads } from './incomplete';
import { getEpisodeDownloadDirectory, getEpisodeImageDownloadDirectory } from './paths';
import { getPlayedOfflineEpisodesData } from './playedOffline';

jest.mock('../standIns', () => ({ deleteDownloadedEpisode: jest.fn() }));

const entry = (id: number, changes: Partial<DownloadEntry> = {}): DownloadEntry => ({
  downloadURL: 'https://audio.example/a.mp3',
  downloadPercentage: 1,
  downloadStartTime: 0,
  apiConnectionCount: 3,
  downloadCompleted: true,
  episodeData: { id },
  ...changes,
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

test('only unfinished downloads of an earlier connection go', () => {
  resetStore();
  dispatch(DataCacheActions.apiConnectionCountUpdated(3));
  dispatch(
    DataCacheActions.downloadedEpisodesDataCacheUpdated({
      8: {
        1: entry(1, { downloadCompleted: false, apiConnectionCount: 2 }),
        2: entry(2, { downloadCompleted: false }),
        3: entry(3, { apiConnectionCount: 2 }),
      },
      9: { 4: entry(4, { downloadCompleted: false, apiConnectionCount: 2 }) },
    }),
  );
  deleteIncompleteEpisodeDownloads(8);
  deleteIncompleteEpisodeDownloads(10);
  expect(jest.mocked(deleteDownloadedEpisode).mock.calls).toEqual([[8, 1]]);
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
});
