import {
  type AudioPlayer,
  type AudioStatus,
  createAudioPlayer,
  setAudioModeAsync,
} from 'expo-audio';
import { AppState, Platform } from 'react-native';
import { emit, emitRemote, on, onRemote } from './listeners';
import { isStream, pictureURL, soundURL } from './sources';
import { watchStalls } from './stalls';
import { onHeadphonesGone, sleepAgain, stayAwake } from './standby';
import {
  type Audio,
  type AudioProgress,
  type AudioState,
  type AudioTrack,
  jumpSeconds,
} from './types';

/** A position that is off by more than this many seconds was sought. */
const tolerance = 1.5;

// All in milliseconds.
/** Between two looks at a silent player. */
const silenceCheck = 1000;
/** After half a minute of silence in the background, iOS suspends the app. */
const longestSilence = 25_000;
/** After a longer pause, the address to which a stream has led may have expired. */
const longestPause = 1_800_000;

/** On iOS, a seek before the track has loaded crashes the app. */
const seeksWhileLoading = () => Platform.OS === 'android';

const audioMode = {
  playsInSilentMode: true,
  shouldPlayInBackground: true,
  interruptionMode: 'doNotMixPersistent',
} as const;

/**
 * The native player. Lock screen, headsets and phone calls control it directly, so only its status
 * says what it does. A status update reaches JavaScript late, perhaps after a command or a change of
 * tracks. It is therefore taken as a sign that something has changed, and the current status is read.
 */
let player: AudioPlayer | null = null;
let hasControls = false;

/**
 * How far the current track is. While it is "expected", the native player still has the previous
 * one. While it is "starting", the native player seeks to the start position.
 */
let stage: 'expected' | 'loading' | 'starting' | 'loaded' | 'failed' = 'expected';
/** Whether Android's player has begun to load a track. Only then can it be stopped. */
let isPrepared = false;
/** Incremented for each track, so that async work for an earlier one can be discarded. */
let trackCount = 0;
let track: AudioTrack = { address: '', title: '' };
let stalls = watchStalls(track);
let metadata: { title: string; artist?: string; artworkUrl?: string } = { title: '' };

let state: AudioState = 'none';
/** Whether the track plays, or will as soon as it has data. */
let shouldPlay = false;
let hasEnded = false;
let speed = 1;
let progress: AudioProgress = { position: 0, duration: 0, buffered: 0 };
let progressAt = 0;
let seekCount = 0;
let isSeeking = false;
let silenceTimer: ReturnType<typeof setInterval> | undefined;
/** When the track was paused, or began to wait for data. */
let silentSince = 0;
/** When an iPhone's silent player was last looked at, and whether the app was in the background. */
let lastLook = { at: 0, isHidden: false };
/** The `trackCount` of the stream whose host is being asked for an answer. */
let reconnecting = 0;

const isWaiting = () => state === 'connecting' || state === 'buffering';

function setState(next: AudioState): void {
  if (next === state) return;
  if (!isWaiting()) silentSince = Date.now();
  state = next;
  if (isWaiting()) stayAwake();
  if (next === 'playing') sleepAgain();
  clearInterval(silenceTimer);
  if (Platform.OS === 'ios' && next !== 'playing' && next !== 'none') {
    lastLook.at = Date.now();
    silenceTimer = setInterval(followSilence, silenceCheck);
  }
  emit('state', next);
}

function updateProgress(position: number, duration: number): void {
  // The native player doesn't report how far it has buffered.
  progress = { position, duration, buffered: position };
  progressAt = Date.now();
}

function setProgress(position: number, duration = progress.duration): void {
  updateProgress(position, duration);
  emit('progress', progress);
}

function showControls(): void {
  if (hasControls) player?.updateLockScreenMetadata(metadata);
  else {
    try {
      player?.setActiveForLockScreen(true, metadata, {
        // Without this, iOS treats a track as a live stream until its duration is known.
        isLiveStream: false,
        showSeekForward: true,
        showSeekBackward: true,
        seekForwardIntervalSeconds: jumpSeconds,
        seekBackwardIntervalSeconds: jumpSeconds,
      });
      hasControls = true;
    } catch {
      // Android may refuse them to an app in the background. They are shown once that is open.
    }
  }
}

