import { type AudioPlayer, type AudioStatus, createAudioPlayer } from 'expo-audio';
import { Platform } from 'react-native';
import { loadCover } from './covers';
import { wait } from './standby';
import { jumpSeconds } from './types';

type Listener = (update: AudioStatus, now: AudioStatus) => void;
type Metadata = { title: string; artist?: string; artworkUrl?: string };

/** Milliseconds between two requests for a missing cover, at most. */
const longestPause = 300_000;

let nativePlayer: AudioPlayer | null = null;
let hasControls = false;
let metadata: Metadata = { title: '' };

/**
 * The native player, if there is one. Lock screen, headsets and phone calls control it directly, so only
 * its status says what it does.
 */
export const player = (): AudioPlayer | null => nativePlayer;

/** Creates the native player unless it is there, and says what it plays next. */
export function preparePlayer(next: Metadata, onUpdate: Listener): void {
  if (!nativePlayer) {
    nativePlayer = createAudioPlayer(null, { keepAudioSessionActive: true });
    nativePlayer.addListener('playbackStatusUpdate', (update) => {
      if (nativePlayer) onUpdate(update, nativePlayer.currentStatus);
    });
  }
  const { artworkUrl, ...texts } = next;
  if (Platform.OS === 'ios' && artworkUrl?.startsWith('http')) {
    setMetadata(texts);
    void addCover(artworkUrl);
  } else {
    setMetadata(next);
  }
}

function setMetadata(next: Metadata): void {
  metadata = next;
  if (hasControls) nativePlayer?.updateLockScreenMetadata(next);
}

/**
 * On iOS, expo-audio requests a cover that can't be loaded twice a second, for as long as the episode
 * plays. So it gets a cover only after that has loaded, and the app asks less and less often.
 */
async function addCover(address: string): Promise<void> {
  const texts = metadata;
  for (let pause = 1000; metadata === texts; pause = Math.min(2 * pause, longestPause)) {
    const artworkUrl = await loadCover(address).catch(() => null);
    if (metadata !== texts) return;
    if (artworkUrl) return setMetadata({ ...texts, artworkUrl });
    await wait(pause);
  }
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
  // Ends the requests for a missing cover.
  metadata = { title: '' };
}
