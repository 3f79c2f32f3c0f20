import '@/testing/phone';
import { dispatch, getState } from '@/core/store';
import { putRecords } from '@/server/caches/entityCaches';
import { sound } from '@/testing/audio';
import { joinNetwork } from '@/testing/joined';
import { phone, resetPhone } from '@/testing/phone';
import { serve } from '@/testing/service';
import { resetStore } from '@/testing/store';
import { launchPlayer } from './launch';
import { playList, playListFrom } from './playList';

const command = 'get_episode_and_show_ids_for_playlist';
const generalError = expect.stringMatching(/^Oops looks like something went wrong!/);

const episode = (id: number) => ({ id, type: 'episode' });
const show = (id: number) => ({ id, type: 'podcast' });
const items = { playlist_item_ids: [episode(1), show(8), episode(2), show(9)] };

const advanceTime = (milliseconds = 0) => jest.advanceTimersByTimeAsync(milliseconds);
const player = () => getState().episodePlayer.playerControlState;

let socket: Awaited<ReturnType<typeof joinNetwork>>;

async function press(...list: Parameters<typeof playList>): Promise<void> {
  playList(...list);
  await advanceTime();
}

async function answer(message: object): Promise<void> {
  socket.answer(command, { ...message });
  await advanceTime();
}

beforeEach(async () => {
  jest.useFakeTimers({ doNotFake: ['performance'] });
  resetPhone();
  resetStore();
  socket = await joinNetwork();
  serve({ 'v2/episode/details': { body: { episode_id: 2, audio_url: '/2.mp3' } } });
});
afterEach(() => jest.useRealTimers());

test('a list plays from the episode that was added last, known to the device or not', async () => {
  await press(5);
  await answer(items);
  expect(player()).toEqual({
    isPlayerOpen: true,
    episodeID: 2,
    playlistID: 5,
    playNextEpisode: true,
    doNotPlayEpisode: false,
  });
});

test('an episode that the device knows plays without the service', async () => {
  serve({ 'v2/episode/details': 'unreachable' });
  putRecords('episodesDataCache', [{ id: 1, audio: 'https://audio.example/1.mp3' }]);
  await playListFrom(5, 1);
  expect(sound.orders).toContain('load https://audio.example/1.mp3');
  expect(player()).toMatchObject({ episodeID: 1, playlistID: 5, playNextEpisode: true });
});

test.each([
  ['a list of only shows', { playlist_item_ids: [show(8)] }],
  ['an empty list', {}],
])('%s reports that, through the caller’s handler if there is one', async (_, items) => {
  const ownWords = jest.fn();
  for (const onNoEpisodes of [undefined, ownWords]) {
    await press(5, onNoEpisodes);
    await answer(items);
  }
  expect(phone.alerts).toEqual(['Sorry... There are no episodes in this list']);
  expect(ownWords).toHaveBeenCalledTimes(1);
});

test.each([
  ['a refusal', () => answer({ message_id: 0 })],
  [
    'an answer that comes when nobody expects sound',
    () => advanceTime(15_000).then(() => answer(items)),
  ],
])('%s is the general error', async (_, simulate) => {
  await press(5);
  await simulate();
  expect(phone.alerts).toEqual([generalError]);
  expect(player().isPlayerOpen).toBe(false);
});

test('so is, at once, a press without a connection', async () => {
  phone.isOnline = false;
  await press(5);
  expect(phone.alerts).toEqual([generalError]);
});

test('something that the user started meanwhile wins', async () => {
  await press(5);
  const first = socket.sent.at(-1);
  await press(6);
  socket.receive({ ...items, request_id: first?.request_id });
  await advanceTime();
  expect(player().isPlayerOpen).toBe(false);

  dispatch(launchPlayer(3, { episode_id: 3 }));
  await answer(items);
  expect(player()).toMatchObject({ episodeID: 3, playlistID: null });
});
