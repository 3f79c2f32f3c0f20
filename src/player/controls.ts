import { dispatch, getState } from '@/core/store';
import { audio } from '@/platform/audio';
import { jumpSeconds } from '@/platform/audio/types';
import { setPlayingRateIndex } from './PlayerActions';
import { listenStage } from './positions';
import {
  canTakeDownload,
  clearKeepPaused,
  currentTrack,
  keepPaused,
  playbackRates,
  reloadTrack,
  seekTo,
} from './track';

/** The playback controls for the open episode. */

/** Resumes playback, also of a restored episode that was kept paused, or after its audio failed. */
export function play(): void {
  clearKeepPaused();
  const track = currentTrack();
  if (track && (track.needsReload || canTakeDownload(track))) reloadTrack();
  else audio.play();
}

export function playOrPause(): void {
  if (audio.state() === 'playing') keepPaused();
  else play();
}

/** Seeks by `step` seconds, unless that would pass the start or the end. */
function skip(step: number): void {
  const { position, duration } = audio.progress();
  const target = position + step;
  if (target > 0 && target < duration) seekTo(target);
}

export const skipForward = (): void => skip(jumpSeconds);
export const skipBack = (): void => skip(-jumpSeconds);

/** Whole seconds to the end of the episode; 0 until its length is known. */
export function secondsLeft(): number {
  const { position, duration } = audio.progress();
  return Math.max(0, Math.floor(duration - position));
}

export function nextSpeed(): void {
  const index = (getState().episodePlayer.playingRateIndex + 1) % playbackRates.length;
  dispatch(setPlayingRateIndex(index));
  audio.setSpeed(playbackRates[index] ?? 1);
}

/** For replaying the open episode: rewinds to the start, unless the user is midway through. */
export function playAgain(): void {
  const { position, duration } = audio.progress();
  if (!duration || listenStage(position, duration) === 'heard') seekTo(0);
}
