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

/** Opens the player on an episode. `doNotPlayEpisode` is true while it is being prepared. */
export const playerLaunched = creator<LaunchedPlayer>(PlayerActions.LAUNCH_PLAYER);

export const closePlayer = creator(PlayerActions.CLOSE_PLAYER);

export const clearEpisodeDetails = creator(PlayerActions.CLEAR_PLAYING_EPISODE_DETAILS);

/** An index into `playbackRates`. */
export const setPlayingRateIndex = creator<number>(PlayerActions.SET_PLAYING_RATE_INDEX);

/** The user's rating of the playing episode, as the player displays it. */
export const setPlayingEpisodeStarRating = creator<number>(
  PlayerActions.SET_PLAYING_EPISODE_RATING,
);

export const setPendingFeedSwitch = creator<FeedSwitch | null>(
  PlayerActions.SET_PENDING_FEED_SWITCH,
);

/** While true, a loaded episode stays paused. */
export const setKeepPlayerPaused = creator<boolean>(PlayerActions.SET_KEEP_PLAYER_PAUSED);

export const setTimerSeconds = creator<number>(PlayerActions.SET_TIMER_SECONDS);

/** Stopping the timer also resets its seconds to the default. */
export const setIsTimerRunning = creator<boolean>(PlayerActions.SET_IS_TIMER_RUNNING);

/** Saves the position in an episode, in place of its earlier one. */
export const setSavedPosition = creator<SavedPosition>(PlayerActions.SET_SAVED_POSITION);
