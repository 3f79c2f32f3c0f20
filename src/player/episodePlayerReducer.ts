import { defaultSleepTimerTime } from '@/core/constants/lists';
import { type ID, isSameID } from '@/core/records/ids';
import * as shape from '@/core/records/shapes';
import { put, sliceReducer } from '@/core/store/slice';
import { EpisodeActions } from '@/state/catalogue/EpisodeActions';
import type { EpisodesSlice } from '@/state/catalogue/episodeReducer';
import type { EpisodeDetails } from '@/state/catalogue/records';
import { PlayerActions } from './PlayerActions';
import {
  type FeedSwitch,
  type LaunchedPlayer,
  type PlayerControlState,
  type PlayingEpisode,
  playingEpisode,
  type SavedPosition,
  savedPosition,
} from './records';

export interface EpisodePlayerSlice {
  playerControlState: PlayerControlState;
  playingEpisodeDetails: PlayingEpisode | null;
  /** The rating on screen, updated optimistically. `playingEpisodeDetails` has the server's. */
  playingEpisodeRating: number;
  /** The optimistic value of "Show on my feed", until the server responds. */
  pendingFeedSwitch: FeedSwitch | null;
  playingRateIndex: number;
  /** The user's position in each of the last episodes, the latest episode first. */
  savedPositions: SavedPosition[];
  keepPlayerPaused: boolean;
  isTimerRunning: boolean;
  sleepTimerSeconds: number;
}

declare module '@/core/store' {
  interface RootState {
    episodePlayer: EpisodePlayerSlice;
  }
}

export const savedEpisodePlayer: shape.Shape<Partial<EpisodePlayerSlice>> = shape.partial({
  playerControlState: shape.record(
    {
      isPlayerOpen: shape.flag,
      episodeID: shape.orNull(shape.number),
      playlistID: shape.orElse(shape.orNull(shape.number), null),
      playNextEpisode: shape.orElse(shape.flag, false),
    },
    { doNotPlayEpisode: shape.flag },
  ),
  playingEpisodeDetails: playingEpisode,
  playingEpisodeRating: shape.number,
  playingRateIndex: shape.number,
  savedPositions: shape.list(savedPosition),
  keepPlayerPaused: shape.flag,
  isTimerRunning: shape.flag,
  sleepTimerSeconds: shape.number,
});

/** The number of episodes whose positions are kept. */
const maxSavedPositions = 100;

const closed = { isPlayerOpen: false, episodeID: null, playlistID: null, playNextEpisode: false };

const defaults: EpisodePlayerSlice = {
  playerControlState: { ...closed, doNotPlayEpisode: true },
  playingEpisodeDetails: null,
  playingEpisodeRating: 0,
  pendingFeedSwitch: null,
  playingRateIndex: 0,
  savedPositions: [],
  keepPlayerPaused: false,
  isTimerRunning: false,
  sleepTimerSeconds: defaultSleepTimerTime,
};

/** Applies a change to the playing episode's record; a change to another episode is ignored. */
function inRecord(
  { playingEpisodeDetails: episode }: EpisodePlayerSlice,
  episodeID: ID,
  change: Partial<EpisodeDetails>,
): Partial<EpisodePlayerSlice> {
  const isPlaying = isSameID(episode?.episode_id, episodeID);
  return episode && isPlaying ? { playingEpisodeDetails: { ...episode, ...change } } : {};
}

export const episodePlayerReducer = sliceReducer<EpisodePlayerSlice>(defaults, {
  [PlayerActions.LAUNCH_PLAYER]: (
    { playerControlState: { episodeID }, playingEpisodeRating: shown },
    { episodeDetails, ...launched }: LaunchedPlayer,
  ) => ({
    playerControlState: { isPlayerOpen: true, ...launched },
    playingEpisodeDetails: episodeDetails,
    // Stars that the user gave while the record loaded are newer than the record's.
    playingEpisodeRating:
      (episodeID === launched.episodeID && shown) || (episodeDetails?.user_episode_rating ?? 0),
  }),
  [PlayerActions.CLOSE_PLAYER]: () => ({ playerControlState: closed }),
  [PlayerActions.CLEAR_PLAYING_EPISODE_DETAILS]: () => ({
    playingEpisodeDetails: null,
    playingEpisodeRating: 0,
  }),
  [PlayerActions.SET_PLAYING_EPISODE_RATING]: put('playingEpisodeRating'),
  [PlayerActions.SET_PENDING_FEED_SWITCH]: put('pendingFeedSwitch'),
  [EpisodeActions.SET_CURRENT_EPISODE_RATING_STATE]: (
    slice,
    { episodeID, rating }: EpisodesSlice['episodeRatingSyncState'],
  ) => {
    const changed = inRecord(slice, episodeID ?? '', { user_episode_rating: rating });
    // A displayed rating that differs from the record's is newer: its request is still in flight.
    const { playingEpisodeDetails: episode, playingEpisodeRating: shown } = slice;
    const isInFlight = shown !== (episode?.user_episode_rating ?? 0);
    return changed.playingEpisodeDetails && !isInFlight
      ? { ...changed, playingEpisodeRating: rating }
      : changed;
  },
  [PlayerActions.SET_PLAYING_RATE_INDEX]: put('playingRateIndex'),
  [PlayerActions.SET_KEEP_PLAYER_PAUSED]: put('keepPlayerPaused'),
  [PlayerActions.SET_SAVED_POSITION]: ({ savedPositions }, saved: SavedPosition) => {
    const others = savedPositions.filter(({ episodeID }) => episodeID !== saved.episodeID);
    return { savedPositions: [saved, ...others].slice(0, maxSavedPositions) };
  },
  [PlayerActions.SET_TIMER_SECONDS]: put('sleepTimerSeconds'),
  [PlayerActions.SET_IS_TIMER_RUNNING]: ({ sleepTimerSeconds }, isTimerRunning: boolean) => ({
    isTimerRunning,
    sleepTimerSeconds: isTimerRunning ? sleepTimerSeconds : defaultSleepTimerTime,
  }),
});
