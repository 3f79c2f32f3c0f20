import { AppState } from 'react-native';
import { handleAppStateChange } from '@/core/app_state/ratingSessions';
import { handIn } from '@/core/handedIn';
import { dispatch, getState } from '@/core/store';
import { setStatusBarHeight } from '@/core/window';
import { setKeepPlayerPaused } from '@/player/PlayerActions';
import { closePlayerForGood } from '@/player/playbackService';
import { startServerClient } from '@/server/startServerClient';
import { startNetworkStatusWatcher } from '@/state/account/NetworkStatusWatcher';

/** What runs beside the screens for as long as the app does; returns what ends it. */
export function startServices(): () => void {
  handIn({ closePlayer: closePlayerForGood });
  setStatusBarHeight();

  // A player that was open when the app ended comes back silent.
  if (getState().episodePlayer.playerControlState.isPlayerOpen) {
    dispatch(setKeepPlayerPaused(true));
  }

  const appState = AppState.addEventListener('change', handleAppStateChange);
  const stopNetworkStatusWatcher = startNetworkStatusWatcher();
  const stopServerClient = startServerClient();
  return () => {
    appState.remove();
    stopNetworkStatusWatcher();
    stopServerClient();
  };
}
