import '@/testing/phone';
import '@/testing/audio';
import { inject } from '@/core/injected';
import { dispatch, getState } from '@/core/store';
import { DataCacheActions } from '@/server/caches/DataCacheActions';
import { putSlice } from '@/server/caches/slices';
import { logOutAndGotoLoginScreen } from '@/server/rest/signOut';
import { simulate, sound } from '@/testing/audio';
import { phone } from '@/testing/phone';
import { playable, progressPath, withPlayer } from '@/testing/player';
import { delayResponses, pathsOf, refusal, serve } from '@/testing/service';
import { putSlices } from '@/testing/store';
import { play, playOrPause } from './controls';
import { closePlayerForGood, launchPlayer } from './launch';
import { seekTo } from './track';

const reportPath = 'v2/episode/set-listen-progress';
const nextPath = 'v2/player/next-episode';
const settle = () => jest.advanceTimersByTimeAsync(0);

/** The position of each report that marks the first episode as played. */
let played: string[] = [];

/** Every position that the server has stored for each episode; it responds with the last. */
let storedOf: Record<number, number[]> = {};

/** The first episode's. */
let stored: number[] = [];

/** What the server makes of a reported position, if its record says that the episode lasts `length`. */
type Storing = (position: number, isPlayed: boolean, length: number) => number;
const asReported: Storing = (position) => position;
const cutToRecord: Storing = (position, isPlayed, length) =>
  isPlayed ? length : Math.min(position, length);
let storing = asReported;
beforeEach(() => {
  storing = asReported;
});

function servePositions(...positions: number[]): void {
  stored = positions;
  storedOf = { 1: stored, 2: [], 3: [] };
  played = [];
  const online = (answer: () => object) => () => (phone.isOnline ? answer() : 'unreachable');
  const received = serve({
    [playable(1).audio_url]: {},
    [progressPath]: online(() => {
      const id = Number(received.at(-1)?.path.split('=')[1]);
      return { body: { played_duration: storedOf[id]?.at(-1) } };
    }),
    [nextPath]: online(() => ({ body: { episode_id: 2, episode_data: playable(2) } })),
    [reportPath]: online(() => {
      const { episode_id, played_duration, is_played } = JSON.parse(String(received.at(-1)?.body));
      storedOf[episode_id]?.push(
        storing(Number(played_duration), is_played, playable(1).audio_length),
      );
      if (is_played) played.push(played_duration);
      return {};
    }),
  });
}

async function launch(record: object = {}, id = 1): Promise<void> {
  dispatch(launchPlayer(id, playable(id, record)));
  await settle();
}

async function hear(position: number): Promise<void> {
  await simulate.reached(position);
  await settle();
}

/** Launches an episode and plays it up to `position`. */
async function listen(id: number, position: number): Promise<void> {
  await launch({}, id);
  await simulate.arrived();
  await hear(position);
}

async function setOnline(isOnline: boolean): Promise<void> {
  phone.isOnline = isOnline;
  const state = { type: isOnline ? 'wifi' : 'none', isConnected: isOnline };
  for (const listener of phone.networkListeners) listener(state);
  await settle();
}

/** Restarts the app and returns the restored playback position. */
async function restart(): Promise<number> {
  const { episodePlayer } = getState();
  restartPlayer(() => putSlices({ episodePlayer }));
  await settle();
  await simulate.arrived();
  return sound.progress.position;
}

const restartPlayer = withPlayer();

describe('a row’s stale position never reaches the server', () => {
  test.each([
    ['before any sound', async () => {}],
    [
      'while it sounds there',
      async () => {
        await simulate.arrived();
        await hear(101);
      },
    ],
    [
      'while its address is looked up anew',
      async () => {
        await simulate.failed();
        await settle();
      },
    ],
  ])('when the true one comes %s', async (_, meanwhile) => {
    servePositions(1200);
    const answer = delayResponses(progressPath);
    await launch({ played_duration: 100 });
    await meanwhile();
    answer();
    await settle();
    expect(sound.progress.position).toBe(1170);

    await simulate.arrived();
    await hear(1199);
    expect(stored).toEqual([1200]);
    await hear(1230);
    expect(stored).toEqual([1200, 1230]);
  });
});

test('a position that was never played isn’t posted, unless the user chose it', async () => {
  servePositions(1200);
  await launch();
  expect(stored).toEqual([1200]);
  await seekTo(400);
  await settle();
  expect(stored).toEqual([1200, 400]);
});

