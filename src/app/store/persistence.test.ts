import type { AppStateStatus } from 'react-native';
import { setHomeTabIndex } from '@/core/appState/actions';
import { getField } from '@/core/records/getField';
import type { DeferredAction } from '@/core/store';

const mockFiles = new Map<string, string>();
const mockSecrets = new Map<string, string>();
const mockWritten: string[] = [];

jest.mock('@/platform/storage', () => ({
  storage: {
    read: async (_folder: string, name: string) => mockFiles.get(name) ?? null,
    write: async (_folder: string, name: string, text: string) => {
      mockWritten.push(name);
      mockFiles.set(name, text);
    },
    remove: async (_folder: string, name: string) => void mockFiles.delete(name),
  },
}));
jest.mock('@/platform/secrets', () => ({
  secrets: {
    read: async (name: string) => {
      const text = mockSecrets.get(name) ?? null;
      if (text === 'locked') throw new Error('The phone is still locked');
      return text;
    },
    write: async (name: string, text: string) => void mockSecrets.set(name, text),
    remove: async (name: string) => void mockSecrets.delete(name),
  },
}));

const loginData = {
  accessToken: 'token-of-dana',
  refreshToken: 'refresh-of-dana',
  tokenRecievedDate: '2026-01-01T00:00:00.000Z',
  tokenExpireTime: 3600,
};

const manyEpisodes = Array.from({ length: 1234 }, (_, id) => ({ id, title: `Episode "${id}"` }));

/** Simulates a relaunch: fresh modules, the same device storage. */
async function startApp() {
  jest.resetModules();
  const { AppState } = require('react-native') as typeof import('react-native');
  const listen = jest.spyOn(AppState, 'addEventListener');
  const { store } = require('@/core/store') as typeof import('@/core/store');
  const { rootReducer } = require('./rootReducer') as typeof import('./rootReducer');
  const { startPersistence } = require('./persistence') as typeof import('./persistence');
  const { RecordMap } =
    require('@/core/records/RecordMap') as typeof import('@/core/records/RecordMap');
  const { DataCacheActions } =
    require('@/server/caches/DataCacheActions') as typeof import('@/server/caches/DataCacheActions');
  const { putSlice } = require('@/server/caches/slices') as typeof import('@/server/caches/slices');
  store.replaceReducer(rootReducer);
  await startPersistence();
  const changeState = (state: AppStateStatus) => {
    AppState.currentState = state;
    listen.mock.lastCall?.[1](state);
  };
  return { store, DataCacheActions, putSlice, RecordMap, changeState };
}

const advanceTime = (time: number) => jest.advanceTimersByTimeAsync(time);

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  mockFiles.clear();
  mockSecrets.clear();
  mockWritten.length = 0;
});

test('writes the changed slices alone, once for all that changed within a second', async () => {
  const { store, putSlice } = await startApp();
  store.dispatch(setHomeTabIndex(3));
  putSlice('playlistsIDCache', [1]);
  putSlice('playlistsIDCache', [1, 2]);
  expect(mockWritten).toEqual([]);

  await advanceTime(1000);
  expect(mockWritten.sort()).toEqual(['app', 'playlistsIDCache']);
  expect(mockFiles.get('playlistsIDCache')).toBe('[1,2]');

  await advanceTime(10_000);
  expect(mockWritten).toHaveLength(2);
});

test('goes on saving in the background, where no timer runs', async () => {
  const { store, putSlice, RecordMap, changeState } = await startApp();
  const letPromisesRun = async () => {
    for (let turn = 0; turn < 100; turn++) await null;
  };
  store.dispatch(setHomeTabIndex(3));
  putSlice('episodesDataCache', RecordMap.of(manyEpisodes));
  changeState('background');
  await letPromisesRun();
  expect(mockWritten).toEqual(['app', 'episodesDataCache']);

  store.dispatch(setHomeTabIndex(1));
  await letPromisesRun();
  expect(mockWritten).toHaveLength(3);
});

test('downloads are written when one has ended, not with each percent', async () => {
  const { store, DataCacheActions } = await startApp();
  const begun = {
    downloadURL: 'https://audio.example/1.mp3',
    downloadPercentage: 0.4,
    downloadStartTime: 1,
    apiConnectionCount: 1,
  };
  const put = async (downloads: Record<string, typeof begun> | null) => {
    const update = DataCacheActions.downloadedEpisodesDataCacheUpdated;
    store.dispatch(update(downloads && { 8: downloads }));
    await advanceTime(1000);
  };
  const finished = { ...begun, downloadPercentage: 1, downloadCompleted: true };
  await put({ 1: begun });
  expect(mockWritten).toEqual([]);
  await put({ 1: finished });
  await put({ 1: finished, 2: begun });
  await put({ 2: begun });
  await put(null);
  expect(mockWritten).toEqual(Array(3).fill('downloadedEpisodesDataCache'));
  expect(mockFiles.get('downloadedEpisodesDataCache')).toBe('null');
});

