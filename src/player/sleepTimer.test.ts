import '@/testing/phone';
import { dispatch, getState } from '@/core/store';
import { resetSound, simulate, sound } from '@/testing/audio';
import { resetStore } from '@/testing/store';
import { setIsTimerRunning, setTimerSeconds } from './PlayerActions';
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