test.each([
  ['right', 1800, 1798, 0],
  ['too long', 2000, 1800, 0],
  ['too short', 1200, 1800, 0],
  ['too short', 1200, 1200, 0],
  ['too short', 1200, 1495, 1465],
])(
  'where the feed’s length is %s (%i s), %i s heard go on at %i s',
  async (_, length, heard, at) => {
    servePositions(heard);
    await launch({ audio_length: length, played_duration: heard });
    await simulate.arrived(1800);
    expect(sound.progress.position).toBe(at);
  },
);

test('an episode longer than its feed says counts as played only at its own end', async () => {
  servePositions(0);
  await launch({ audio_length: 1200 });
  await simulate.arrived();
  await hear(1300);
  expect(await restart()).toBe(1300);
  await seekTo(1340);
  play();
  await hear(1780);
  expect([stored, played]).toEqual([[0, 1300, 1340, 1780], []]);
  await simulate.ended();
  await settle();
  expect([stored.at(-1), played]).toEqual([1800, ['1800']]);
});

describe.each([
  ['as reported', asReported],
  ['cut to the length in its record', cutToRecord],
])('where the server stores positions %s', (_, how) => {
  describe.each([1500, 1800, 1860, 2100])('and the audio of 1800 s lasts %i s', (length) => {
    async function play(position: number, playsNext = false): Promise<void> {
      await dispatch(launchPlayer(1, playable(1), playsNext));
      await simulate.arrived(length);
      await hear(position);
    }
    async function pressPlay(): Promise<void> {
      playOrPause();
      await settle();
    }
    async function end(): Promise<void> {
      await simulate.ended();
      await settle();
    }
    beforeEach(() => {
      servePositions();
      storing = how;
    });

    test('an episode goes on where it was left', async () => {
      await play(length - 50);
      closePlayerForGood();
      await settle();
      for (const _ of [1, 2]) {
        await launch();
        await simulate.arrived(length);
        expect(sound.progress.position).toBe(length - 80);
        closePlayerForGood();
        await settle();
      }
    });

    test('a finished episode starts over', async () => {
      await play(length - 50);
      await end();
      await launch();
      await simulate.arrived(length);
      expect(sound.progress.position).toBe(0);
    });

    test('after an end without a connection and a restart, play leads to the next one', async () => {
      await play(length - 50, true);
      await setOnline(false);
      await end();
      await restart();
      await setOnline(true);
      await setOnline(true);
      await pressPlay();
      expect(getState().episodePlayer.playerControlState.episodeID).toBe(2);
    });

    test('a replay that was heard offline keeps its place', async () => {
      await play(length - 50);
      await end();
      await setOnline(false);
      await play(400);
      closePlayerForGood();
      await setOnline(true);
      expect(stored.at(-1)).toBe(400);
      await launch();
      expect(sound.progress.position).toBe(370);
    });
  });
});

describe('a restart restores the position', () => {
  test('past the end that the feed names', async () => {
    servePositions(0);
    await launch({ audio_length: 1200 });
    await simulate.arrived();
    await hear(1495);
    expect(await restart()).toBe(1495);
  });

  test('in a replay that the server hasn’t heard of', async () => {
    servePositions(1800);
    await launch();
    await simulate.arrived();
    await hear(24);
    expect(stored).toEqual([1800]);
    expect(await restart()).toBe(24);
  });

  test.each([847, 200])('chosen in a restored player that never played (%i s)', async (chosen) => {
    servePositions(0);
    await launch();
    await simulate.arrived();
    await hear(500);
    await restart();
    await seekTo(chosen);
    expect(await restart()).toBe(chosen);
    expect(await restart()).toBe(chosen);
  });
});