function start(): void {
  if (isExpired()) {
    reload();
    return;
  }
  if (!hasControls) showControls();
  player?.play();
  // Nothing may come of it: during a phone call, iOS refuses to play.
  if (state === 'connecting') setState('buffering');
}

async function seekPlayer(position: number): Promise<void> {
  const count = ++seekCount;
  isSeeking = true;
  // A seek fails only if the player was released meanwhile, which is safe to ignore.
  await player?.seekTo(position, 500, 500).catch(() => {});
  if (count === seekCount) isSeeking = false;
}

/** Takes the native player from `reached` to the current position, then plays if still wanted. */
async function startHere(reached: number): Promise<void> {
  const count = trackCount;
  stage = 'starting';
  // The user may choose another position during a seek.
  while (reached !== progress.position) {
    reached = progress.position;
    await seekPlayer(reached);
    if (count !== trackCount) return;
  }
  stage = 'loaded';
  if (shouldPlay) start();
  else setState('paused');
}

function begin({ currentTime, duration }: AudioStatus): void {
  silentSince = Date.now();
  player?.setPlaybackRate(speed);
  // On Android the track is at its start position, unless the lock screen has sought meanwhile.
  setProgress(seeksWhileLoading() ? currentTime : progress.position, duration);
  void startHere(currentTime);
}

function fail(reason: string): void {
  // Ends a seek to the start position, which would mark the track as loaded.
  trackCount += 1;
  // A later press on play outside the app then shows in the player's status.
  if (Platform.OS === 'ios') player?.pause();
  setState(shouldPlay ? 'stopped' : 'paused');
  shouldPlay = false;
  emit('error', reason);
}

/** Goes on with a stream that has broken off. Returns false if that is of no use. */
function goOn(position: number): boolean {
  if (!isStream(track) || !stalls.mayGoOn(position)) return false;
  shouldPlay = true;
  setProgress(position);
  if (empty()) void reconnect();
  return true;
}

/** An iPhone also reports an end when a stream has lost its connection. */
function finish({ currentTime, duration }: AudioStatus): void {
  const isEarly = Platform.OS === 'ios' && stalls.isEarly(currentTime, duration);
  if (isEarly && goOn(currentTime)) return;
  // A file that doesn't tell its length, or a wrong one, is as long as it has played.
  end(isEarly ? currentTime : duration || progress.duration || currentTime);
}

function end(duration: number): void {
  hasEnded = true;
  shouldPlay = false;
  // Without a pause, a later seek would resume playback.
  player?.pause();
  setProgress(duration, duration);
  setState('paused');
  // The next episode may follow.
  stayAwake();
  emit('end', undefined);
}

function handleFailure(reason: string): void {
  if (stage === 'failed') {
    // An iPhone reports late what the app has given up already.
    if (Platform.OS === 'ios') return;
    // Play was pressed outside the app, and Android has loaded the track again, perhaps from an address
    // that has expired. The listeners learn of the failure first, and so load the track anew.
    shouldPlay = false;
    fail(reason);
    emitRemote('remote-play');
    return;
  }
  // Android's player gives up only after it has tried to connect again.
  const hasBrokenOff = Platform.OS === 'ios' && stage === 'loaded' && shouldPlay;
  if (hasBrokenOff && goOn(progress.position)) return;
  stage = 'failed';
  fail(reason);
}

function onStatus({ error, didJustFinish, playbackState, playing }: AudioStatus): void {
  if (!player) return;
  const now = player.currentStatus;
  const isIdle = playbackState === 'idle' && now.playbackState === 'idle';
  // An error empties the player too.
  isPrepared = !error && (isPrepared || playbackState !== 'idle');
  // While this track loads on Android, the error is the previous one's.
  const hasFailed = error && !now.isLoaded && now.playbackState !== 'buffering';
  if (isIdle && isPrepared) {
    // On Android, a headset, car or watch has stopped the player. The app itself only pauses it.
    emitRemote('remote-stop');
  } else if (stage === 'expected') {
    // The lock screen can still resume the previous track.
    if (playing) player.pause();
  } else if (hasFailed) {
    handleFailure(error);
  } else if (now.isLoaded && stage === 'loading') {
    begin(now);
  } else if (didJustFinish && stage === 'loaded' && !hasEnded) {
    finish(now);
  } else {
    followPlayer();
  }
}

