import * as shape from '@/core/records/shapes';
import type { EpisodeRecord } from '@/server/caches/entityRecords';
import { savedPath } from '@/server/downloads/paths';
import { episodeFields } from '@/state/catalogue/records';

/** The episode being played. The download fields are set only when it is played from a download. */
export const playingEpisode = shape.record(
  { episode_id: shape.number },
  {
    ...episodeFields,
    // These two may point to a download too.
    image: savedPath,
    audio_url: savedPath,
    downloaded_url: savedPath,
    downloaded_image: savedPath,
    /** The URL that the audio was downloaded from. */
    audio: shape.text,
  },
);
export type PlayingEpisode = shape.Read<typeof playingEpisode>;

export const showIDOf = ({ parent_podcast_id, podcast_data }: PlayingEpisode) =>
  parent_podcast_id || podcast_data?.id;

/** The remote URL of the episode's audio, also when `audio_url` points to a download. */
export const streamOf = ({ audio_url, downloaded_url, audio }: PlayingEpisode): string =>
  (audio_url === downloaded_url ? audio : audio_url) ?? '';

/**
 * Converts a cached episode for the player. Null without an audio URL: the player then fetches the
 * details.
 */
export function playableRecord(episode: EpisodeRecord | undefined): PlayingEpisode | null {
  if (!episode?.audio) return null;
  const { id, title, image, description, audio, audio_length, podcast_data } = episode;
  return {
    episode_id: id,
    title,
    image,
    description,
    audio_length,
    audio_url: audio,
    podcast_data,
    parent_podcast_title: podcast_data?.title,
  };
}

export interface PlayerControlState {
  isPlayerOpen: boolean;
  episodeID: number | null;
  playlistID: number | null;
  /** When the episode ends, play the next episode that the server names. */
  playNextEpisode: boolean;
  /** The episode is still being prepared. */
  doNotPlayEpisode?: boolean;
}

export interface LaunchedPlayer extends Omit<PlayerControlState, 'isPlayerOpen'> {
  episodeDetails: PlayingEpisode | null;
}

/** The user's position in an episode, as this phone knows it. */
export const savedPosition = shape.record(
  {
    episodeID: shape.number,
    /** How far the user has heard the episode, in whole seconds, as the server stores it. */
    position: shape.number,
    /** Where playback is. Lower than `position` while it repeats the last half minute. */
    playback: shape.number,
    /** Whether the server has this position. */
    isSent: shape.flag,
  },
  {
    /** The episode's length by its record. The audio may be longer or shorter. */
    recordLength: shape.number,
    /** The length of its audio, once that has been loaded. */
    audioLength: shape.number,
    isPlayed: shape.flag,
    /** The server's position when it was last known. Any other one comes from another device. */
    onServer: shape.number,
    /** The furthest position sent since, with no response yet. The server may have got it. */
    unconfirmed: shape.number,
  },
);
export type SavedPosition = shape.Read<typeof savedPosition>;

/** The value that the user has given "Show on my feed" for an episode. */
export interface FeedSwitch {
  episodeID: number;
  isHidden: boolean;
}
