import { AppState } from 'react-native';
import { startNetworkStatusWatcher } from '@/core/appState/NetworkStatusWatcher';
import { handleAppStateChange } from '@/core/appState/ratingSessions';
import { inject } from '@/core/injected';
import { dispatch } from '@/core/store';
import { files } from '@/platform/files';
import { startPlayer } from '@/player/audioEvents';
import { closePlayerForGood } from '@/player/launch';
import { startSleepTimer } from '@/player/sleepTimer';
import { startServerClient } from '@/server/startServerClient';
import { startDownloadQueue } from '@/state/catalogue/downloadQueue';
import { watchLibrary } from '@/state/library/watchLibrary';
import { getUserProfileData } from '@/state/user/UserActionCreators';
import { watchFollows } from '@/state/user/watchFollows';
import { limitPictureMemory } from '@/ui_kit/images/limitPictureMemory';
import { resendProtections } from './resendProtections';

let areStarted = false;

/**
 * Starts the services that run outside React until the app exits. Safe to call twice: Android may
 * destroy and recreate the activity while JavaScript and playback keep running.
 */
export function startServices(): void {
  if (areStarted) return;
  areStarted = true;

  inject({
    closePlayer: closePlayerForGood,
    loadOwnProfile: () => dispatch(getUserProfileData()),
    resendProtections,
  });

  limitPictureMemory();
  AppState.addEventListener('change', handleAppStateChange);
  startNetworkStatusWatcher();
  watchFollows();
  watchLibrary();
  startServerClient();
  startPlayer();
  startSleepTimer();
  startDownloadQueue();
  files.removeInterrupted().catch(() => {});
}
