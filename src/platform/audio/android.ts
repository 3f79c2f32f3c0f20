import type { AudioStatus } from 'expo-audio';
import { emitRemote } from './listeners';
import { player } from './nativePlayer';
import * as playback from './playback';
import { isStream } from './sources';
import { jumpSeconds } from './types';

const { current } = playback;

/** Milliseconds after which the address to which a stream has led may have expired. */
const longestPause = 1_800_000;

/** Whether the player has begun to load a track. Only then can it be stopped. */
let isPrepared = false;

export const android: playback.Phone = {
  seekable: ['loading', 'loaded', 'failed'],
  isExpired() {
    const { source, state, silentSince } = current;
    return state === 'paused' && isStream(source) && Date.now() - silentSince > longestPause;
  },
  onLoadStart() {
    isPrepared = false;
    if (current.progress.position > 0) void playback.seekPlayer(current.progress.position);
  },
  onUpdate({ error, didJustFinish, playbackState, playing }, now) {
    const { stage } = current;
    const isIdle = playbackState === 'idle' && now.playbackState === 'idle';
    // An error empties the player too.
    isPrepared = !error && (isPrepared || playbackState !== 'idle');
    // While this track loads, the error is the previous one's.
    const hasFailed = error && !now.isLoaded && now.playbackState !== 'buffering';
    if (isIdle && isPrepared) {
      // A headset, car or watch has stopped the player. The app itself only pauses it.
      emitRemote('remote-stop');
    } else if (stage === 'expected') {
      // The lock screen can still resume the previous track.
      if (playing) player()?.pause();
    } else if (hasFailed) {
      // Play was pressed outside the app, and the player has loaded a failed track again, perhaps from
      // an address that has expired. The listeners learn of the failure first, and so load it anew.
      const isRetry = stage === 'failed';
      if (isRetry) current.shouldPlay = false;
      playback.fail(error);
      if (isRetry) emitRemote('remote-play');
    } else if (now.isLoaded && stage === 'loading') {
      // It is at its start position, unless the lock screen has sought meanwhile.
      playback.start(now);
    } else if (didJustFinish && stage === 'loaded' && !current.hasEnded) {
      playback.end(now);
    } else if (stage === 'loaded' || stage === 'failed') {
      // The lock screen can seek in a failed track, and load it again with the play button.
      if (now.isLoaded) current.stage = 'loaded';
      playback.follow(now, placeOf(now));
    }
  },
};

/**
 * Where the player should be. "Previous" in a car or on earphones goes to the start and would lose the
 * place, so it becomes a jump back. A drag to the very start can't be told from it.
 */
function placeOf(now: AudioStatus): number {
  const { position } = current.progress;
  // A file that doesn't tell its length can only go to its start.
  const isSeekable = now.duration > 0 || !now.isLoaded;
  const isPrevious = isSeekable && now.currentTime < playback.tolerance && playback.wasSought(now);
  return isPrevious && position > jumpSeconds ? position - jumpSeconds : now.currentTime;
}