test('the next start finds what was saved, with no request under way', async () => {
  const first = await startApp();
  first.putSlice('loginData', loginData);
  first.store.dispatch(setHomeTabIndex(4));
  first.store.dispatch({ type: 'SET_APP_LOADING', payload: true });
  first.store.dispatch({ type: 'SET_DEEP_LINKING_DETAILS', payload: { type: 'group', id: 42 } });
  await advanceTime(2000);

  const state = (await startApp()).store.getState();
  expect(state.loginData).toEqual(loginData);
  expect(state.app).toMatchObject({ homeTabIndex: 4, loading: false });
  expect(state.onBoarding.deepLinkType).toBeNull();
});

test('the list that was open when the app closed shows at once after a restart', async () => {
  const start = async () => ({
    ...(await startApp()),
    ...(require('@/testing/slots') as typeof import('@/testing/slots')),
    ...(require('@/state/slots') as typeof import('@/state/slots')),
  });
  mockSecrets.set('loginData', JSON.stringify(loginData));
  const items = [{ id: 1, type: 'episode' }];
  const first = await start();
  first.openPageOn(first.listSlot, 5);
  for (const action of [
    { type: 'GET_PLAYLIST_DETAILS_SUCCESS', payload: { id: 5 } },
    { type: 'GET_PLAYLIST_ITEMS_SUCCESS', payload: { playlistID: 5, items } },
  ])
    first.store.dispatch(first.listSlot.to(5, action));
  await advanceTime(2000);

  const { listSlot, openPageOn } = await start();
  const shownBy = (listID: number) => listSlot.seenBy(listID).playlists;
  const close = openPageOn(listSlot, 5);
  expect(shownBy(5)).toMatchObject({ playlistDetails: { id: 5 }, playlistItemIDs: items });
  expect(shownBy(6)).toMatchObject({ playlistDetails: null, playlistItemIDs: [] });
  close();
  expect(shownBy(5)).toMatchObject({ playlistDetails: null, playlistItemIDs: [] });

  const next = await start();
  next.store.dispatch(next.DataCacheActions.lastUserForgotten());
  expect(next.listSlot.seenBy(5).playlists.playlistDetails).toBeNull();
});

test('a slice that cannot be read falls back to its default alone', async () => {
  mockSecrets.set('loginData', JSON.stringify(loginData));
  mockFiles.set('episodesDataCache', '{"1":{"id":1,"tit');
  mockFiles.set('playlistsIDCache', '[7]');

  const state = (await startApp()).store.getState();
  expect(state.episodesDataCache).toBeNull();
  expect(state.playlistsIDCache).toEqual([7]);
});

test.each(['null', '[]', '{}', '7', '"ok"', 'true', '[null]', '{"1":{"2":null},"3":null}', '{"a'])(
  'with every slice saved as %s, the app starts from its defaults',
  async (text) => {
    const defaults = (await startApp()).store.getState();
    for (const key of Object.keys(defaults)) mockFiles.set(key, text);
    mockSecrets.set('loginData', JSON.stringify(loginData));

    const state = (await startApp()).store.getState();
    expect(state).toMatchObject({
      app: { homeTabIndex: 2 },
      userProfileData: null,
      notificationsIDCache: [],
      notificationsMetaData: { pageCount: 1 },
      apiConnectionCount: text === '7' ? 7 : 0,
    });
    expect([...(state.episodesDataCache ?? [])]).toEqual([]);
    expect(Object.values(state.downloadedEpisodesDataCache?.[1] ?? {})).toEqual([]);
  },
);

test('no saved field comes back as another kind than its default', async () => {
  const defaults = (await startApp()).store.getState();
  const kindOf = (value: unknown) =>
    Array.isArray(value) ? 'list' : value === null ? 'null' : typeof value;
  const withFields = Object.entries(defaults).filter(([, slice]) => kindOf(slice) === 'object');
  mockSecrets.set('loginData', JSON.stringify(loginData));

  for (const wrong of [null, 'ok', [null]]) {
    for (const [key, slice] of withFields) {
      const spoiled = Object.keys(slice).map((name) => [name, wrong]);
      mockFiles.set(key, JSON.stringify(Object.fromEntries(spoiled)));
    }
    const state = (await startApp()).store.getState();
    const changed = withFields.flatMap(([key, slice]) =>
      Object.entries(slice)
        .filter(
          ([name, value]) =>
            value !== null && kindOf(getField(state, `${key}.${name}`)) !== kindOf(value),
        )
        .map(([name]) => `${key}.${name}`),
    );
    expect(changed).toEqual([]);
  }
});

