import { dispatch, getState } from '@/core/store';
import { resetSound, simulate, sound } from '@/testing/audio';
import { phone } from '@/testing/phone';
import { resetStore } from '@/testing/store';
import { playOrPause } from './controls';
import { setIsTimerRunning, setTimerSeconds } from './PlayerActions';
import { PlaybackService } from './playbackService';
import { startSleepTimer } from './sleepTimer';

const left = () => {
  const { isTimerRunning, sleepTimerSeconds } = getState().episodePlayer;
  return isTimerRunning ? sleepTimerSeconds : 'off';
};

let stop: () => void;

function sleepAfter(seconds: number): void {
  dispatch(setTimerSeconds(seconds));
  dispatch(setIsTimerRunning(true));
}

beforeEach(() => {
  jest.useFakeTimers();
  resetStore();
  resetSound();
  dispatch(setIsTimerRunning(true));
  stop = startSleepTimer();
});

afterEach(() => {
  stop();
  jest.useRealTimers();
});

test('a timer doesn’t outlive the run that it was set in', () => {
  expect(left()).toBe('off');
});

test('it counts each second, with what was added meanwhile, and pauses the sound at the end', () => {
  sleepAfter(301);
  jest.advanceTimersByTime(1000);
  expect(left()).toBe(300);
  dispatch(setTimerSeconds(3));
  jest.advanceTimersByTime(2000);
  expect([left(), sound.orders]).toEqual([1, []]);
  jest.advanceTimersByTime(1000);
  expect([left(), sound.orders]).toEqual(['off', ['pause']]);
  expect(getState().episodePlayer.sleepTimerSeconds).toBe(1800);
});

test('it goes on counting when the clock is set back', () => {
  sleepAfter(300);
  jest.setSystemTime(Date.now() - 3_600_000);
  jest.advanceTimersByTime(299_000);
  expect(sound.orders).toEqual([]);
  jest.advanceTimersByTime(2000);
  expect([left(), sound.orders]).toEqual(['off', ['pause']]);
});

test.each([
  ['ends the sound on time, though the app’s timers sleep', 300, ['pause']],
  ['leaves the sound alone that begins long after its end', 30_000, []],
])('in the background it %s', async (_, seconds, orders) => {
  sleepAfter(300);
  jest.setSystemTime(Date.now() + seconds * 1000);
  await simulate.reached(1);
  expect([left(), sound.orders]).toEqual(['off', orders]);
});

const silence = () => sound.setState('paused');

test.each([
  ['on an iPhone, a call’s end resumes nothing', 'ios', silence, 'pause'],
  ['on an iPhone, “play” resumes what was paused in the app', 'ios', playOrPause, 'play'],
  ['on Android, “play” resumes any pause', 'android', silence, 'play'],
] as const)('after its end in silence, %s', async (_, system, pause, order) => {
  phone.system = system;
  PlaybackService();
  sound.setState('playing');
  sleepAfter(300);
  pause();
  jest.advanceTimersByTime(300_000);
  await simulate.controlled('remote-play');
  expect([left(), sound.orders.at(-1)]).toEqual(['off', order]);
});
