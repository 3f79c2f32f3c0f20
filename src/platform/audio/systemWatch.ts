import type { AudioStatus } from 'expo-audio';
import { Platform } from 'react-native';
import type { RemoteEvent } from './types';

type Report = Pick<AudioStatus, 'timeControlStatus' | 'currentTime' | 'isBuffering'>;

/** How far, in seconds, a position may be off without anyone having sought. */
const tolerance = 1.5;

/** Reports sent before an order may come in for this long after it. */
const settlingMilliseconds = 1000;

/**
 * The phone's media controls, headset and phone calls act on the player by themselves. What they did
 * shows in the player's reports alone: as a change that the app didn't order.
 */
export function createSystemWatch() {
  let isSoundWanted = false;
  let isOrderPending = false;
  let orderedAt = 0;
  let seekCount = 0;
  let soughtPosition = 0;
  let soughtAt = 0;
  let reportedAt = 0;

  function readOrder(isSounding: boolean): RemoteEvent | null {
    if (isSounding === isSoundWanted) {
      isOrderPending = false;
      return null;
    }
    const mayBeLate = isSounding && Date.now() < orderedAt + settlingMilliseconds;
    if (isOrderPending || mayBeLate) return null;
    isSoundWanted = isSounding;
    return isSounding ? 'remote-play' : 'remote-pause';
  }

  function hasJumped(from: number, to: number, speed: number): boolean {
    const now = Date.now();
    const playable = isSoundWanted ? ((now - reportedAt) / 1000) * speed : 0;
    reportedAt = now;
    if (seekCount > 0 || now < soughtAt + settlingMilliseconds) return false;
    return to < from - tolerance || to > from + playable + tolerance;
  }

  return {
    isSoundWanted: () => isSoundWanted,

    /** Whether a reported position is from before the app's last seek. */
    isOutdated(position: number): boolean {
      if (seekCount > 0) return true;
      const isSettling = Date.now() < soughtAt + settlingMilliseconds;
      return isSettling && Math.abs(position - soughtPosition) > 2 * tolerance;
    },

    /** The app has ordered sound or silence; until the player follows, its reports tell nothing new. */
    ordered(isSound: boolean): void {
      isOrderPending = isSound !== isSoundWanted || isOrderPending;
      isSoundWanted = isSound;
      orderedAt = Date.now();
    },

    /** The app seeks; the function returned says that it is done. */
    seekBegins(position: number): () => void {
      seekCount += 1;
      soughtPosition = position;
      return () => {
        seekCount -= 1;
        soughtAt = Date.now();
      };
    },

    /** What the system did since the last report, if anything. */
    read(report: Report, lastPosition: number, speed: number): RemoteEvent | null {
      const isMoved = hasJumped(lastPosition, report.currentTime, speed);
      // While Android waits for data, it repeats whether it last sounded, whatever was ordered since.
      const isStale = Platform.OS === 'android' && report.isBuffering;
      const order = isStale ? null : readOrder(report.timeControlStatus !== 'paused');
      return order ?? (isMoved ? 'remote-seek' : null);
    },
  };
}
