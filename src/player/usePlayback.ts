import { useSyncExternalStore } from 'react';
import { useSelector } from '@/core/store';
import { audio } from '@/platform/audio';
import type { AudioProgress, AudioState } from '@/platform/audio/types';

let progress: AudioProgress = audio.progress();
audio.on('progress', () => {
  // Not the event's payload: an earlier listener may have changed the position since.
  progress = audio.progress();
});

const onProgress = (notify: () => void) => audio.on('progress', notify);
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