/** Takes over what the native player does, whoever has told it to. */
function followPlayer(): void {
  if (!player) return;
  const now = player.currentStatus;
  // On Android, the lock screen can seek in a failed track, and load it again with the play button.
  const isFailedOnAndroid = stage === 'failed' && Platform.OS === 'android';
  if (isFailedOnAndroid && now.isLoaded) stage = 'loaded';
  if (stage !== 'loaded' && !isFailedOnAndroid) return;

  // While Android buffers, it repeats whether it played before. On both systems, a track that is no
  // longer loaded has failed or was stopped, which JavaScript learns of later.
  const isResumed = now.isLoaded && !shouldPlay && now.timeControlStatus !== 'paused';
  if (now.isLoaded) shouldPlay = now.timeControlStatus !== 'paused';
  const isSought = !isSeeking && hasJumped(now.currentTime);
  const position = isSought ? soughtPosition(now) : now.currentTime;
  if (isResumed || isSought) hasEnded = false;
  if (!isSeeking) updateProgress(position, now.duration || progress.duration);
  if (position !== now.currentTime) void seekPlayer(position);

  // iOS ignores a speed that is set while it waits for data, and forgets it after a phone call.
  if (now.playing && Math.abs(now.playbackRate - speed) > 0.01) player.setPlaybackRate(speed);

  // After a start with a headset, car or watch there may be no controls, and then Android soon ends
  // the playback of a locked phone.
  const isAllowed = isResumed || AppState.currentState === 'active';
  if (shouldPlay && !hasControls && isAllowed) showControls();
  if (isResumed && isExpired()) reload();
  else if (!shouldPlay) setState('paused');
  else setState(now.playing && !now.isBuffering ? 'playing' : 'buffering');
  emit('progress', progress);
  if (isSought) emitRemote('remote-seek', position);
  // A listener of the events above may have paused the player again.
  if (isResumed && shouldPlay) emitRemote('remote-play');
}

/**
 * Looks at an iPhone's player while nothing sounds: it sends no update when it has no data and is told
 * to play or to pause, and it never goes on by itself with a stream whose connection was lost.
 */
function followSilence(): void {
  const now = Date.now();
  const isHidden = AppState.currentState === 'background';
  // The timer stands still while iOS suspends the app, here while something was to sound.
  let wasSuspended = isWaiting() && now - lastLook.at > longestSilence;
  // The time that iOS allows begins when the phone is locked.
  if (isHidden && !lastLook.isHidden) silentSince = now;
  lastLook = { at: now, isHidden };
  if (!player) return;
  const isPaused = player.currentStatus.timeControlStatus === 'paused';
  const isGone = stage === 'expected' && state !== 'connecting';
  if (isGone || (isPaused && !shouldPlay && !isWaiting())) return;
  if (!isPaused && stage !== 'loaded') {
    // Play was pressed outside the app, but there is nothing to play yet, or not from the start. The
    // press has woken the app for a few seconds.
    player.pause();
    stayAwake();
    silentSince = now;
    wasSuspended = false;
    emitRemote('remote-play');
  }
  followPlayer();

  const isReconnecting = reconnecting === trackCount;
  const hasLoaded = stage === 'loaded' || stage === 'starting' || isReconnecting;
  if (!isWaiting() || !isStream(track) || !(hasLoaded || wasSuspended)) return;
  const silence = now - silentSince;
  if (wasSuspended || (isHidden && silence > longestSilence)) {
    // The sound mustn't begin out of nowhere once the app runs again.
    shouldPlay = false;
    stage = 'failed';
    fail('The connection was lost');
  } else if (stalls.isStalled(silence, isHidden) && !isReconnecting) {
    void reconnect();
  }
}

/** Whether the user has paused so long that Android may no longer load the rest of the stream. */
const isExpired = () =>
  Platform.OS === 'android' &&
  state === 'paused' &&
  isStream(track) &&
  Date.now() - silentSince > longestPause;

/** Whether a position is due to a seek, and not to playback or the restart of an ended track. */
function hasJumped(to: number): boolean {
  if (hasEnded && to < tolerance) return false;
  const played = state === 'paused' ? 0 : ((Date.now() - progressAt) / 1000) * speed;
  const { position: from } = progress;
  return to < from - tolerance || to > from + played + tolerance;
}

/**
 * Where a seek by the system's media controls should lead. On Android, "previous" in a car or on
 * earphones goes to the start and would lose the place, so it becomes a jump back. A drag to the
 * very start can't be told from it.
 */
