import {
  type AudioPlayer,
  type AudioStatus,
  createAudioPlayer,
  setAudioModeAsync,
} from 'expo-audio';
import { emit, emitRemote, on, onRemote } from './listeners';
import { playableAddress } from './playableAddress';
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

/** Counts the tracks, to know a late answer from that of the present one. */
let trackCount = 0;
let metadata: { title: string; artist?: string; artworkUrl?: string } = { title: '' };
let hasControls = false;
/**
 * While "replacing", the player still has the track before. One that is "starting" goes to its first
 * position before it sounds.
 */
let phase: 'replacing' | 'loading' | 'starting' | 'ready' = 'loading';
let hasSounded = false;
let hasEnded = false;
let system = createSystemWatch();

function setState(next: AudioState): void {
  if (next === state) return;
  state = next;
  emit('state', next);
}

function setProgress(position: number, duration = progress.duration): void {
  // The player doesn't tell how far it has loaded.
  progress = { position, duration, buffered: position };
  emit('progress', progress);
}

function openPlayer(): AudioPlayer {
  if (!player) {
    player = createAudioPlayer(null, { keepAudioSessionActive: true });
    player.addListener('playbackStatusUpdate', follow);
  }
  return player;
}

function showControls(): void {
  if (hasControls) player?.updateLockScreenMetadata(metadata);
  else {
    player?.setActiveForLockScreen(true, metadata, {
      // Left to itself, iOS takes a track for live until its length is known.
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
  hasSounded = true;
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
  if (system.isSoundWanted()) start();
  else setState(silentState());
}

async function seekPlayer(position: number): Promise<void> {
  const done = system.seekBegins(position);
  // It fails only when the player is let go meanwhile, and then there is nowhere to go.
  await player?.seekTo(position, 500, 500).catch(() => {});
  done();
}

function fail(reason: string): void {
  // One that was starting must not become ready.
  trackCount += 1;
  phase = 'loading';
  system.ordered(false);
  setState('stopped');
  emit('error', reason);
}

function end(duration: number): void {
  hasEnded = true;
  system.ordered(false);
  // Else a later seek would set the sound off again.
  player?.pause();
  setProgress(duration, duration);
  setState('paused');
  emit('end', undefined);
}

function silentState(): AudioState {
  if (state === 'stopped') return 'stopped';
  return hasSounded ? 'paused' : 'ready';
}

function stateOf({ playing, isBuffering }: AudioStatus): AudioState {
  if (playing && !isBuffering) return 'playing';
  return system.isSoundWanted() ? 'buffering' : silentState();
}

function follow(status: AudioStatus): void {
  if (state === 'none') {
    // The system's controls may still hold a track that the app has let go of.
    if (status.playing) player?.pause();
  } else if (phase === 'replacing') {
    return;
  } else if (status.error) {
    fail(status.error);
  } else if (phase === 'loading') {
    // Reports of the track before may still come in; the new one waits at its start.
    const isAtStart = status.isLoaded && (status.currentTime < 0.5 || status.isLive);
    // So may the one before have done: only the player itself knows how things are now.
    const now = isAtStart ? (player?.currentStatus ?? status) : null;
    if (now?.isLoaded) void begin(now.duration);
  } else if (phase === 'starting') {
    return;
  } else if (status.playbackState === 'idle') {
    // Android's player, stopped by a headset, a car or a watch. The app itself only pauses it.
    emitRemote('remote-stop');
  } else if (status.didJustFinish) {
    if (!hasEnded) end(status.duration || progress.duration);
  } else {
    followSound(status);
  }
}

function followSound(status: AudioStatus): void {
  const remote = system.read(status, progress.position, speed);
  if (!system.isOutdated(status.currentTime)) {
    setProgress(status.currentTime, status.duration || progress.duration);
  }
  if (remote) {
    hasEnded = false;
    hasSounded ||= remote === 'remote-play';
    // Told before the state: who holds the player paused must learn first that the user wants sound.
    emitRemote(remote, status.currentTime);
  }
  setState(stateOf(status));
}

async function load(track: AudioTrack): Promise<void> {
  const count = ++trackCount;
  phase = 'replacing';
  hasSounded = false;
  hasEnded = false;
  system = createSystemWatch();
  player?.pause();
  setState('connecting');
  setProgress(0, 0);
  try {
    const uri = await playableAddress(track.address);
    const artworkUrl = track.artwork ? await playableAddress(track.artwork) : undefined;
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
  // The system has been there already when the app answers a seek of its controls.
  if (phase === 'ready' && Math.abs(target - progress.position) < 0.5) return;
  hasEnded = false;
  setProgress(target);
  if (phase === 'ready') await seekPlayer(target);
}

async function pause(): Promise<void> {
  system.ordered(false);
  player?.pause();
}

function letGo(): void {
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
    system.ordered(true);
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
    letGo();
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
