import { emit, emitRemote, on, onRemote } from './listeners';
import { pictureURL, soundURL } from './sources';
import type { Audio, AudioState, AudioTrack, RemoteEvent } from './types';

const remoteEvents: Partial<Record<MediaSessionAction, RemoteEvent>> = {
  play: 'remote-play',
  pause: 'remote-pause',
  stop: 'remote-stop',
  seekto: 'remote-seek',
  seekforward: 'remote-jump-forward',
  seekbackward: 'remote-jump-backward',
};

const element = document.createElement('audio');
element.preload = 'auto';

let state: AudioState = 'none';
/** Incremented for each track, so that async work for an earlier track can be discarded. */
let trackCount = 0;
let startPosition = 0;
let shouldPlay = false;

/** Between two tracks, the element still reports the previous track's position and duration. */
const isReady = () => element.hasAttribute('src') && element.readyState >= element.HAVE_METADATA;

function setState(next: AudioState): void {
  if (next === state) return;
  state = next;
  emit('state', next);
}

function progress() {
  const { buffered, currentTime, duration } = element;
  const position = isReady() ? currentTime : startPosition;
  const parts = Array.from({ length: buffered.length }, (_, index) => index);
  const present = parts.find(
    (index) => buffered.start(index) <= position && position <= buffered.end(index),
  );
  return {
    position,
    duration: isReady() && Number.isFinite(duration) ? duration : 0,
    buffered: present === undefined ? position : buffered.end(present),
  };
}

function reportProgress(): void {
  if (state === 'none') return;
  const { position, duration, buffered } = progress();
  emit('progress', { position, duration, buffered });
  if (duration > 0) {
    const { playbackRate } = element;
    navigator.mediaSession?.setPositionState({ position, duration, playbackRate });
  }
}

function fail(reason: string): void {
  setState(shouldPlay ? 'stopped' : 'paused');
  shouldPlay = false;
  emit('error', reason);
}

function listen(event: keyof HTMLMediaElementEventMap, handler: () => void): void {
  element.addEventListener(event, () => {
    // The element still fires events after its source has been removed.
    if (state !== 'none' && element.hasAttribute('src')) handler();
  });
}

listen('loadedmetadata', () => {
  if (startPosition > 0) element.currentTime = startPosition;
  reportProgress();
});
listen('canplay', () => {
  if (state === 'connecting' && !shouldPlay) setState('paused');
});
listen('playing', () => setState('playing'));
listen('waiting', () => {
  if (shouldPlay && state !== 'connecting') setState('buffering');
});
listen('pause', () => {
  // The event is asynchronous: playback may have resumed, or another track may be loading.
  if (!element.paused || state === 'connecting') return;
  shouldPlay = false;
  if (state !== 'stopped') setState('paused');
});
listen('ended', () => {
  shouldPlay = false;
  reportProgress();
  setState('paused');
  emit('end', undefined);
});
listen('error', () => fail(element.error?.message || 'The track can’t be played'));
for (const event of ['timeupdate', 'progress', 'durationchange'] as const)
  listen(event, reportProgress);

function showControls({ title, artist }: AudioTrack, artwork?: string): void {
  const session = navigator.mediaSession;
  if (!session) return;
  session.metadata = new MediaMetadata({
    title,
    artist,
    artwork: artwork ? [{ src: artwork }] : [],
  });
  for (const [action, event] of Object.entries(remoteEvents)) {
    session.setActionHandler(action as MediaSessionAction, ({ seekTime }) =>
      emitRemote(event, seekTime),
    );
  }
}

async function load(track: AudioTrack): Promise<void> {
  const count = ++trackCount;
  element.pause();
  element.removeAttribute('src');
  startPosition = 0;
  shouldPlay = false;
  setState('connecting');
  reportProgress();
  const address = await soundURL(track);
  const artwork = track.artwork ? await pictureURL(track.artwork) : undefined;
  if (count !== trackCount) return;
  element.src = address;
  showControls(track, artwork);
  if (shouldPlay) await play();
}

async function play(): Promise<void> {
  if (state === 'none') return;
  shouldPlay = true;
  if (!element.hasAttribute('src')) return;
  if (state === 'stopped') setState('buffering');
  try {
    await element.play();
  } catch (failure) {
    // Browsers block autoplay before the first interaction. Stay paused until the user presses
    // play.
    const isRefused = failure instanceof DOMException && failure.name === 'NotAllowedError';
    if (!isRefused) return;
    shouldPlay = false;
    setState('paused');
  }
}

async function seek(position: number): Promise<void> {
  const target = Math.max(position, 0);
  startPosition = target;
  if (!isReady()) {
    reportProgress();
    return;
  }
  const done = new AbortController();
  await new Promise<void>((resolve) => {
    for (const event of ['seeked', 'emptied', 'error']) {
      element.addEventListener(event, () => resolve(), { signal: done.signal });
    }
    element.currentTime = target;
  });
  done.abort();
  reportProgress();
}

async function unload(): Promise<void> {
  trackCount += 1;
  shouldPlay = false;
  setState('none');
  element.pause();
  element.removeAttribute('src');
  element.load();
  if (navigator.mediaSession) navigator.mediaSession.metadata = null;
}

export const audio: Audio = {
  load,
  play,
  seek,
  pause: async () => {
    shouldPlay = false;
    element.pause();
  },
  stop: async () => {
    shouldPlay = false;
    if (state !== 'none') setState('stopped');
    element.pause();
  },
  setSpeed: async (speed) => {
    element.defaultPlaybackRate = speed;
    element.playbackRate = speed;
  },
  state: () => state,
  progress,
  destroy: unload,
  on,
  onRemote,
};
