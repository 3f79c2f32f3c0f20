import {
  type AudioPlayer,
  type AudioStatus,
  createAudioPlayer,
  setAudioModeAsync,
} from 'expo-audio';
import { emit, emitRemote, on, onRemote } from './listeners';
import { playableURL } from './playableURL';
import { createSystemWatch } from './systemWatch';
import type { Audio, AudioProgress, AudioState, AudioTrack } from './types';

const jumpSeconds = 15;

const audioMode = {
  playsInSilentMode: true,
  shouldPlayInBackground: true,
  interruptionMode: 'doNotMixPersistent',
} as const;

let player: AudioPlayer | null = null;
let state: AudioState = 'none';
let progress: AudioProgress = { position: 0, duration: 0, buffered: 0 };
let speed = 1;

/** Incremented for each track, so that async work for an earlier track can be discarded. */
let trackCount = 0;
let metadata: { title: string; artist?: string; artworkUrl?: string } = { title: '' };
let hasControls = false;
/**
 * While "replacing", the native player still has the previous track. While "starting", it seeks to
 * the start position before playing.
 */
let phase: 'replacing' | 'loading' | 'starting' | 'ready' = 'loading';
let hasPlayed = false;
let hasEnded = false;
let system = createSystemWatch();

function setState(next: AudioState): void {
  if (next === state) return;
  state = next;
  emit('state', next);
}

function setProgress(position: number, duration = progress.duration): void {
  // The native player doesn't report how far it has buffered.
  progress = { position, duration, buffered: position };
  emit('progress', progress);
}

function openPlayer(): AudioPlayer {
  if (!player) {
    player = createAudioPlayer(null, { keepAudioSessionActive: true });
    player.addListener('playbackStatusUpdate', onStatus);
  }
  return player;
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
  showControls();
  hasPlayed = true;
  player?.play();
}

async function begin(duration: number): Promise<void> {
  const count = trackCount;
  phase = 'starting';
  setProgress(progress.position, duration);
  player?.setPlaybackRate(speed);
  for (let reached = 0; reached !== progress.position; ) {
    reached = progress.position;
    await seekPlayer(reached);
    if (count !== trackCount) return;
  }
  phase = 'ready';
  if (system.shouldPlay()) start();
  else setState(silentState());
}

async function seekPlayer(position: number): Promise<void> {
  const done = system.seekBegins(position);
  // A seek fails only if the player was released meanwhile, which is safe to ignore.
  await player?.seekTo(position, 500, 500).catch(() => {});
  done();
}

function fail(reason: string): void {
  // Cancels a pending `begin`, which would mark the failed track as ready.
  trackCount += 1;
  phase = 'loading';
  system.commanded(false);
  setState('stopped');
  emit('error', reason);
}

function end(duration: number): void {
  hasEnded = true;
  system.commanded(false);
  // Without a pause, a later seek would resume playback.
  player?.pause();
  setProgress(duration, duration);
  setState('paused');
  emit('end', undefined);
}

function silentState(): AudioState {
  if (state === 'stopped') return 'stopped';
  return hasPlayed ? 'paused' : 'ready';
}

function stateOf({ playing, isBuffering }: AudioStatus): AudioState {
  if (playing && !isBuffering) return 'playing';
  return system.shouldPlay() ? 'buffering' : silentState();
}

function onStatus(status: AudioStatus): void {
  if (state === 'none') {
    // The system's media controls may still resume a track that the app has unloaded.
    if (status.playing) player?.pause();
  } else if (phase === 'replacing') {
    return;
  } else if (status.error) {
    fail(status.error);
  } else if (phase === 'loading') {
    // Updates for the previous track may still arrive. The new track is recognised by being at its
    // start.
    const isAtStart = status.isLoaded && (status.currentTime < 0.5 || status.isLive);
    // The previous track may have been at its start too, so check the player's current status.
    const now = isAtStart ? (player?.currentStatus ?? status) : null;
    if (now?.isLoaded) void begin(now.duration);
  } else if (phase === 'starting') {
    return;
  } else if (status.playbackState === 'idle') {
    // On Android, a headset, car or watch has stopped the player. The app itself only pauses it.
    emitRemote('remote-stop');
  } else if (status.didJustFinish) {
    if (!hasEnded) end(status.duration || progress.duration);
  } else {
    onPlaybackStatus(status);
  }
}

function onPlaybackStatus(status: AudioStatus): void {
  const remote = system.read(status, progress.position, speed);
  if (!system.isOutdated(status.currentTime)) {
    setProgress(status.currentTime, status.duration || progress.duration);
  }
  if (remote) {
    hasEnded = false;
    hasPlayed ||= remote === 'remote-play';
    // Emitted before the state, so that a listener that keeps the player paused first learns that
    // the user pressed play.
    emitRemote(remote, status.currentTime);
  }
  setState(stateOf(status));
}

async function load(track: AudioTrack): Promise<void> {
  const count = ++trackCount;
  phase = 'replacing';
  hasPlayed = false;
  hasEnded = false;
  system = createSystemWatch();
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
    openPlayer().replace({ uri, headers });
    phase = 'loading';
    if (hasControls) showControls();
  } catch (failure) {
    if (count === trackCount) fail(String(failure));
  }
}

async function seek(position: number): Promise<void> {
  const target = Math.max(position, 0);
  // Don't repeat a seek that the system's media controls have already made.
  if (phase === 'ready' && Math.abs(target - progress.position) < 0.5) return;
  hasEnded = false;
  setProgress(target);
  if (phase === 'ready') await seekPlayer(target);
}

async function pause(): Promise<void> {
  system.commanded(false);
  player?.pause();
}

function unload(): void {
  trackCount += 1;
  phase = 'loading';
  void pause();
  setProgress(0, 0);
  setState('none');
}

export const audio: Audio = {
  load,
  seek,
  pause,
  play: async () => {
    if (state === 'none') return;
    if (hasEnded) await seek(0);
    system.commanded(true);
    if (state === 'stopped') setState(phase === 'ready' ? 'buffering' : 'connecting');
    if (phase === 'ready') start();
  },
  stop: async () => {
    await pause();
    if (state !== 'none') setState('stopped');
  },
  setSpeed: async (next) => {
    speed = next;
    if (phase === 'starting' || phase === 'ready') player?.setPlaybackRate(next);
  },
  state: () => state,
  progress: () => progress,
  destroy: async () => {
    unload();
    player?.clearLockScreenControls();
    player?.remove();
    player?.release();
    player = null;
    hasControls = false;
  },
  on,
  onRemote,
  registerPlaybackService: (install) => install(),
};
