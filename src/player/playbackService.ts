import { dispatch, getState } from '@/core/store';
import { audio } from '@/platform/audio';
import { clearEpisodeDetails, closePlayer, setKeepPlayerPaused } from './PlayerActions';

// All in seconds.
const jump = 15;
const endMargin = 0.5;
const endStepBack = 2;

/** Lets go of the sound and of the system's media controls, and closes the player. */
export function closePlayerForGood(): void {
  audio.destroy();
  dispatch(closePlayer());
  dispatch(clearEpisodeDetails());
}

function play(): void {
  if (getState().episodePlayer.keepPlayerPaused) dispatch(setKeepPlayerPaused(false));
  audio.play();
}

/** A seek to the very end would end the episode, so it lands a little before. */
function seek({ position }: { position?: number }): void {
  if (position === undefined) return;
  const length = getState().episodePlayer.playingEpisodeDetails?.audio_length;
  const isAtEnd = Boolean(length) && position >= Number(length) - endMargin;
  audio.seek(isAtEnd ? position - endStepBack : position);
}

/** Maps the system's media controls, on the lock screen and on headsets, onto the player. */
export function PlaybackService(): void {
  audio.onRemote('remote-play', play);
  audio.onRemote('remote-pause', () => audio.pause());
  audio.onRemote('remote-stop', closePlayerForGood);
  audio.onRemote('remote-duck', () => audio.pause());
  audio.onRemote('remote-seek', seek);
  audio.onRemote('remote-jump-forward', () => audio.seek(audio.progress().position + jump));
  audio.onRemote('remote-jump-backward', () => {
    const { position } = audio.progress();
    if (position > jump) audio.seek(position - jump);
  });
}