test('of a saved cache, what fits is kept', async () => {
  mockSecrets.set('loginData', JSON.stringify(loginData));
  mockFiles.set(
    'episodesDataCache',
    '[null,{"title":"No id"},{"id":1,"title":7,"podcast_data":{"id":2,"title":[]}}]',
  );
  const { episodesDataCache } = (await startApp()).store.getState();
  expect([...(episodesDataCache ?? [])]).toEqual([{ id: 1, podcast_data: { id: 2 } }]);
});

test('downloads keep their files when an update moves the folder of an iPhone app', async () => {
  const { files } = require('@/platform/files') as typeof import('@/platform/files');
  const documents = '/var/mobile/Containers/Data/Application/0F-1/Documents';
  const image = `${documents}/episode_images/7.png`;
  const downloadedAudio = `${documents}/episodes/7.mp3`;
  const download = {
    downloadURL: 'https://audio.example/7.mp3',
    downloadCompleted: true,
    episodeData: { id: 7, image, downloadedAudio },
  };
  const playingEpisodeDetails = {
    episode_id: 7,
    image: 'https://pictures.example/7.png',
    audio_url: downloadedAudio,
    downloaded_url: downloadedAudio,
    downloaded_image: `file://${image}`,
  };
  mockSecrets.set('loginData', JSON.stringify(loginData));
  mockFiles.set('downloadedEpisodesDataCache', JSON.stringify({ 8: { 7: download } }));
  mockFiles.set('episodePlayer', JSON.stringify({ playingEpisodeDetails }));

  const { downloadedEpisodesDataCache, episodePlayer } = (await startApp()).store.getState();
  const audio = `${files.documentsFolder}/episodes/7.mp3`;
  const picture = `${files.documentsFolder}/episode_images/7.png`;
  expect(downloadedEpisodesDataCache?.[8]?.[7]?.episodeData).toEqual({
    id: 7,
    image: picture,
    downloadedAudio: audio,
  });
  expect(episodePlayer.playingEpisodeDetails).toEqual({
    episode_id: 7,
    image: 'https://pictures.example/7.png',
    audio_url: audio,
    downloaded_url: audio,
    downloaded_image: `file://${picture}`,
  });
});

test('a sign-in that cannot be read now costs nothing else', async () => {
  mockSecrets.set('loginData', 'locked');
  mockFiles.set('playlistsIDCache', '[7]');
  const { store } = await startApp();
  store.dispatch(setHomeTabIndex(3));
  await advanceTime(2000);

  mockSecrets.set('loginData', JSON.stringify(loginData));
  const state = (await startApp()).store.getState();
  expect(state.loginData).toEqual(loginData);
  expect(state.playlistsIDCache).toEqual([7]);
});

test('tokens stay out of the files, and go at once when the user signs out', async () => {
  const { store, DataCacheActions, putSlice } = await startApp();
  putSlice('loginData', loginData);
  await advanceTime(2000);
  expect(mockSecrets.get('loginData')).toContain('token-of-dana');
  expect([...mockFiles.values()].join()).not.toContain('of-dana');

  store.dispatch(DataCacheActions.reduxDataPurged());
  await advanceTime(0);
  expect(mockSecrets.size).toBe(0);
});

test('after a sign-out that was cut short, nobody sees what the last person left', async () => {
  mockFiles.set('playlistsIDCache', '[7]');
  const { store, putSlice } = await startApp();
  expect(store.getState().playlistsIDCache).toEqual([]);

  putSlice('loginData', loginData);
  await advanceTime(2000);
  expect((await startApp()).store.getState().playlistsIDCache).toEqual([]);
});

test('purging returns every slice to its default; unknown actions change nothing', async () => {
  const { store, DataCacheActions, putSlice } = await startApp();
  const defaults = store.getState();
  store.dispatch({ type: 'NOBODY_KNOWS_THIS' });
  expect(store.getState()).toBe(defaults);

  putSlice('loginData', loginData);
  putSlice('apiConnectionCount', 5);
  store.dispatch(setHomeTabIndex(0));
  store.dispatch(DataCacheActions.reduxDataPurged());
  expect(store.getState()).toEqual(defaults);

  const deferred: DeferredAction<string> = (dispatch) => {
    dispatch(setHomeTabIndex(1));
    return 'done';
  };
  expect(store.dispatch(deferred)).toBe('done');
  expect(store.getState().app.homeTabIndex).toBe(1);
});

test('a large cache is saved whole, and comes back as it was', async () => {
  const { putSlice, RecordMap } = await startApp();
  putSlice('episodesDataCache', RecordMap.of(manyEpisodes));
  await advanceTime(2000);
  mockSecrets.set('loginData', JSON.stringify(loginData));

  const { episodesDataCache } = (await startApp()).store.getState();
  expect([...(episodesDataCache ?? [])].sort((a, b) => a.id - b.id)).toEqual(manyEpisodes);
  expect(episodesDataCache?.get(1233)?.title).toBe('Episode "1233"');
});