function soughtPosition({ currentTime, duration, isLoaded }: AudioStatus): number {
  // A file that doesn't tell its length can only go to its start.
  const isSeekable = duration > 0 || !isLoaded;
  const isPrevious = Platform.OS === 'android' && currentTime < tolerance && isSeekable;
  return isPrevious && progress.position > jumpSeconds
    ? progress.position - jumpSeconds
    : currentTime;
}

async function load(next: AudioTrack): Promise<void> {
  track = next;
  stalls = watchStalls(next);
  shouldPlay = false;
  empty();
  setProgress(0, 0);
  await fill();
}

/** Loads the track again at its place. */
function reload(): void {
  if (empty()) void fill();
}

/**
 * The same for a stream that has lost its connection, as soon as its host answers. The native player
 * keeps the stream until then, since it may go on by itself or be paused from outside.
 */
async function reconnect(): Promise<void> {
  const count = trackCount;
  reconnecting = count;
  const canReload = await stalls.canReload(() => count === trackCount && isWaiting());
  if (reconnecting === count) reconnecting = 0;
  if (canReload) reload();
}

/**
 * Takes the track from the native player. Returns whether it is still wanted: a listener may load the
 * episode's download instead.
 */
function empty(): boolean {
  const count = ++trackCount;
  stage = 'expected';
  hasEnded = false;
  isSeeking = false;
  player?.pause();
  setState('connecting');
  return count === trackCount;
}

/** Gives the track to the native player. */
async function fill(): Promise<void> {
  const count = trackCount;
  try {
    const artworkUrl = track.artwork ? await pictureURL(track.artwork) : undefined;
    await setAudioModeAsync(audioMode);
    if (count !== trackCount) return;
    metadata = { title: track.title, artist: track.artist, artworkUrl };
    const headers = track.userAgent ? { 'User-Agent': track.userAgent } : undefined;
    if (!player) {
      player = createAudioPlayer(null, { keepAudioSessionActive: true });
      player.addListener('playbackStatusUpdate', onStatus);
    }
    // Android lets nothing sound while it is locked, unless the controls are already there.
    if (hasControls || shouldPlay) showControls();
    const uri = await soundURL(track);
    if (count !== trackCount) return;
    player.replace({ uri, headers });
    stalls.loads();
    stage = 'loading';
    isPrepared = false;
    if (seeksWhileLoading() && progress.position > 0) void seekPlayer(progress.position);
  } catch (failure) {
    if (count === trackCount) fail(String(failure));
  }
}

async function seek(position: number): Promise<void> {
  const target = Math.max(position, 0);
  // Don't repeat a seek that the system's media controls have already made.
  if (stage === 'loaded' && Math.abs(target - progress.position) < 0.5) return;
  hasEnded = false;
  setProgress(target);
  const isLoading = stage === 'loading' || stage === 'failed';
  if (stage === 'loaded' || (isLoading && seeksWhileLoading())) await seekPlayer(target);
}

async function play(): Promise<void> {
  if (state === 'none' || state === 'playing') return;
  shouldPlay = true;
  if (stage !== 'loaded') return;
  if (hasEnded) {
    hasEnded = false;
    setProgress(0);
    setState('buffering');
    await startHere(progress.duration);
  } else {
    start();
  }
}

/** The native player is paused in any case: it may be about to resume after a phone call. */
async function pause(): Promise<void> {
  shouldPlay = false;
  player?.pause();
  if (stage === 'loaded') setState('paused');
}

function stop(next: 'none' | 'stopped'): void {
  trackCount += 1;
  stage = 'expected';
  void pause();
  if (state !== 'none') setState(next);
}

export const audio: Audio = {
  load,
  seek,
  play,
  pause,
  stop: async () => stop('stopped'),
  setSpeed: async (next) => {
    speed = next;
    player?.setPlaybackRate(next);
  },
  state: () => state,
  progress: () => progress,
  destroy: async () => {
    stop('none');
    setProgress(0, 0);
    player?.clearLockScreenControls();
    player?.remove();
    player?.release();
    player = null;
    hasControls = false;
  },
  on,
  onHeadphonesGone: (listener) =>
    onHeadphonesGone(() => {
      // Somebody may have pressed play since.
      const { playing, isBuffering } = player?.currentStatus ?? {};
      if (!playing || isBuffering) listener();
    }),
  onRemote,
};
