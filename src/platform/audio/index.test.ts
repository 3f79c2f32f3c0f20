import type { AudioStatus } from 'expo-audio';
import { audio } from '.';
import type { RemoteEvent } from './types';

let mockReport: (status: Partial<AudioStatus>) => void = () => {};

const mockPlayer = {
  currentStatus: {} as Partial<AudioStatus>,
  addListener: (_: string, listener: typeof mockReport) => {
    mockReport = listener;
  },
  replace: jest.fn(),
  play: jest.fn(),
  pause: jest.fn(),
  seekTo: jest.fn(async () => {}),
  setPlaybackRate: jest.fn(),
  setActiveForLockScreen: jest.fn(),
  updateLockScreenMetadata: jest.fn(),
  clearLockScreenControls: jest.fn(),
  remove: jest.fn(),
  release: jest.fn(),
};

jest.mock('expo-audio', () => ({
  setAudioModeAsync: async () => {},
  createAudioPlayer: () => mockPlayer,
}));

const track = { address: 'https://audio.example/1.mp3', title: 'One', userAgent: 'Sonavera' };
const events: string[] = [];

audio.on('state', (state) => events.push(state));
audio.on('end', () => events.push('end'));
audio.on('error', (reason) => events.push(`error: ${reason}`));
const remotes: RemoteEvent[] = ['remote-play', 'remote-pause', 'remote-seek', 'remote-stop'];
for (const name of remotes) {
  audio.onRemote(name, ({ position }) => events.push(`${name} ${position}`));
}

const silent = { playing: false, timeControlStatus: 'paused', isLoaded: true, duration: 600 };
const sounding = { ...silent, playing: true, timeControlStatus: 'playing' };

/**
 * Emits a player status update, by default long enough after the last command not to count as
 * stale.
 */
async function report(status: Partial<AudioStatus>, seconds = 2, now = status): Promise<void> {
  jest.setSystemTime(Date.now() + seconds * 1000);
  mockPlayer.currentStatus = now;
  mockReport(status);
  for (let turn = 0; turn < 5; turn += 1) await Promise.resolve();
}

async function playFrom(position: number): Promise<void> {
  await audio.load(track);
  await audio.seek(position);
  await audio.play();
  await report({ ...silent, currentTime: 0 });
  await report({ ...sounding, currentTime: position });
}

beforeEach(async () => {
  jest.useFakeTimers({ now: Date.now() });
  await audio.destroy();
  jest.clearAllMocks();
  events.length = 0;
});

test('a seek before the track is ready is applied before playback starts', async () => {
  await audio.load(track);
  await audio.setSpeed(1.5);
  await audio.seek(90);
  await audio.play();
  expect(audio.progress().position).toBe(90);
  expect(mockPlayer.play).not.toHaveBeenCalled();

  await report({ ...silent, currentTime: 0 });
  expect(mockPlayer.replace).toHaveBeenCalledWith({
    uri: track.address,
    headers: { 'User-Agent': 'Sonavera' },
  });
  expect(mockPlayer.setPlaybackRate).toHaveBeenLastCalledWith(1.5);
  expect(mockPlayer.seekTo).toHaveBeenCalledWith(90, 500, 500);
  expect(mockPlayer.play).toHaveBeenCalledTimes(1);
  await report({ ...sounding, currentTime: 90 });
  expect(events).toEqual(['connecting', 'playing']);
  await audio.setSpeed(1);
});

test('ignores late status updates of a replaced track', async () => {
  await playFrom(300);
  await Promise.all([
    audio.load(track),
    audio.load({ ...track, address: 'https://audio.example/2.mp3' }),
  ]);
  expect(mockPlayer.replace).toHaveBeenCalledTimes(2);
  events.length = 0;
  await report({ ...sounding, currentTime: 301 }, 0);
  await report({ ...silent, currentTime: 600, didJustFinish: true }, 0);
  expect(events).toEqual([]);
  expect(audio.state()).toBe('connecting');
  expect(audio.progress().position).toBe(0);
});

test('ignores late status updates of a track replaced in its first half second', async () => {
  await playFrom(0);
  const last = { ...silent, currentTime: 0.2 };
  const loading = audio.load({ ...track, address: 'https://audio.example/2.mp3' });
  audio.seek(900);
  audio.play();
  mockPlayer.play.mockClear();
  events.length = 0;
  mockReport(last);
  mockReport({ ...last, error: 'Source error' });
  await loading;
  await report(last, 0, { ...silent, isLoaded: false, currentTime: 0, duration: 0 });
  expect(mockPlayer.play).not.toHaveBeenCalled();
  expect(events).toEqual([]);

  await report({ ...silent, currentTime: 0, duration: 1800 });
  expect(audio.progress()).toMatchObject({ position: 900, duration: 1800 });
  expect(mockPlayer.play).toHaveBeenCalledTimes(1);
});

