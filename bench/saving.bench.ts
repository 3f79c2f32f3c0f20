import { startPersistence } from '@/app/store/persistence';
import { rootReducer } from '@/app/store/rootReducer';
import { store } from '@/core/store';
import { DataCacheActions } from '@/server/caches/DataCacheActions';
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
  Object.fromEntries(
    Array.from({ length: count }, (_, id) => [
      id,
      { id, title: `Episode ${id}`, description: 'x'.repeat(400) },
    ]),
  );

const nextSaving = () => new Promise((resolve) => setTimeout(resolve, 2500));

test('one changed record writes the slice that holds it, and no other', async () => {
  store.replaceReducer(rootReducer);
  await startPersistence();
  store.dispatch(DataCacheActions.podcastsDataCacheUpdated(records(5000)));
  store.dispatch(DataCacheActions.episodesDataCacheUpdated(records(10_000)));
  await nextSaving();
  mockWritten.length = 0;

  const episodes = store.getState().episodesDataCache ?? {};
  const changed = { ...episodes, 7: { id: 7, title: 'Seven' } };
  store.dispatch(DataCacheActions.episodesDataCacheUpdated(changed));
  await nextSaving();

  report({
    what: 'Bytes written after one record changed, against the slice that holds it',
    value: mockWritten.join('').length / JSON.stringify(changed).length,
    limit: 1.05,
  });
}, 20_000);
