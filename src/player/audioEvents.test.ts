import '@/testing/phone';
import Toast from 'react-native-toast-message';
import { dispatch, getState } from '@/core/store';
import { simulate, sound } from '@/testing/audio';
import { phone } from '@/testing/phone';
import { heard, playable, progressPath, withPlayer } from '@/testing/player';
import { delayResponses, pathsOf, refusal, serve } from '@/testing/service';
import { putSlices } from '@/testing/store';
import { play, playOrPause, skipBack } from './controls';
import type { EpisodePlayerSlice } from './episodePlayerReducer';
import { launchPlayer } from './launch';
import { keepPaused } from './track';

const episode = (id: number, more: object = {}) => playable(id, { audio_length: 1800.4, ...more });

const reportPath = 'v2/episode/set-listen-progress';
const nextPath = 'v2/player/next-episode';
const postPath = 'v2/feed/create-feed-item';

const slice = () => getState().episodePlayer;
const advanceTime = (milliseconds = 0) => jest.advanceTimersByTimeAsync(milliseconds);

/** The position of each progress report, with a star if it marks the episode as played. */
const reportsIn = (received: ReturnType<typeof serve>) =>
  received.flatMap(({ path, body }) => {
    if (path !== reportPath) return [];
    const { played_duration, is_played } = JSON.parse(String(body));
    return `${played_duration}${is_played ? '*' : ''}`;
  });

const restartPlayer = withPlayer();

async function listen(
  more: object = {},
  answers: Parameters<typeof serve>[0] = {},
  ...launch: [playsNext?: boolean, list?: number]
) {
  const received = serve({ [progressPath]: heard(0), ...answers });
  await dispatch(launchPlayer(1, episode(1, more), ...launch));
  await simulate.arrived(1800.4);
  return received;
}

test.each([
  ['half a minute apart', [2, 29, 30.5, 45, 61], ['31', '61']],
  ['after a jump back', [500, 200, 210, 3], ['500', '200']],
  ['with the end in sight', [1700, 1796.6], ['1700', '1797*']],
  ['just before that', [1700, 1796.4], ['1700', '1796']],
])('the position is reported %s', async (_, positions, reports) => {
  const received = await listen();
  for (const position of positions) await simulate.reached(position);
  await advanceTime();
  expect(reportsIn(received)).toEqual(reports);
});

test('an episode of unknown length is never reported as played midway', async () => {
  const received = await listen({ audio_length: 0 });
  await simulate.reached(500);
  await advanceTime();
  expect(reportsIn(received)).toEqual(['500']);
});

describe('the listen becomes a post', () => {
  const postsIn = (received: ReturnType<typeof serve>) =>
    received.filter(({ path }) => path === postPath).length;

  test('once, after a minute', async () => {
    const received = await listen();
    for (const position of [59, 60.5, 61, 62]) {
      await simulate.reached(position);
      await advanceTime();
    }
    expect(postsIn(received)).toBe(1);
  });

  test('retried after a network failure, but not after a rejection, which shows no error', async () => {
    const toast = jest.spyOn(Toast, 'show').mockReset();
    let answer: 'unreachable' | object = 'unreachable';
    const received = await listen({}, { [postPath]: () => answer });
    const goOn = async () => {
      await simulate.reached(sound.progress.position + 1);
      await advanceTime();
    };
    await simulate.reached(61);
    await advanceTime();
    await goOn();
    expect(postsIn(received)).toBe(1);

    answer = { body: { detail: { user_msg: 'Not today' } } };
    await advanceTime(30_000);
    await goOn();
    expect(postsIn(received)).toBe(2);
    await advanceTime(60_000);
    await goOn();
    expect(postsIn(received)).toBe(2);
    expect(toast).not.toHaveBeenCalled();
  });
});

describe('at its end an episode counts as heard', () => {
  const lastOne = { body: { episode_id: -1 } };
  const next = { body: { episode_id: 2, episode_data: episode(2) } };

  test.each([
    ['and the next one follows', true, next, 2],
    ['and the player closes after the last one', true, lastOne, undefined],
    ['and the player closes when nothing is to follow', false, next, undefined],
    ['and the player closes when its list has been deleted', true, refusal, undefined],
    ['and stays when the next one can’t be asked for', true, 'unreachable', 1],
  ] as const)('%s', async (_, playsNext, answer, open) => {
    const received = await listen({}, { [nextPath]: answer }, playsNext, 5);
    await simulate.reached(1780);
    await simulate.ended();
    await advanceTime();
    expect(reportsIn(received).slice(0, 2)).toEqual(['1780', '1800*']);
    expect(slice().playingEpisodeDetails?.episode_id).toBe(open);
    expect(slice().playerControlState.isPlayerOpen).toBe(open !== undefined);
  });
});

test.each([
  ['has ended', false, 2],
  ['stays if it was paused', true, 1],
])('an episode that fails after its stated end %s', async (_, isPaused, open) => {
  const next = { body: { episode_id: 2, episode_data: episode(2) } };
  await listen({}, { [nextPath]: next }, true);
  await simulate.reached(1861);
  if (isPaused) playOrPause();
  await simulate.failed();
  await advanceTime();
  expect(slice().playingEpisodeDetails?.episode_id).toBe(open);
});