test('the lock screen is told that no episode is live', async () => {
  await playFrom(0);
  expect(mockPlayer.setActiveForLockScreen.mock.lastCall[2]).toMatchObject({ isLiveStream: false });
});

test('emits remote events for the system’s controls, but not for the app’s own commands', async () => {
  await playFrom(100);
  events.length = 0;
  await report({ ...sounding, currentTime: 102 });
  await report({ ...sounding, currentTime: 119 });
  await report({ ...silent, currentTime: 120 }, 1);
  await report({ ...silent, currentTime: 105 }, 60);
  await report({ ...sounding, currentTime: 105 });
  expect(events).toEqual([
    'remote-seek 119',
    'remote-pause 120',
    'paused',
    'remote-seek 105',
    'remote-play 105',
    'playing',
  ]);

  events.length = 0;
  await audio.pause();
  await report({ ...sounding, currentTime: 105.1 }, 0.1);
  await report({ ...silent, currentTime: 105.2 }, 0.1);
  await audio.seek(400);
  await report({ ...silent, currentTime: 105.2 }, 0);
  await report({ ...silent, currentTime: 400 });
  await audio.play();
  await report({ ...sounding, currentTime: 400 }, 0.1);
  expect(events).toEqual(['paused', 'playing']);
});

test('a seek of the controls is not made a second time when the app answers it', async () => {
  await playFrom(100);
  mockPlayer.seekTo.mockClear();
  await report({ ...sounding, currentTime: 300 });
  await audio.seek(300);
  expect(mockPlayer.seekTo).not.toHaveBeenCalled();
  await audio.seek(298);
  expect(mockPlayer.seekTo).toHaveBeenCalledWith(298, 500, 500);
});

test('waiting for data is no pause', async () => {
  await playFrom(100);
  events.length = 0;
  const waiting = { timeControlStatus: 'waitingToPlayAtSpecifiedRate', isBuffering: true };
  await report({ ...silent, ...waiting, currentTime: 101 });
  await report({ ...sounding, currentTime: 101 });
  expect(events).toEqual(['buffering', 'playing']);
});

test('a seek after a pause that came while waiting for data is no press on play', async () => {
  await playFrom(100);
  // Android reports this status from before the pause until playback resumes.
  const waiting = { ...sounding, isBuffering: true, isLoaded: false };
  await report({ ...waiting, currentTime: 101 });
  await audio.pause();
  await report({ ...silent, currentTime: 101 });
  events.length = 0;
  await audio.seek(400);
  await report({ ...waiting, currentTime: 400 });
  await report({ ...silent, currentTime: 400 });
  expect(events).toEqual([]);
});

test('emits a remote stop for Android’s controls, but not for a failure', async () => {
  const idle = { ...silent, isLoaded: false, playbackState: 'idle', currentTime: 101 };
  await playFrom(100);
  events.length = 0;
  await report({ ...idle, error: 'Source error' });
  await report(idle);
  expect(events).toEqual(['stopped', 'error: Source error']);

  await playFrom(100);
  events.length = 0;
  await report(idle);
  expect(events).toEqual(['remote-stop undefined']);
});

test('emits the end once, and play then restarts the track', async () => {
  await playFrom(598);
  events.length = 0;
  await report({ ...silent, currentTime: 600, didJustFinish: true });
  await report({ ...silent, currentTime: 600, didJustFinish: true });
  await report({ ...silent, currentTime: 600 });
  expect(events).toEqual(['paused', 'end']);

  await audio.play();
  expect(mockPlayer.seekTo).toHaveBeenLastCalledWith(0, 500, 500);
  await report({ ...sounding, currentTime: 0 });
  await report({ ...silent, currentTime: 600, didJustFinish: true }, 600);
  expect(events).toEqual(['paused', 'end', 'playing', 'paused', 'end']);
});

test('a track that fails says why, and the next one plays', async () => {
  await audio.load(track);
  await audio.play();
  await report({ ...silent, isLoaded: false, error: 'Source error' });
  expect(events).toEqual(['connecting', 'stopped', 'error: Source error']);
  await playFrom(0);
  expect(audio.state()).toBe('playing');
});
