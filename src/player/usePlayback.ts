import { useSyncExternalStore } from 'react';
import { useSelector } from '@/core/store';
import { audio } from '@/platform/audio';
import type { AudioProgress } from '@/platform/audio/types';

let progress: AudioProgress = audio.progress();
audio.on('progress', () => {
  // Not the event's own: a listener before this one may have sought since.
  progress = audio.progress();
});

const onProgress = (redraw: () => void) => audio.on('progress', redraw);
const onState = (redraw: () => void) => audio.on('state', redraw);

/** How far the episode is. It changes several times a second: only what shows it may read it. */
export const usePlaybackProgress = (): AudioProgress =>
  useSyncExternalStore(onProgress, () => progress);

/** What the player is at, as its buttons show it. */
export function usePlaybackState() {
  const state = useSyncExternalStore(onState, audio.state);
  const isPreparing = useSelector(
    ({ episodePlayer }) => episodePlayer.playerControlState.doNotPlayEpisode ?? false,
  );
  return {
    isLoading: isPreparing || state === 'none',
    isBuffering: state === 'buffering' || state === 'connecting',
    isPlaying: state === 'playing',
  };
}
