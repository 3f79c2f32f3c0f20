import { courseOf, keysAsValues } from '@/core/constants/keysAsValues';
import type { LaunchedPlayer, SavedPosition } from './episodePlayerReducer';

export const PlayerActions = keysAsValues(
  'LAUNCH_PLAYER',
  'CLOSE_PLAYER',
  'CLEAR_PLAYING_EPISODE_DETAILS',
  'SET_PLAYING_RATE_INDEX',
  'SET_PLAYING_EPISODE_RATING',
  'SET_KEEP_PLAYER_PAUSED',
  'SET_TIMER_SECONDS',
  'SET_IS_TIMER_RUNNING',
  'SET_SAVED_POSITION',
  ...courseOf('GET_MY_LISTEN_PROGRESS', 'POST_MY_LISTEN_PROGRESS'),
);

/** Opens the player on an episode; `doNotPlayEpisode` says that it is still being prepared. */
export const playerLaunched = (launched: LaunchedPlayer) => ({
  type: PlayerActions.LAUNCH_PLAYER,
  payload: launched,
});

export const closePlayer = () => ({ type: PlayerActions.CLOSE_PLAYER });

export const clearEpisodeDetails = () => ({ type: PlayerActions.CLEAR_PLAYING_EPISODE_DETAILS });

/** An index into the table of speeds. */
export const setPlayingRateIndex = (index: number) => ({
  type: PlayerActions.SET_PLAYING_RATE_INDEX,
  payload: index,
});

/** The user's own stars for it, as far as the player shows them. */
export const setPlayingEpisodeStarRating = (stars: number) => ({
  type: PlayerActions.SET_PLAYING_EPISODE_RATING,
  payload: stars,
});

/** While it is set, a loaded episode stays paused. */
export const setKeepPlayerPaused = (keepPaused: boolean) => ({
  type: PlayerActions.SET_KEEP_PLAYER_PAUSED,
  payload: keepPaused,
});

export const setTimerSeconds = (seconds: number) => ({
  type: PlayerActions.SET_TIMER_SECONDS,
  payload: seconds,
});

/** A timer that is stopped forgets its seconds. */
export const setIsTimerRunning = (isRunning: boolean) => ({
  type: PlayerActions.SET_IS_TIMER_RUNNING,
  payload: isRunning,
});

/** For the next start of the app. */
export const setSavedPosition = (position: SavedPosition) => ({
  type: PlayerActions.SET_SAVED_POSITION,
  payload: position,
});
