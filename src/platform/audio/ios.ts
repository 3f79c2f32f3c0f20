import { AppState } from 'react-native';
import { emitRemote } from './listeners';
import { player } from './nativePlayer';
import * as playback from './playback';
import { askHost, isStream } from './sources';
import { stayAwake, wait } from './standby';

const { current } = playback;

// In seconds.
/** A stream that ends this much early has lost its connection. */
const earlyEnd = 10;
/** A stream that breaks off so close to where it did before has not gone on. */
const samePlace = 1.5;

// All in milliseconds.
/** Between two looks at a silent player. */
const silenceCheck = 1000;
/** After half a minute of silence in the background, iOS suspends the app. */
const longestSilence = 25_000;
/** How long a stream may wait for data before it is loaded again, at first. */
const shortestStall = 8000;
/** The longest in the background. */
const longestHiddenStall = 16_000;
/** A stream that has played for so long since it was loaded isn't slow. */
const steadyPlay = 30_000;
/** For an answer from the host of a stream that has broken off. */
const answerTimeout = 8000;
/** Between two attempts to reach it. */
const reconnectInterval = 3000;

const newStream = { brokeOffAt: Number.NEGATIVE_INFINITY, patience: shortestStall };
/** Where the current track last broke off, and how long it may wait for data. */
let stream = { ...newStream, source: current.source, loadedAt: 0 };
/** The attempt whose host is being asked for an answer. */
let reconnecting: number | undefined;
let silenceTimer: ReturnType<typeof setInterval> | undefined;
/** When the silent player was last looked at, and whether the app was in the background. */
let lastLook = { at: 0, isHidden: false };

export const ios: playback.Phone = {
  // Earlier, a seek crashes the app.
  seekable: ['loaded'],
  onLoadStart() {
    const { source } = current;
    stream = { ...(source === stream.source ? stream : newStream), source, loadedAt: Date.now() };
  },
  onUpdate({ error, didJustFinish, playing }, now) {
    const { stage, hasEnded, shouldPlay, progress } = current;
    if (stage === 'expected') {
      // The lock screen can still resume the previous track.
      if (playing) player()?.pause();
    } else if (error && !now.isLoaded) {
      // The connection may also be lost again while the rest of a stream loads.
      const hasSounded = stage === 'loaded' || (stage === 'loading' && progress.duration > 0);
      const hasBrokenOff = hasSounded && shouldPlay;
      // The error of a track that the app has given up already may come late.
      if (stage !== 'failed' && !(hasBrokenOff && recover(progress.position))) playback.fail(error);
    } else if (now.isLoaded && stage === 'loading') {
      playback.start(now, progress.position);
    } else if (didJustFinish && stage === 'loaded' && !hasEnded) {
      // The player also reports an end when a stream has lost its connection.
      const isEarly = now.duration - now.currentTime > earlyEnd;
      if (!isEarly || !recover(now.currentTime)) playback.end(now, isEarly);
    } else if (stage === 'loaded') {
      playback.follow(now);
    }
  },
  onState(state) {
    clearInterval(silenceTimer);
    if (state === 'playing' || state === 'none') return;
    lastLook.at = Date.now();
    silenceTimer = setInterval(lookAtSilence, silenceCheck);
  },
  onFailure() {
    // A later press on play outside the app then shows in the player's status.
    player()?.pause();
  },
};

/**
 * Looks at the player while nothing sounds: it sends no update when it has no data and is told to play
 * or to pause.
 */
function lookAtSilence(): void {
  const now = Date.now();
  const isHidden = AppState.currentState === 'background';
  // The timer stands still while iOS suspends the app, here while something was to sound.
  let wasSuspended = playback.isWaiting() && now - lastLook.at > longestSilence;
  // The time that iOS allows begins when the phone is locked.
  if (isHidden && !lastLook.isHidden) current.silentSince = now;
  lastLook = { at: now, isHidden };

  const status = player()?.currentStatus;
  const isPaused = status?.timeControlStatus === 'paused';
  const isGone = current.stage === 'expected' && current.state !== 'connecting';
  if (!status || isGone || (isPaused && !current.shouldPlay && !playback.isWaiting())) return;
  if (current.stage === 'loaded') {
    playback.follow(status);
  } else if (!isPaused) {
    // Play was pressed outside the app, but there is nothing to play yet, or not from the start. The
    // press has woken the app for a few seconds.
    player()?.pause();
    stayAwake();
    current.silentSince = now;
    wasSuspended = false;
    emitRemote('remote-play');
  }

  const isReconnecting = reconnecting === current.attempt;
  const hasLoaded = ['loaded', 'starting'].includes(current.stage) || isReconnecting;
  if (!playback.isWaiting() || !isStream(current.source) || !(hasLoaded || wasSuspended)) return;
  const silence = now - current.silentSince;
  const longestStall = isHidden ? Math.min(stream.patience, longestHiddenStall) : stream.patience;
  if (wasSuspended || (isHidden && silence > longestSilence)) {
    // The sound mustn't begin out of nowhere once the app runs again.
    current.shouldPlay = false;
    playback.fail('The connection was lost');
  } else if (silence > longestStall && !isReconnecting) {
    void reconnect();
  }
}

/**
 * Goes on with a stream that has broken off. Returns false if it did so there before: then its file is
 * damaged, or shorter than its host says.
 */
function recover(position: number): boolean {
  if (!isStream(current.source) || Math.abs(position - stream.brokeOffAt) < samePlace) return false;
  stream.brokeOffAt = position;
  current.shouldPlay = true;
  playback.setProgress(position);
  if (playback.takeFromPlayer()) void reconnect();
  return true;
}

/**
 * Loads the stream again as soon as its host answers: iOS never goes on by itself once the connection
 * was lost. The player keeps the stream until then, since it may just be slow, or be paused from outside.
 */
async function reconnect(): Promise<void> {
  const { attempt, source } = current;
  const isAwaited = () => attempt === current.attempt && playback.isWaiting();
  reconnecting = attempt;
  // A stream that stalls soon after each load is just slow, and gets more and more time.
  const isSlow = Date.now() - stream.loadedAt < stream.patience + steadyPlay;
  stream.patience = isSlow ? 2 * stream.patience : shortestStall;
  while (!(await askHost(source, answerTimeout)) && isAwaited()) {
    // Without a connection, the place where the stream broke off says nothing about its file.
    stream.brokeOffAt = newStream.brokeOffAt;
    await wait(reconnectInterval);
  }
  if (reconnecting === attempt) reconnecting = undefined;
  if (isAwaited()) playback.reload();
}
