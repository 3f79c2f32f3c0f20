import {
  type AudioPlayer,
  type AudioStatus,
  createAudioPlayer,
  setAudioModeAsync,
} from 'expo-audio';
import { Platform } from 'react-native';
import { emit, emitRemote, on, onRemote } from './listeners';
import { playableURL } from './playableURL';
import type { Audio, AudioProgress, AudioState, AudioTrack } from './types';
import { stayAwake } from './wakeLock';

const jumpSeconds = 15;

/** A position that is off by more than this many seconds was sought. */
const tolerance = 1.5;

/** Milliseconds between two looks at a player that waits for data. */
const bufferingCheck = 1000;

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
/** Whether Android's player has begun to load the track. Only then can it be stopped. */
let isPrepared = false;
/** Incremented for each track, so that async work for an earlier one can be discarded. */
let trackCount = 0;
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
let bufferingTimer: ReturnType<typeof setInterval> | undefined;

function setState(next: AudioState): void {
  if (next === state) return;
  state = next;
  if (next === 'connecting' || next === 'buffering') stayAwake();
  clearInterval(bufferingTimer);
  // iOS sends no update when a headset pauses a player that waits for data.
  if (next === 'buffering') bufferingTimer = setInterval(followPlayer, bufferingCheck);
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
    player?.setActiveForLockScreen(true, metadata, {
      // Without this, iOS treats a track as a live stream until its duration is known.
      isLiveStream: false,
      showSeekForward: true,
      showSeekBackward: true,
      seekForwardIntervalSeconds: jumpSeconds,
      seekBackwardIntervalSeconds: jumpSeconds,
    });
  }
  hasControls = true;
}

function start(): void {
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
  player?.setPlaybackRate(speed);
  // On Android the track is at its start position, unless the lock screen has sought meanwhile.
  setProgress(seeksWhileLoading() ? currentTime : progress.position, duration);
  void startHere(currentTime);
}

function fail(reason: string): void {
  // Ends a seek to the start position, which would mark the track as loaded.
  trackCount += 1;
  setState(shouldPlay ? 'stopped' : 'paused');
  shouldPlay = false;
  emit('error', reason);
}

function end(duration: number): void {
  hasEnded = true;
  shouldPlay = false;
  // Without a pause, a later seek would resume playback.
  player?.pause();
  // The next episode may follow.
  stayAwake();
  setProgress(duration, duration);
  setState('paused');
  emit('end', undefined);
}

function onStatus({ error, didJustFinish, playbackState, playing }: AudioStatus): void {
  if (!player) return;
  if (stage === 'expected') {
    // The lock screen can still resume the previous track.
    if (playing) player.pause();
    return;
  }
  const now = player.currentStatus;
  const isIdle = playbackState === 'idle' && now.playbackState === 'idle';
  isPrepared ||= playbackState !== 'idle';
  // While this track loads on Android, the error is the previous one's.
  if (error && !now.isLoaded && now.playbackState !== 'buffering') {
    stage = 'failed';
    fail(error);
  } else if (isIdle && isPrepared && stage !== 'failed') {
    // On Android, a headset, car or watch has stopped the player. The app itself only pauses it.
    emitRemote('remote-stop');
  } else if (now.isLoaded && stage === 'loading') {
    begin(now);
  } else if (didJustFinish && stage === 'loaded' && !hasEnded) {
    // A file that doesn't tell its length is as long as it has played.
    end(now.duration || progress.duration || now.currentTime);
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

  // While Android buffers, it repeats whether it played before.
  const isKnown = Platform.OS === 'ios' || !now.isBuffering;
  const isResumed = isKnown && !shouldPlay && now.timeControlStatus !== 'paused';
  if (isKnown) shouldPlay = now.timeControlStatus !== 'paused';
  const isSought = !isSeeking && hasJumped(now.currentTime);
  const position = isSought ? soughtPosition(now) : now.currentTime;
  if (isResumed || isSought) hasEnded = false;
  if (!isSeeking) updateProgress(position, now.duration || progress.duration);
  if (position !== now.currentTime) void seekPlayer(position);

  // iOS ignores a speed that is set while it waits for data, and forgets it after a phone call.
  if (now.playing && Math.abs(now.playbackRate - speed) > 0.01) player.setPlaybackRate(speed);

  if (!shouldPlay) setState('paused');
  else setState(now.playing && !now.isBuffering ? 'playing' : 'buffering');
  emit('progress', progress);
  if (isSought) emitRemote('remote-seek', position);
  // A listener of the events above may have paused the player again.
  if (isResumed && shouldPlay) emitRemote('remote-play');
}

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

async function load(track: AudioTrack): Promise<void> {
  const count = ++trackCount;
  stage = 'expected';
  shouldPlay = false;
  hasEnded = false;
  isSeeking = false;
  player?.pause();
  setState('connecting');
  setProgress(0, 0);
  try {
    const uri = await playableURL(track.address);
    const artworkUrl = track.artwork ? await playableURL(track.artwork) : undefined;
    await setAudioModeAsync(audioMode);
    if (count !== trackCount) return;
    metadata = { title: track.title, artist: track.artist, artworkUrl };
    const headers = track.userAgent ? { 'User-Agent': track.userAgent } : undefined;
    if (!player) {
      player = createAudioPlayer(null, { keepAudioSessionActive: true });
      player.addListener('playbackStatusUpdate', onStatus);
    }
    player.replace({ uri, headers });
    stage = 'loading';
    isPrepared = false;
    if (seeksWhileLoading() && progress.position > 0) void seekPlayer(progress.position);
    // Android lets nothing sound while it is locked, unless the controls are already there.
    if (hasControls || shouldPlay) showControls();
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
  onRemote,
};
