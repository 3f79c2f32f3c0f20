import { AppState } from 'react-native';
import { handleAppStateChange } from '@/core/appState/ratingSessions';
import { setStatusBarHeight } from '@/core/device/window';
import { inject } from '@/core/injected';
import { dispatch } from '@/core/store';
import { startDownloadQueue } from '@/player/downloadQueue';
import { startPlayer } from '@/player/follow';
import { closePlayerForGood } from '@/player/launch';
import { startSleepTimer } from '@/player/sleepTimer';
import { startServerClient } from '@/server/startServerClient';
import { startNetworkStatusWatcher } from '@/state/account/NetworkStatusWatcher';
import { watchLibrary } from '@/state/library/watchLibrary';
import { getUserProfileData } from '@/state/user/UserActionCreators';
import { watchFollows } from '@/state/user/watchFollows';

let areStarted = false;

/**
 * Starts what runs beside the screens, for the rest of the run. A second call changes nothing: Android
 * may take the screens away and bring new ones while the script and the sound live on.
 */
export function startServices(): void {
  if (areStarted) return;
  areStarted = true;

  inject({
    closePlayer: closePlayerForGood,
    loadOwnProfile: () => dispatch(getUserProfileData()),
  });
  setStatusBarHeight();

  AppState.addEventListener('change', handleAppStateChange);
  startNetworkStatusWatcher();
  watchFollows();
  watchLibrary();
  startServerClient();
  startPlayer();
  startSleepTimer();
  startDownloadQueue();
}
