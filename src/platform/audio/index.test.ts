import {
  bridge,
  heardFiles,
  hosts,
  installNativeAudio,
  isAwake,
  lockScreen,
  setOnline,
  system,
} from '@/testing/nativeAudio';
import { audio } from '.';
import type { RemoteEvent } from './types';

const addressOf = (id: number) => `https://audio.example/${id}.mp3`;
const track = { address: addressOf(1), title: 'One', userAgent: 'Sonavera' };
const next = { ...track, address: addressOf(2), title: 'Two' };

const events: string[] = [];
audio.on('state', (state) => events.push(state));
audio.on('end', () => events.push('end'));
audio.on('error', (reason) => events.push(`error: ${reason}`));
const remotes: RemoteEvent[] = ['remote-play', 'remote-pause', 'remote-seek', 'remote-stop'];
for (const name of remotes) audio.onRemote(name, () => events.push(name));

/** The events since the last call. */
const newEvents = () => events.splice(0);
const wait = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);

async function playFrom(position: number): Promise<void> {
  audio.load(track);
  audio.seek(position);
  audio.play();
  await wait(2);
  newEvents();
}

afterEach(() => {
  audio.setSpeed(1);
  audio.destroy();
  jest.useRealTimers();
});

describe.each(['android', 'ios'] as const)('on %s', (name) => {
  beforeEach(() => {
    jest.useFakeTimers();
    installNativeAudio(name);
    newEvents();
  });

  test('a track begins where it was sought while it loaded, at the chosen speed', async () => {
    audio.load(track);
    audio.setSpeed(1.5);
    audio.seek(90);
    audio.play();
    await wait(0.2);
    expect([audio.state(), audio.progress().position, heardFiles()]).toEqual([
      'connecting',
      90,
      [],
    ]);
    await wait(1);
    expect(heardFiles()).toMatchObject([
      { address: addressOf(1), speed: 1.5, headers: { 'User-Agent': 'Sonavera' } },
    ]);
    expect(audio.progress().duration).toBe(1800);
    expect(Math.floor(audio.progress().position)).toBe(90);
    expect(lockScreen()).toMatchObject({ title: 'One', isLive: false });
  });

  test('what a replaced track still reports changes nothing', async () => {
    await playFrom(1796);
    bridge.delay = 600;
    while (heardFiles().length > 0) await wait(0.1);
    newEvents();
    audio.load(track);
    audio.load(next);
    audio.seek(600);
    audio.play();
    await wait(3);
    expect(newEvents()).toEqual(['connecting', 'buffering', 'playing']);
    expect(heardFiles()).toMatchObject([{ address: addressOf(2) }]);
    expect(Math.floor(audio.progress().position / 10)).toBe(60);
  });

  test('it tells of the lock screen’s buttons, but not of the app’s own commands', async () => {
    await playFrom(100);
    audio.pause();
    await wait(1);
    audio.seek(400);
    await wait(1);
    audio.play();
    await wait(1);
    expect(newEvents().filter((event) => event.startsWith('remote'))).toEqual([]);

    system.press('pause');
    await wait(1);
    system.dragTo(200);
    await wait(1);
    expect([audio.state(), audio.progress().position]).toEqual(['paused', 200]);
    system.press('play');
    await wait(1);
    expect(audio.state()).toBe('playing');
    expect(newEvents().filter((event) => event.startsWith('remote'))).toEqual([
      'remote-seek',
      'remote-play',
    ]);
  });

  test('a track ends once, and play starts it again', async () => {
    await playFrom(1797);
    await wait(5);
    expect(newEvents().filter((event) => event === 'end')).toEqual(['end']);
    expect([audio.state(), audio.progress().position]).toEqual(['paused', 1800]);
    audio.play();
    await wait(2);
    expect(heardFiles()).toMatchObject([{ address: addressOf(1) }]);
    expect(Math.floor(audio.progress().position)).toBe(1);
  });

  test.each([
    ['on the web', addressOf(1)],
    ['on the phone', 'file:///kept.mp3'],
  ])('a track that is missing %s says why, and the next one plays', async (_, address) => {
    hosts.missing.add(address);
    audio.load({ ...track, address });
    audio.play();
    await wait(2);
    expect(newEvents().slice(0, 3)).toEqual(['connecting', 'stopped', 'error: Source error']);
    audio.load(next);
    audio.play();
    await wait(2);
    expect(heardFiles()).toMatchObject([{ address: addressOf(2) }]);
  });

  test('the lock screen can’t bring a stopped track back', async () => {
    await playFrom(100);
    audio.stop();
    system.press('play');
    await wait(1);
    expect([audio.state(), heardFiles()]).toEqual(['stopped', []]);
  });
});

test('a locked Android phone stays awake from the end of an episode until the next one sounds', async () => {
  jest.useFakeTimers();
  installNativeAudio('android');
  await playFrom(1797);
  await wait(30);
  expect([heardFiles(), isAwake()]).toEqual([[], true]);
  hosts.loadingTime = 40_000;
  audio.load(next);
  audio.play();
  await wait(39);
  expect([heardFiles(), isAwake()]).toEqual([[], true]);
});

test('a file that doesn’t tell its length ends on an iPhone where it has played', async () => {
  jest.useFakeTimers();
  installNativeAudio('ios');
  hosts.withoutLength.add(addressOf(1));
  await playFrom(1797);
  await wait(5);
  expect(newEvents()).toEqual(['paused', 'end']);
  expect(audio.progress()).toMatchObject({ position: 1800, duration: 1800 });
  audio.play();
  await wait(2);
  expect(Math.floor(audio.progress().position)).toBe(1);
});

test.each([
  [100, 85],
  [10, 0],
])('“previous” in a car at %i s leads to %i s', async (from, to) => {
  jest.useFakeTimers();
  installNativeAudio('android');
  await playFrom(from);
  system.press('previous');
  await wait(1);
  expect(newEvents().filter((event) => event.startsWith('remote'))).toEqual(['remote-seek']);
  const [file] = heardFiles();
  expect(Math.round((file?.position ?? 0) / 5) * 5).toBe(to);
  expect(Math.round(audio.progress().position / 5) * 5).toBe(to);
});

test('a track that fails on an iPhone while it seeks to its start position says so', async () => {
  jest.useFakeTimers();
  installNativeAudio('ios');
  newEvents();
  audio.load(track);
  audio.seek(900);
  audio.play();
  await wait(0.43);
  hosts.missing.add(addressOf(1));
  setOnline(false);
  await wait(10);
  expect(newEvents()).toEqual(['connecting', 'stopped', 'error: Source error']);
});
