import { startPersistence } from '@/app/store/persistence';
import { rootReducer } from '@/app/store/rootReducer';
import { RecordMap } from '@/core/records/RecordMap';
import { store } from '@/core/store';
import { changeRecord } from '@/server/caches/entityCaches';
import { putSlice } from '@/server/caches/slices';
import { report } from './report';

const mockWritten: string[] = [];

jest.mock('@/platform/storage', () => ({
  storage: {
    read: async () => null,
    write: async (_folder: string, _name: string, text: string) => void mockWritten.push(text),
    remove: async () => {},
  },
}));
jest.mock('@/platform/secrets', () => ({
  secrets: { read: async () => null, write: async () => {}, remove: async () => {} },
}));

const records = (count: number) =>
  RecordMap.of(
    Array.from({ length: count }, (_, id) => ({
      id,
      title: `Episode ${id}`,
      description: 'x'.repeat(400),
    })),
  );

const nextSaving = () => new Promise((resolve) => setTimeout(resolve, 2500));

test('one changed record writes the slice that holds it, and no other', async () => {
  store.replaceReducer(rootReducer);
  await startPersistence();
  putSlice('podcastsDataCache', records(5000));
  putSlice('episodesDataCache', records(10_000));
  await nextSaving();
  mockWritten.length = 0;

  changeRecord('episodesDataCache', 7, { title: 'Seven' });
  await nextSaving();

  report({
    what: 'Bytes written after one record changed, against the slice that holds it',
    value:
      mockWritten.join('').length /
      JSON.stringify([...(store.getState().episodesDataCache ?? [])]).length,
    limit: 1.05,
  });
}, 20_000);
