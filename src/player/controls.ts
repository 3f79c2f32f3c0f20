import { dispatch, getState } from '@/core/store';
import { audio } from '@/platform/audio';
import { setPlayingRateIndex } from './PlayerActions';
import { currentTrack, goTo, playbackRates, releaseHold, reloadTrack } from './track';

/** What a listener can do with the episode that is open. */

/** Seconds. */
const skipLength = 15;

/** Plays on, also a restored episode that was held, or one whose audio could not be had before. */
export function play(): void {
  releaseHold();
  if (currentTrack()?.isBroken) reloadTrack();
  else audio.play();
}

export function playOrPause(): void {
  if (audio.state() === 'playing') audio.pause();
  else play();
}

/** A step that would pass either end isn't made. */
function skip(step: number): void {
  const { position, duration } = audio.progress();
  const target = position + step;
  if (target > 0 && target < duration) goTo(target);
}

export const skipForward = (): void => skip(skipLength);
export const skipBack = (): void => skip(-skipLength);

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
