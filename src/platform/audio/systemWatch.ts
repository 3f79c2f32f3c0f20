import type { AudioStatus } from 'expo-audio';
import { Platform } from 'react-native';
import type { RemoteEvent } from './types';

type Report = Pick<AudioStatus, 'timeControlStatus' | 'currentTime' | 'isBuffering'>;

/** A position that is off by more than this many seconds counts as a seek. */
const tolerance = 1.5;

/** Stale status updates may arrive for this long after a command. */
const settlingMilliseconds = 1000;

/**
 * Detects actions of the media controls, a headset or a phone call. They control the native player
 * directly, so they show only in its status updates, as changes that the app didn't command.
 */
export function createSystemWatch() {
  let shouldPlay = false;
  let isCommandPending = false;
  let commandedAt = 0;
  let seekCount = 0;
  let soughtPosition = 0;
  let soughtAt = 0;
  let reportedAt = 0;

  function readPlayOrPause(isPlaying: boolean): RemoteEvent | null {
    if (isPlaying === shouldPlay) {
      isCommandPending = false;
      return null;
    }
    const mayBeLate = isPlaying && Date.now() < commandedAt + settlingMilliseconds;
    if (isCommandPending || mayBeLate) return null;
    shouldPlay = isPlaying;
    return isPlaying ? 'remote-play' : 'remote-pause';
  }

  function hasJumped(from: number, to: number, speed: number): boolean {
    const now = Date.now();
    const playable = shouldPlay ? ((now - reportedAt) / 1000) * speed : 0;
    reportedAt = now;
    if (seekCount > 0 || now < soughtAt + settlingMilliseconds) return false;
    return to < from - tolerance || to > from + playable + tolerance;
  }

  return {
    shouldPlay: () => shouldPlay,

    /** Whether a reported position predates the app's last seek. */
    isOutdated(position: number): boolean {
      if (seekCount > 0) return true;
      const isSettling = Date.now() < soughtAt + settlingMilliseconds;
      return isSettling && Math.abs(position - soughtPosition) > 2 * tolerance;
    },

    /**
     * Records a play or pause by the app. Updates that contradict it are ignored until it takes
     * effect.
     */
    commanded(isPlay: boolean): void {
      isCommandPending = isPlay !== shouldPlay || isCommandPending;
      shouldPlay = isPlay;
      commandedAt = Date.now();
    },

    /** Records a seek by the app. Call the returned function when the seek has finished. */
    seekBegins(position: number): () => void {
      seekCount += 1;
      soughtPosition = position;
      return () => {
        seekCount -= 1;
        soughtAt = Date.now();
      };
    },

    /** The system's action since the last status update, if any. */
    read(report: Report, lastPosition: number, speed: number): RemoteEvent | null {
      const isMoved = hasJumped(lastPosition, report.currentTime, speed);
      // While buffering, Android repeats its last playing state, regardless of later commands.
      const isStale = Platform.OS === 'android' && report.isBuffering;
      const playOrPause = isStale ? null : readPlayOrPause(report.timeControlStatus !== 'paused');
      return playOrPause ?? (isMoved ? 'remote-seek' : null);
    },
  };
}