describe('without a connection', () => {
  test('an episode continues where this phone was, and the server learns it later', async () => {
    servePositions();
    await setOnline(false);
    await listen(1, 700);
    await listen(2, 500);
    closePlayerForGood();
    await launch();
    expect(sound.progress.position).toBe(670);
    await launch({}, 2);
    expect(sound.progress.position).toBe(470);

    closePlayerForGood();
    await restart();
    expect(storedOf).toEqual({ 1: [], 2: [], 3: [] });
    await setOnline(true);
    expect(storedOf).toEqual({ 1: [700], 2: [500], 3: [] });
  });

  test('a report that was lost follows the next one that arrives', async () => {
    servePositions();
    phone.isOnline = false;
    await listen(1, 700);
    await listen(2, 500);
    phone.isOnline = true;
    await hear(540);
    expect(storedOf).toEqual({ 1: [700], 2: [540], 3: [] });
  });

  test('an episode begun at 0 goes on at the server’s position, which is never overwritten', async () => {
    servePositions(1200);
    await setOnline(false);
    await listen(1, 40);
    phone.isOnline = true;
    await hear(71);
    expect(sound.progress.position).toBe(1170);
    expect(stored).toEqual([1200]);
  });

  test.each([
    ['a further position of another device stays', 600, 900, 870, [600, 900]],
    ['a jump back counts', 600, 600, 170, [600, 200]],
    ['a replay counts, also if the server stores the very end', 1798, 1800, 170, [1798, 1800, 200]],
  ])('%s', async (_, heard, onServer, start, positions) => {
    servePositions();
    await listen(1, heard);
    await setOnline(false);
    await hear(200);
    closePlayerForGood();
    if (onServer !== heard) stored.push(onServer);
    await setOnline(true);
    expect(stored).toEqual(positions);
    await launch();
    expect(sound.progress.position).toBe(start);
  });
});

test('what was reported but not yet saved when the app ended isn’t from another device', async () => {
  servePositions();
  await listen(1, 600);
  await hear(628);
  const { episodePlayer } = getState();
  await hear(632);
  expect(stored).toEqual([600, 632]);
  restartPlayer(() => putSlices({ episodePlayer }));
  await settle();
  expect(sound.progress.position).toBe(628);
});

test('opening an episode again and again doesn’t take the user back further each time', async () => {
  servePositions(600);
  for (const _ of [1, 2, 3]) {
    await launch();
    await simulate.arrived();
    await hear(575);
    playOrPause();
    closePlayerForGood();
    await settle();
  }
  expect(stored).toEqual([600]);
  await launch();
  expect(sound.progress.position).toBe(570);
});

test.each([
  ['an hour later', 3_600_000],
  ['after the clock was set back', -3_600_000],
])(
  'a pause reports the position; the user may go on elsewhere and come back %s',
  async (_, passed) => {
    servePositions();
    await listen(1, 600);
    await hear(615);
    playOrPause();
    await settle();
    expect(stored).toEqual([600, 615]);

    stored.push(1200);
    jest.setSystemTime(Date.now() + passed);
    playOrPause();
    await hear(616);
    expect(sound.progress.position).toBe(1170);
    expect(stored).toEqual([600, 615, 1200]);
  },
);

test('a server that rejects the question for a position still gets one', async () => {
  const received = serve({ [progressPath]: refusal, [reportPath]: {} });
  await listen(1, 40);
  expect(pathsOf(received)).toEqual([progressPath, reportPath]);
});

test('a report waits for the previous one, so that it can’t be overtaken', async () => {
  servePositions();
  const answer = delayResponses(reportPath);
  await listen(1, 40);
  await hear(80);
  await hear(120);
  expect(stored).toEqual([40]);
  answer();
  await settle();
  expect(stored).toEqual([40, 120]);
});

test('the end is reported once, also when its report takes long', async () => {
  servePositions();
  await listen(1, 1760);
  const answer = delayResponses(reportPath);
  await hear(1798);
  await simulate.ended();
  answer();
  await settle();
  expect(stored).toEqual([1760, 1798]);
});

test('a sign-out waits until the server has the position', async () => {
  servePositions();
  await listen(1, 40);
  await hear(55);
  inject({ closePlayer: closePlayerForGood });
  const received = serve({ [reportPath]: {}, 'delete-access-token': {} });
  const answer = delayResponses(reportPath);
  logOutAndGotoLoginScreen();
  await settle();
  expect(pathsOf(received)).toEqual([reportPath]);
  answer();
  await settle();
  expect(pathsOf(received)).toEqual([reportPath, 'delete-access-token']);
});

test('the next user’s account doesn’t get the positions of the one before', async () => {
  servePositions();
  await listen(1, 40);
  await setOnline(false);
  await hear(600);
  const newToken = { refreshToken: '', tokenRecievedDate: '', tokenExpireTime: 0 };
  // A sign-in has the new token before it knows whose account that is, and closes the player last.
  putSlice('userProfileData', null);
  putSlice('loginData', { ...newToken, accessToken: 'his-token' });
  await setOnline(true);
  closePlayerForGood();
  dispatch(DataCacheActions.lastUserForgotten());
  putSlice('userProfileData', { id: 8 });
  await setOnline(true);
  expect(stored).toEqual([40]);
});
