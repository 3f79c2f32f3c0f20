import { keysAsValues, requestActionNames } from '@/core/constants/keysAsValues';
import { creator } from '@/core/store/slice';
import type { FeedSwitch, LaunchedPlayer, SavedPosition } from './records';

export const PlayerActions = keysAsValues(
  'LAUNCH_PLAYER',
  'CLOSE_PLAYER',
  'CLEAR_PLAYING_EPISODE_DETAILS',
  'SET_PLAYING_RATE_INDEX',
  'SET_PLAYING_EPISODE_RATING',
  'SET_PENDING_FEED_SWITCH',
  'SET_KEEP_PLAYER_PAUSED',
  'SET_TIMER_SECONDS',
  'SET_IS_TIMER_RUNNING',
  'SET_SAVED_POSITION',
  ...requestActionNames('GET_MY_LISTEN_PROGRESS', 'POST_MY_LISTEN_PROGRESS'),
);

/** Opens the player on an episode; `doNotPlayEpisode` says that it is still being prepared. */
export const playerLaunched = creator<LaunchedPlayer>(PlayerActions.LAUNCH_PLAYER);

export const closePlayer = creator(PlayerActions.CLOSE_PLAYER);

export const clearEpisodeDetails = creator(PlayerActions.CLEAR_PLAYING_EPISODE_DETAILS);

/** An index into the table of speeds. */
export const setPlayingRateIndex = creator<number>(PlayerActions.SET_PLAYING_RATE_INDEX);

/** The user's own stars for it, as far as the player shows them. */
export const setPlayingEpisodeStarRating = creator<number>(
  PlayerActions.SET_PLAYING_EPISODE_RATING,
);

export const setPendingFeedSwitch = creator<FeedSwitch | null>(
  PlayerActions.SET_PENDING_FEED_SWITCH,
);

/** While it is set, a loaded episode stays paused. */
export const setKeepPlayerPaused = creator<boolean>(PlayerActions.SET_KEEP_PLAYER_PAUSED);

export const setTimerSeconds = creator<number>(PlayerActions.SET_TIMER_SECONDS);

/** A timer that is stopped forgets its seconds. */
export const setIsTimerRunning = creator<boolean>(PlayerActions.SET_IS_TIMER_RUNNING);

/** For the next start of the app. */
export const setSavedPosition = creator<SavedPosition>(PlayerActions.SET_SAVED_POSITION);
