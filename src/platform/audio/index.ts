import { Platform } from 'react-native';
import { android } from './android';
import { ios } from './ios';
import { emit, on, onRemote } from './listeners';
import { player, releasePlayer } from './nativePlayer';
import * as playback from './playback';
import { onHeadphonesGone } from './standby';
import type { Audio, AudioState } from './types';

const { current } = playback;
const phone = () => (Platform.OS === 'ios' ? ios : android);

onHeadphonesGone(() => {
  // Somebody may have pressed play since.
  const { playing, isBuffering } = player()?.currentStatus ?? {};
  if (!playing || isBuffering) emit('headphonesGone', undefined);
});

function stop(next: AudioState): void {
  current.attempt += 1;
  current.stage = 'expected';
  current.shouldPlay = false;
  player()?.pause();
  if (current.state !== 'none') playback.setState(next);
}

/** What the app orders. playback.ts carries it out, and follows what the phone does by itself. */
export const audio: Audio = {
  load: (source) => playback.load(source, phone()),
  async seek(position) {
    const target = Math.max(position, 0);
    // Don't repeat a seek that the system's media controls have already made.
    if (current.stage === 'loaded' && Math.abs(target - current.progress.position) < 0.5) return;
    current.hasEnded = false;
    playback.setProgress(target);
    if (phone().seekable.includes(current.stage)) await playback.seekPlayer(target);
  },
  async play() {
    if (current.state === 'none' || current.state === 'playing') return;
    current.shouldPlay = true;
    if (current.stage !== 'loaded') return;
    if (current.hasEnded) {
      current.hasEnded = false;
      playback.setProgress(0);
      playback.setState('buffering');
      await playback.seekAndPlay(current.progress.duration);
    } else if (phone().isExpired?.()) {
      playback.reload();
    } else {
      playback.playNow();
    }
  },
  async pause() {
    current.shouldPlay = false;
    // In any case: the native player may be about to resume after a phone call.
    player()?.pause();
    if (current.stage === 'loaded') playback.setState('paused');
  },
  stop: async () => stop('stopped'),
  async setSpeed(speed) {
    current.speed = speed;
    player()?.setPlaybackRate(speed);
  },
  state: () => current.state,
  progress: () => current.progress,
  async destroy() {
    stop('none');
    playback.setProgress(0, 0);
    releasePlayer();
  },
  on,
  onRemote,
};
