import '@/testing/phone';
import { dispatch, getState } from '@/core/store';
import { files } from '@/platform/files';
import { downloadFailure } from '@/platform/files/failure';
import { deleteUserLoginInfo } from '@/server/LocalDataManager';
import { phone, resetPhone } from '@/testing/phone';
import { resetStore } from '@/testing/store';
import {
  addItemInDownloadQueue,
  removeItemFromDownloadQueue,
  startDownloadQueue,
} from './downloadQueue';

/** The downloads in flight, each with a function that makes it fail. */
const fetching = new Map<string, () => void>();

Object.assign(files, {
  remove: async () => {},
  download: (address: string, _: string, { signal }: { signal: AbortSignal }) =>
    new Promise<void>((_, reject) => {
      const end = () => {
        fetching.delete(address);
        reject(downloadFailure('http', { status: 404 }));
      };
      fetching.set(address, end);
      signal.addEventListener('abort', end);
    }),
});

const entry = (id: number) => ({ audioURL: `/${id}.mp3`, episodeID: id, podcastID: 1 });
const queued = () => getState().episodes.downloadQueue.map(({ episodeID }) => episodeID);
const settle = () => new Promise((resolve) => setTimeout(resolve));

let stop = () => {};
beforeEach(() => {
  resetPhone();
  resetStore();
  stop = startDownloadQueue();
  for (const id of [1, 2, 3, 4]) dispatch(addItemInDownloadQueue(entry(id)));
});
afterEach(() => stop());

test('downloads one after the other, past what fails or is taken out', async () => {
  expect([...fetching.keys()]).toEqual(['/1.mp3']);
  fetching.get('/1.mp3')?.();
  await settle();
  expect(phone.alerts).toEqual(['Download failed, the episode is not available!']);
  expect([...fetching.keys()]).toEqual(['/2.mp3']);

  dispatch(removeItemFromDownloadQueue(entry(3)));
  fetching.get('/2.mp3')?.();
  await settle();
  expect([...fetching.keys()]).toEqual(['/4.mp3']);
  expect(queued()).toEqual([4]);
});

test('nothing is downloaded any more after a sign-out', async () => {
  deleteUserLoginInfo();
  await settle();
  expect(fetching.size).toBe(0);
  expect(queued()).toEqual([]);
  expect(phone.alerts).toEqual([]);
});
