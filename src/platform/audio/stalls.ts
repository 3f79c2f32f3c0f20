import { askHost } from './askHost';
import { wait } from './standby';
import type { AudioTrack } from './types';

// In seconds.
/** A stream that ends this much early has lost its connection. */
const earlyEnd = 10;
/** A stream that breaks off so close to where it did before has not gone on. */
const samePlace = 1.5;

// All in milliseconds.
/** How long a stream may wait for data before it is loaded again, at first. */
const shortestStall = 8000;
/** A stream that has played for so long since it was loaded isn't slow. */
const steadyPlay = 30_000;
/** The longest in the background, where iOS suspends a silent app after half a minute. */
const longestHiddenStall = 16_000;
/** For an answer from the host of a stream that has broken off. */
const answerTimeout = 8000;
/** Between two attempts to reach it. */
const reconnectInterval = 3000;

/**
 * Says when a stream on an iPhone has to be loaded again: the system never goes on by itself once the
 * connection was lost. Each track has a watch of its own.
 */
export function watchStalls(track: AudioTrack) {
  let patience = shortestStall;
  let loadedAt = 0;
  let brokeOffAt = Number.NEGATIVE_INFINITY;

  return {
    /** Call it whenever the native player begins to load the stream. */
    loads(): void {
      loadedAt = Date.now();
    },

    /** Whether the stream has waited too long for data. */
    isStalled: (silence: number, isHidden: boolean): boolean =>
      silence > (isHidden ? Math.min(patience, longestHiddenStall) : patience),

    /** Resolves to true once the host answers, or to false if nobody waits for that any longer. */
    async canReload(isAwaited: () => boolean): Promise<boolean> {
      // A stream that stalls soon after each load is just slow, and gets more and more time.
      const isSlow = Date.now() - loadedAt < patience + steadyPlay;
      patience = isSlow ? 2 * patience : shortestStall;
      while (!(await askHost(track, answerTimeout)) && isAwaited()) await wait(reconnectInterval);
      return isAwaited();
    },

    /** Whether a stream that has ended at `position` lacks its last part. */
    isEarly: (position: number, duration: number): boolean => duration - position > earlyEnd,

    /**
     * Whether a stream that has broken off at `position` may go on. If it did so there before, its file
     * is damaged, or shorter than its host says.
     */
    mayGoOn(position: number): boolean {
      if (Math.abs(position - brokeOffAt) < samePlace) return false;
      brokeOffAt = position;
      return true;
    },
  };
}
