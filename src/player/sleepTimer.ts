import { dispatch, getState, store } from '@/core/store';
import { audio } from '@/platform/audio';
import { setIsTimerRunning, setTimerSeconds } from './PlayerActions';

/** A timer found expired more than this many seconds late no longer pauses playback. */
const grace = 10;

/** The timestamp up to which the timer has been counted down. */
let countedAt = 0;

/**
 * Counts down by the clock, so that it can be called at any rate: Android suspends timers in the
 * background, but audio progress events still arrive there.
 */
function count(): void {
  const { isTimerRunning, sleepTimerSeconds } = getState().episodePlayer;
  const seconds = Math.floor((Date.now() - countedAt) / 1000);
  if (!isTimerRunning || seconds < 1) return;

  countedAt += seconds * 1000;
  if (sleepTimerSeconds > seconds) {
    dispatch(setTimerSeconds(sleepTimerSeconds - seconds));
  } else {
    dispatch(setIsTimerRunning(false));
    // A timer that expired while the app was suspended must not pause the next day's playback.
    if (seconds - sleepTimerSeconds < grace) audio.pause();
  }
}

/** Pauses playback when the sleep timer expires. Returns a function that unsubscribes. */
export function startSleepTimer(): () => void {
  // A sleep timer doesn't survive a restart of the app.
  if (getState().episodePlayer.isTimerRunning) dispatch(setIsTimerRunning(false));

  let interval: ReturnType<typeof setInterval> | undefined;
  const stopWatching = store.subscribe(() => {
    const { isTimerRunning } = getState().episodePlayer;
    if (isTimerRunning === (interval !== undefined)) return;
    clearInterval(interval);
    countedAt = Date.now();
    interval = isTimerRunning ? setInterval(count, 1000) : undefined;
  });
  const stopListening = audio.on('progress', count);
  return () => {
    stopWatching();
    stopListening();
    clearInterval(interval);
  };
}
