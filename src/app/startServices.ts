import { AppState } from 'react-native';
import { handleAppStateChange } from '@/core/appState/ratingSessions';
import { setStatusBarHeight } from '@/core/device/window';
import { handIn } from '@/core/handedIn';
import { dispatch } from '@/core/store';
import { startDownloadQueue } from '@/player/downloadQueue';
import { startPlayer } from '@/player/follow';
import { closePlayerForGood } from '@/player/launch';
import { startSleepTimer } from '@/player/sleepTimer';
import { startServerClient } from '@/server/startServerClient';
import { startNetworkStatusWatcher } from '@/state/account/NetworkStatusWatcher';
import { getUserProfileData } from '@/state/user/UserActionCreators';

/** What runs beside the screens for as long as the app does; returns what ends it. */
export function startServices(): () => void {
  handIn({
    closePlayer: closePlayerForGood,
    loadOwnProfile: () => dispatch(getUserProfileData()),
  });
  setStatusBarHeight();

  const appState = AppState.addEventListener('change', handleAppStateChange);
  const stops = [
    startNetworkStatusWatcher(),
    startServerClient(),
    startPlayer(),
    startSleepTimer(),
    startDownloadQueue(),
  ];
  return () => {
    appState.remove();
    for (const stop of stops) stop();
  };
}
