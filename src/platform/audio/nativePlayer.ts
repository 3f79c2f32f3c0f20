import { type AudioPlayer, type AudioStatus, createAudioPlayer } from 'expo-audio';
import { jumpSeconds } from './types';

type Listener = (update: AudioStatus, now: AudioStatus) => void;
let nativePlayer: AudioPlayer | null = null;
let hasControls = false;
let metadata: { title: string; artist?: string; artworkUrl?: string } = { title: '' };

/**
 * The native player, if there is one. Lock screen, headsets and phone calls control it directly, so only
 * its status says what it does.
 */
export const player = (): AudioPlayer | null => nativePlayer;

/** Creates the native player unless it is there, and says what it plays next. */
export function preparePlayer(next: typeof metadata, onUpdate: Listener): void {
  metadata = next;
  if (!nativePlayer) {
    nativePlayer = createAudioPlayer(null, { keepAudioSessionActive: true });
    nativePlayer.addListener('playbackStatusUpdate', (update) => {
      if (nativePlayer) onUpdate(update, nativePlayer.currentStatus);
    });
  }
  if (hasControls) nativePlayer.updateLockScreenMetadata(metadata);
}

export function showControls(): void {
  if (hasControls) return;
  try {
    nativePlayer?.setActiveForLockScreen(true, metadata, {
      // Without this, iOS treats a track as a live stream until its duration is known.
      isLiveStream: false,
      showSeekForward: true,
      showSeekBackward: true,
      seekForwardIntervalSeconds: jumpSeconds,
      seekBackwardIntervalSeconds: jumpSeconds,
    });
    hasControls = true;
  } catch {
    // Android may refuse them to an app in the background. They are shown once that is open.
  }
}

export function releasePlayer(): void {
  nativePlayer?.clearLockScreenControls();
  nativePlayer?.remove();
  nativePlayer?.release();
  nativePlayer = null;
  hasControls = false;
}
