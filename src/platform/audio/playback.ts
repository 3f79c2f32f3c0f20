import { type AudioStatus, setAudioModeAsync } from 'expo-audio';
import { AppState } from 'react-native';
import { emit, emitRemote } from './listeners';
import { player, preparePlayer, showControls } from './nativePlayer';
import { pictureURL, soundURL } from './sources';
import { sleepAgain, stayAwake } from './standby';
import type { AudioProgress, AudioState, AudioTrack } from './types';

/** A position that is off by more than this many seconds was sought. */
export const tolerance = 1.5;

/**
 * How far a track is. While it is "expected", the native player still has the previous one. While it is
 * "starting", the native player seeks to the start position.
 */
type Stage = 'expected' | 'loading' | 'starting' | 'loaded' | 'failed';

/** What only one system's player does. It is in android.ts and ios.ts. */
export interface Phone {
  /** The stages in which the native player can seek. */
  seekable: Stage[];
  /** Whether the user has paused so long that the rest of the track may no longer load. */
  isExpired?(): boolean;
  /** The native player has begun to load the track. */
  onLoadStart(): void;
  /**
   * The native player reports a change. `update` reaches JavaScript late, perhaps after a command or a
   * change of tracks, so what counts is `now`, the current status.
   */
  onUpdate(update: AudioStatus, now: AudioStatus): void;
  onState?(state: AudioState): void;
  onFailure?(): void;
}

/** The current track. */
export const current = {
  source: { address: '', title: '' } as AudioTrack,
  stage: 'expected' as Stage,
  /** Incremented to discard the async work that is under way. */
  attempt: 0,
  state: 'none' as AudioState,
  /** Whether the track plays, or will as soon as it has data. */
  shouldPlay: false,
  hasEnded: false,
  /** The last seek, until the native player has made it. */
  seek: null as object | null,
  speed: 1,
  progress: { position: 0, duration: 0, buffered: 0 } as AudioProgress,
  progressAt: 0,
  /** When the track was paused, or began to wait for data. */
  silentSince: 0,
};
let phone: Phone;

export const isWaiting = () => current.state === 'connecting' || current.state === 'buffering';

export function setState(next: AudioState): void {
  if (next === current.state) return;
  if (!isWaiting()) current.silentSince = Date.now();
  current.state = next;
  if (isWaiting()) stayAwake();
  if (next === 'playing') sleepAgain();
  phone.onState?.(next);
  emit('state', next);
}

function updateProgress(position: number, duration: number): void {
  // The native player doesn't report how far it has buffered.
  current.progress = { position, duration, buffered: position };
  current.progressAt = Date.now();
}

export function setProgress(position: number, duration = current.progress.duration): void {
  updateProgress(position, duration);
  emit('progress', current.progress);
}

export async function load(source: AudioTrack, system: Phone): Promise<void> {
  phone = system;
  // A copy, since the app may load the same one again.
  current.source = { ...source };
  current.shouldPlay = false;
  takeFromPlayer();
  setProgress(0, 0);
  await giveToPlayer();
}

/** Loads the track again at its place. */
export function reload(): void {
  if (takeFromPlayer()) void giveToPlayer();
}

/** Returns whether the track is still wanted: a listener may load the episode's download instead. */
export function takeFromPlayer(): boolean {
  const attempt = ++current.attempt;
  current.stage = 'expected';
  current.hasEnded = false;
  current.seek = null;
  player()?.pause();
  setState('connecting');
  return attempt === current.attempt;
}

async function giveToPlayer(): Promise<void> {
  const { attempt, source } = current;
  const { title, artist, artwork, userAgent } = source;
  try {
    const artworkUrl = artwork ? await pictureURL(artwork) : undefined;
    await setAudioModeAsync({
      playsInSilentMode: true,
      shouldPlayInBackground: true,
      interruptionMode: 'doNotMixPersistent',
    });
    if (attempt !== current.attempt) return;
    preparePlayer({ title, artist, artworkUrl }, phone.onUpdate);
    // Android lets nothing sound while it is locked, unless the controls are already there.
    if (current.shouldPlay) showControls();
    const uri = await soundURL(source);
    if (attempt !== current.attempt) return;
    player()?.replace({ uri, headers: userAgent ? { 'User-Agent': userAgent } : undefined });
    current.stage = 'loading';
    phone.onLoadStart();
  } catch (failure) {
    if (attempt === current.attempt) fail(String(failure), 'expected');
  }
}

