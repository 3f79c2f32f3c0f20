import { keysAsValues } from '@/core/constants/keysAsValues';

export const PlayerActions = keysAsValues(
  'CLOSE_PLAYER',
  'CLEAR_PLAYING_EPISODE_DETAILS',
  'SET_KEEP_PLAYER_PAUSED',
);

export const closePlayer = () => ({ type: PlayerActions.CLOSE_PLAYER });

export const clearEpisodeDetails = () => ({ type: PlayerActions.CLEAR_PLAYING_EPISODE_DETAILS });

/** While it is set, a loaded episode stays paused. */
export const setKeepPlayerPaused = (keepPaused: boolean) => ({
  type: PlayerActions.SET_KEEP_PLAYER_PAUSED,
  payload: keepPaused,
});
