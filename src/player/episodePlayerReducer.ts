import { defaultSleepTimerTime } from '@/core/constants/lists';
import { put, sliceReducer } from '@/core/slice';
import { PlayerActions } from './PlayerActions';

/** The episode being played, as its details came from the server. */
export interface PlayingEpisode {
  episode_id: number;
  /** Seconds. */
  audio_length?: number;
  [field: string]: unknown;
}

export interface EpisodePlayerSlice {
  playerControlState: {
    isPlayerOpen: boolean;
    episodeID: number | null;
    playlistID: number | null;
    playNextEpisode: boolean;
    doNotPlayEpisode?: boolean;
  };
  playingEpisodeDetails: PlayingEpisode | null;
  playingEpisodeRating: number;
  /** Seconds that the server holds as listened. */
  playedDuration: number;
  keepPlayerPaused: boolean;
  isTimerRunning: boolean;
  sleepTimerSeconds: number;
}

declare module '@/core/store' {
  interface RootState {
    episodePlayer: EpisodePlayerSlice;
  }
}

const closed = { isPlayerOpen: false, episodeID: null, playlistID: null, playNextEpisode: false };

const defaults: EpisodePlayerSlice = {
  playerControlState: { ...closed, doNotPlayEpisode: true },
  playingEpisodeDetails: null,
  playingEpisodeRating: 0,
  playedDuration: 0,
  keepPlayerPaused: false,
  isTimerRunning: false,
  sleepTimerSeconds: defaultSleepTimerTime,
};

export const episodePlayerReducer = sliceReducer<EpisodePlayerSlice>(defaults, {
  [PlayerActions.CLOSE_PLAYER]: () => ({ playerControlState: closed, playedDuration: 0 }),
  [PlayerActions.CLEAR_PLAYING_EPISODE_DETAILS]: () => ({
    playingEpisodeDetails: null,
    playingEpisodeRating: 0,
    playedDuration: 0,
  }),
  [PlayerActions.SET_KEEP_PLAYER_PAUSED]: put('keepPlayerPaused'),
});
