import '@/testing/phone';
import '@/testing/audio';
import { dispatch, getState } from '@/core/store';
import { simulate, sound } from '@/testing/audio';
import { progressPath, withPlayer } from '@/testing/player';
import { delayResponses, serve } from '@/testing/service';
import { putSlices } from '@/testing/store';
import { launchPlayer } from './launch';
import { seekTo } from './track';

const address = 'https://audio.example/1.mp3';
const settle = () => jest.advanceTimersByTimeAsync(0);

/** Every position that the server has stored for the episode; it responds with the last. */
let stored: number[] = [];

function servePositions(...positions: number[]): void {
  stored = positions;
  const received = serve({
    [address]: {},
    [progressPath]: () => ({ body: { played_duration: stored.at(-1) } }),
    'v2/episode/set-listen-progress': () => {
      stored.push(Number(JSON.parse(String(received.at(-1)?.body)).played_duration));
      return {};
    },
  });
}

async function launch(record: object = {}): Promise<void> {
  dispatch(launchPlayer(1, { episode_id: 1, audio_url: address, audio_length: 1800, ...record }));
  await settle();
}

async function hear(position: number): Promise<void> {
  await simulate.reached(position);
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
    await hear(1170.2);
    expect(stored).toEqual([1200, 1170]);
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

test('the end is posted, also long after the end that the feed names', async () => {
  servePositions(0);
  await launch({ audio_length: 1200 });
  await simulate.arrived();
  await hear(1780);
  await simulate.ended();
  await settle();
  expect(stored).toEqual([0, 1780, 1800]);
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