/** The track has loaded, and starts at `position`. */
export function start({ currentTime, duration }: AudioStatus, position = currentTime): void {
  current.silentSince = Date.now();
  player()?.setPlaybackRate(current.speed);
  setProgress(position, duration);
  void seekAndPlay(currentTime);
}

/** Takes the native player from `reached` to the current position, then plays if still wanted. */
export async function seekAndPlay(reached: number): Promise<void> {
  const { attempt } = current;
  current.stage = 'starting';
  // The user may choose another position during a seek.
  while (reached !== current.progress.position) {
    reached = current.progress.position;
    await seekPlayer(reached);
    if (attempt !== current.attempt) return;
  }
  current.stage = 'loaded';
  if (current.shouldPlay) playNow();
  else setState('paused');
}

export async function seekPlayer(position: number): Promise<void> {
  const seek = {};
  current.seek = seek;
  // A seek fails only if the player was released meanwhile, which is safe to ignore.
  await player()
    ?.seekTo(position, 500, 500)
    .catch(() => {});
  if (current.seek === seek) current.seek = null;
}

export function playNow(): void {
  showControls();
  player()?.play();
  // Nothing may come of it: during a phone call, iOS refuses to play.
  if (current.state === 'connecting') setState('buffering');
}

export function end({ currentTime, duration }: AudioStatus, isEarly = false): void {
  current.hasEnded = true;
  current.shouldPlay = false;
  // Without a pause, a later seek would resume playback.
  player()?.pause();
  // A file that doesn't tell its length, or a wrong one, is as long as it has played.
  const length = isEarly ? currentTime : duration || current.progress.duration || currentTime;
  setProgress(length, length);
  setState('paused');
  // The next episode may follow.
  stayAwake();
  emit('end', undefined);
}

export function fail(reason: string, stage: Stage = 'failed'): void {
  current.stage = stage;
  // Ends a seek to the start position, which would mark the track as loaded.
  current.attempt += 1;
  phone.onFailure?.();
  setState(current.shouldPlay ? 'stopped' : 'paused');
  current.shouldPlay = false;
  emit('error', reason);
}

/** Takes over what the native player does, whoever has told it to. It should be at `position`. */
export function follow(now: AudioStatus, position = now.currentTime): void {
  // While Android buffers, it repeats whether it played before. On both systems, a track that is no
  // longer loaded has failed or was stopped, which JavaScript learns of later.
  const isResumed = now.isLoaded && !current.shouldPlay && now.timeControlStatus !== 'paused';
  if (now.isLoaded) current.shouldPlay = now.timeControlStatus !== 'paused';
  const isSought = wasSought(now);
  if (isResumed || isSought) current.hasEnded = false;
  if (!current.seek) updateProgress(position, now.duration || current.progress.duration);
  if (position !== now.currentTime) void seekPlayer(position);

  // iOS ignores a speed that is set while it waits for data, and forgets it after a phone call.
  const { speed } = current;
  if (now.playing && Math.abs(now.playbackRate - speed) > 0.01) player()?.setPlaybackRate(speed);

  // After a start with a headset, car or watch there may be no controls, and then Android soon ends
  // the playback of a locked phone.
  const isAllowed = isResumed || AppState.currentState === 'active';
  if (current.shouldPlay && isAllowed) showControls();
  if (isResumed && phone.isExpired?.()) reload();
  else if (!current.shouldPlay) setState('paused');
  // After a stop or a failure, Android's player is idle, and the next update tells which. If that were shown
  // as buffering, the app would replace the stream by its download, and play on.
  else if (now.playbackState !== 'idle')
    setState(now.playing && !now.isBuffering ? 'playing' : 'buffering');
  emit('progress', current.progress);
  if (isSought) emitRemote('remote-seek', position);
  // A listener of the events above may have paused the player again.
  if (isResumed && current.shouldPlay) emitRemote('remote-play');
}

/** Whether the position is due to a seek outside the app, and not to playback or a restart. */
export function wasSought({ currentTime: to }: AudioStatus): boolean {
  const { seek, hasEnded, state, speed, progress, progressAt } = current;
  if (seek || (hasEnded && to < tolerance)) return false;
  const played = state === 'paused' ? 0 : ((Date.now() - progressAt) / 1000) * speed;
  return to < progress.position - tolerance || to > progress.position + played + tolerance;
}
