import { dispatch, getState, store } from '@/core/store';
import { audio } from '@/platform/audio';
import { setIsTimerRunning, setTimerSeconds } from './PlayerActions';

/** Seconds after its end within which a timer still pauses the sound. */
const grace = 10;

/** When the seconds that are left were last counted down. */
let countedAt = 0;

/**
 * Counts down by the clock, so that it doesn't matter who calls it or how often: Android holds timers
 * back in the background, where the reports of the sound still come in.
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
    // A timer that ran out in silence, with the app asleep, must not end the sound of the next day.
    if (seconds - sleepTimerSeconds < grace) audio.pause();
  }
}

/** Pauses the sound when the sleep timer has run out; returns what ends the watch. */
export function startSleepTimer(): () => void {
  // A timer ends with the run of the app that it was set in.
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
