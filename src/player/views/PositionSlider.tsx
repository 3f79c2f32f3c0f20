import { seekTo } from '../track';
import { usePlaybackProgress } from '../usePlayback';
import { SeekSlider } from './SeekSlider';

let isSeeking = false;
let next: number | null = null;
let idle = Promise.resolve();

/** Runs one seek at a time. Of the positions requested meanwhile, only the last is used. */
function seek(position: number): Promise<void> {
  next = position;
  if (!isSeeking) idle = drainSeeks();
  return idle;
}

async function drainSeeks(): Promise<void> {
  isSeeking = true;
  while (next !== null) {
    const target = next;
    next = null;
    await seekTo(target);
  }
  isSeeking = false;
}

/** Connects `SeekSlider` to playback, so that only the slider re-renders on each progress event. */
export function PositionSlider() {
  const { position, duration, buffered } = usePlaybackProgress();
  return (
    <SeekSlider
      bufferedPosition={buffered}
      changePositionHandler={seek}
      playedDuration={position}
      totalDuration={duration}
    />
  );
}
