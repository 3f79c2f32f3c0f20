import { useSelector } from '@/core/store';
import { currentTrack, seekTo, type Track } from '../track';
import { usePlaybackProgress } from '../usePlayback';
import { SeekSlider } from './SeekSlider';

let isSeeking = false;
let next: { position: number; track: Track | null } | null = null;
let idle = Promise.resolve();

/**
 * Runs one seek at a time. Of the positions requested meanwhile, only the last is used, and only
 * while its episode is still open.
 */
function seek(position: number): Promise<void> {
  next = { position, track: currentTrack() };
  if (!isSeeking) idle = drainSeeks();
  return idle;
}

async function drainSeeks(): Promise<void> {
  isSeeking = true;
  while (next !== null) {
    const { position, track } = next;
    next = null;
    if (track === currentTrack()) await seekTo(position);
  }
  isSeeking = false;
}

/** Connects `SeekSlider` to playback, so that only the slider re-renders on each progress event. */
export function PositionSlider() {
  const { position, duration, buffered } = usePlaybackProgress();
  const episodeID = useSelector(({ episodePlayer }) => episodePlayer.playerControlState.episodeID);
  return (
    <SeekSlider
      bufferedPosition={buffered}
      changePositionHandler={seek}
      episodeID={episodeID}
      playedDuration={position}
      totalDuration={duration}
    />
  );
}
