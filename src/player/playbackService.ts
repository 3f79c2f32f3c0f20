import { getState } from '@/core/store';
import { audio } from '@/platform/audio';
import { jumpSeconds } from '@/platform/audio/types';
import { play } from './controls';
import { closePlayerForGood } from './launch';
import { lengthOf } from './positions';
import { keepSleeping } from './sleepTimer';
import { seekTo } from './track';

// All in seconds.
/** A seek that comes this close to the end would finish the episode. */
const seekMargin = 0.5;
/** So it lands this much earlier. */
const stepBack = 2;

function seek({ position }: { position?: number }): void {
  if (position === undefined) return;
  const { playingEpisodeDetails: episode } = getState().episodePlayer;
  const length = episode && lengthOf(episode);
  const endsEpisode = Boolean(length) && position >= Number(length) - seekMargin;
  seekTo(endsEpisode ? position - stepBack : position);
}

function resume(): void {
  if (!keepSleeping()) play();
}

/** Maps the system's media controls, on the lock screen and on headsets, onto the player. */
export function PlaybackService(): void {
  audio.onRemote('remote-play', resume);
  audio.onRemote('remote-pause', () => audio.pause());
  audio.onRemote('remote-stop', closePlayerForGood);
  audio.onRemote('remote-duck', () => audio.pause());
  audio.onRemote('remote-seek', seek);
  audio.onRemote('remote-jump-forward', () => seekTo(audio.progress().position + jumpSeconds));
  audio.onRemote('remote-jump-backward', () => {
    const { position } = audio.progress();
    if (position > jumpSeconds) seekTo(position - jumpSeconds);
  });
}
