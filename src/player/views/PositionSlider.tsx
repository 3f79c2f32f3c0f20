import { goTo } from '../track';
import { usePlaybackProgress } from '../usePlayback';
import { SeekSlider } from './SeekSlider';

let isSeeking = false;
let next: number | null = null;
let idle = Promise.resolve();

/** One seek at a time: of those that a moving thumb asks for meanwhile, the last one counts. */
function seek(position: number): Promise<void> {
  next = position;
  if (!isSeeking) idle = seekOn();
  return idle;
}

async function seekOn(): Promise<void> {
  isSeeking = true;
  while (next !== null) {
    const target = next;
    next = null;
    await goTo(target);
  }
  isSeeking = false;
}

/** The one part of the player that follows each reading of the sound. */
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
