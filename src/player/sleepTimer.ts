import { AppState } from 'react-native';
import { platformIsIOS } from '@/core/device/window';
import { dispatch, getState, store } from '@/core/store';
import { audio } from '@/platform/audio';
import { setIsTimerRunning, setTimerSeconds } from './PlayerActions';
import { keepPaused } from './track';

/**
 * The longest phone call, in seconds, after which a timer that ended meanwhile still pauses
 * playback. Whatever plays later is something new.
 */
const longestCall = 3600;

/** The timestamp up to which the timer has been counted down. */
let countedAt = 0;

/** When the timer ended while playback may have been interrupted by a phone call. */
let endedInCallAt = 0;

/**
 * Pauses playback that was interrupted before the sleep timer ended, and resumes now. Returns
 * whether it did. An iPhone resumes playback after a phone call, which can't be told from a press on
 * play; so this happens only once.
 */
export function keepSleeping(): boolean {
  const isRecent = Date.now() - endedInCallAt < longestCall * 1000;
  endedInCallAt = 0;
  const isAsleep = isRecent && getState().episodePlayer.keepPlayerPaused;
  if (isAsleep) audio.pause();
  return isAsleep;
}

/** Whether the system may yet resume playback by itself. Android doesn't, once the app has paused. */
const mayResume = () => platformIsIOS() && audio.state() !== 'playing';

/**
 * Counts down by the clock, so that it can be called at any rate: Android suspends timers in the
 * background, but audio progress events still arrive there.
 */
function count(): void {
  const { isTimerRunning, sleepTimerSeconds } = getState().episodePlayer;
  // The clock may have been set back.
  countedAt = Math.min(countedAt, Date.now());
  const seconds = Math.floor((Date.now() - countedAt) / 1000);
  if (!isTimerRunning || seconds < 1) return;
  // In the background only the end matters. Each second would be saved, together with all positions.
  if (AppState.currentState === 'background' && seconds < sleepTimerSeconds) return;

  countedAt += seconds * 1000;
  if (sleepTimerSeconds > seconds) {
    dispatch(setTimerSeconds(sleepTimerSeconds - seconds));
  } else {
    dispatch(setIsTimerRunning(false));
    endedInCallAt = 0;
    // The user had paused in the app before. A locked phone notices the timer's end only when they
    // press play again, so that mustn't pause.
    const { keepPlayerPaused } = getState().episodePlayer;
    if (keepPlayerPaused || seconds - sleepTimerSeconds > longestCall) return;
    if (mayResume()) endedInCallAt = Date.now();
    keepPaused();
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
