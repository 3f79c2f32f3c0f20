import { useSyncExternalStore } from 'react';
import { AppState } from 'react-native';
import { useSelector } from '@/core/store';
import { audio } from '@/platform/audio';
import type { AudioProgress, AudioState } from '@/platform/audio/types';

let progress: AudioProgress = audio.progress();
audio.on('progress', () => {
  // Not the event's payload: an earlier listener may have changed the position since.
  progress = audio.progress();
});

/**
 * In the background, only the return from there notifies. Android keeps what is rendered on a locked
 * phone, and applies hours of it at once when the phone is unlocked.
 */
function onProgress(notify: () => void): () => void {
  const stop = audio.on('progress', () => {
    if (AppState.currentState !== 'background') notify();
  });
  const appState = AppState.addEventListener('change', notify);
  return () => {
    stop();
    appState.remove();
  };
}
const onState = (notify: () => void) => audio.on('state', notify);

/** The playback progress. Re-renders several times a second, so use it only in small components. */
export const usePlaybackProgress = (): AudioProgress =>
  useSyncExternalStore(onProgress, () => progress);

type PlaybackState = 'loading' | 'buffering' | 'playing' | 'paused';

const shownAs: Record<AudioState, PlaybackState> = {
  none: 'loading',
  connecting: 'buffering',
  buffering: 'buffering',
  playing: 'playing',
  paused: 'paused',
  stopped: 'paused',
};

/** The playback state, as the player's buttons show it. */
export function usePlaybackState(): PlaybackState {
  const state = useSyncExternalStore(onState, audio.state);
  const isPreparing = useSelector(
    ({ episodePlayer }) => episodePlayer.playerControlState.doNotPlayEpisode,
  );
  return isPreparing ? 'loading' : shownAs[state];
}