test('who goes back just after the end stays there, and the next episode waits', async () => {
  const next = { body: { episode_id: 2, episode_data: episode(2) } };
  await listen({}, { [nextPath]: next }, true);
  const answer = delayResponses(nextPath);
  await simulate.ended();
  await advanceTime();
  skipBack();
  answer();
  await advanceTime();
  expect(slice().playingEpisodeDetails?.episode_id).toBe(1);
  expect(sound.progress.position).toBeCloseTo(1785.4);

  await simulate.ended();
  await advanceTime();
  expect(slice().playingEpisodeDetails?.episode_id).toBe(2);
});

describe('play after an end, while the server says nothing,', () => {
  async function pressPlay() {
    await listen({}, { [nextPath]: 'silent' }, true);
    await simulate.ended();
    await advanceTime();
    playOrPause();
    await advanceTime();
    expect(sound.state).toBe('paused');
  }

  test('repeats the episode after some seconds', async () => {
    await pressPlay();
    await advanceTime(5000);
    expect(sound.state).toBe('playing');
    expect(slice().playingEpisodeDetails?.episode_id).toBe(1);
  });

  test.each([
    ['once the sleep timer has ended', keepPaused],
    // A locked phone delays the app's timers.
    ['long after the press', () => jest.setSystemTime(Date.now() + 60_000)],
  ])('starts nothing %s', async (_, happen) => {
    await pressPlay();
    happen();
    await advanceTime(5000);
    expect(sound.state).toBe('paused');
    playOrPause();
    await advanceTime(5000);
    expect(sound.state).toBe('playing');
  });

  test('starts no next episode long after the press either', async () => {
    await listen({}, { [nextPath]: { body: { episode_id: 2, episode_data: episode(2) } } }, true);
    const answer = delayResponses(nextPath);
    await simulate.ended();
    playOrPause();
    await advanceTime();
    jest.setSystemTime(Date.now() + 60_000);
    answer();
    await advanceTime();
    expect([sound.state, slice().playingEpisodeDetails?.episode_id]).toEqual(['paused', 1]);
  });
});

describe('a player that was open when the app ended', () => {
  const load = 'load https://audio.example/1.mp3';

  async function restart(saved: Partial<EpisodePlayerSlice>, onServer = 0) {
    const playerControlState = {
      isPlayerOpen: true,
      episodeID: 1,
      playlistID: null,
      playNextEpisode: false,
      doNotPlayEpisode: false,
    };
    const playingEpisodeDetails = episode(1, { played_duration: 90 });
    const received = serve({ [progressPath]: heard(onServer) });
    const episodePlayer = { ...slice(), playerControlState, playingEpisodeDetails, ...saved };
    restartPlayer(() => putSlices({ episodePlayer }));
    await advanceTime();
    return received;
  }

  test.each([
    ['where this phone was', 1, 690, ['seek 700'], [progressPath, reportPath]],
    ['where the user has gone on since', 1, 900, ['seek 700', 'seek 870'], [progressPath]],
    ['where its record says', 2, 0, ['seek 90'], [progressPath, progressPath, reportPath]],
  ])('comes back silent, %s', async (_, episodeID, onServer, seeks, requests) => {
    const savedPositions = [{ episodeID, position: 700, playback: 700, isSent: false }];
    const received = await restart({ savedPositions }, onServer);
    expect(sound.orders).toEqual([load, 'speed 1', ...seeks]);
    await simulate.arrived();
    await simulate.reached(sound.progress.position);
    expect(pathsOf(received)).toEqual(requests);
    expect(sound.state).toBe('paused');

    play();
    expect(sound.state).toBe('playing');
    expect(slice().keepPlayerPaused).toBe(false);
  });

  test.each([
    ['leads to the next episode', 1800, 2],
    ['goes on where the user has heard it again elsewhere', 900, 1],
  ])('after its end %s', async (_, onServer, playing) => {
    const position = {
      episodeID: 1,
      position: 1797,
      playback: 1800,
      audioLength: 1800,
      onServer: 1797,
    };
    const playerControlState = {
      isPlayerOpen: true,
      episodeID: 1,
      playlistID: null,
      playNextEpisode: true,
    };
    const savedPositions = [{ ...position, isSent: true, isPlayed: true }];
    await restart({ playerControlState, savedPositions }, onServer);
    await simulate.arrived();
    serve({ [nextPath]: { body: { episode_id: 2, episode_data: episode(2) } } });
    play();
    await advanceTime();
    expect(slice().playingEpisodeDetails?.episode_id).toBe(playing);
  });

  test('is no longer preparing what was interrupted', async () => {
    const { playerControlState } = slice();
    const preparing = { ...playerControlState, isPlayerOpen: true, episodeID: 1 };
    await restart({ playerControlState: preparing });
    expect(slice().playerControlState.doNotPlayEpisode).toBe(false);
    await restart({ playerControlState: preparing, playingEpisodeDetails: null });
    expect(slice().playerControlState.isPlayerOpen).toBe(false);
  });

  test('shows no error for unavailable audio until the user presses play', async () => {
    await restart({});
    await simulate.failed();
    await advanceTime();
    expect(phone.alerts).toEqual([]);
    sound.orders.length = 0;
    play();
    expect(sound.orders).toEqual([load, 'speed 1', 'seek 90', 'play']);
  });

  test('has the position of a few seconds ago, or of its last pause', async () => {
    await listen();
    await simulate.reached(100);
    await simulate.reached(104.5);
    expect(slice().savedPositions[0]).toMatchObject({ episodeID: 1, position: 105 });
    await simulate.reached(106);
    playOrPause();
    expect(slice().savedPositions[0]).toMatchObject({ episodeID: 1, position: 106 });
  });
});
