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
    /** The audio has failed before, and its URL was resolved again. */
    error: shape.flag,
  },
);
export type PlayingEpisode = shape.Read<typeof playingEpisode>;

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

export interface SavedPosition {
  episodeID: number;
  /** Seconds. */
  position: number;
  /** The server's position when this was saved. Any later change came from another device. */
  onServer?: number;
}

/** The value that the user has given "Show on my feed" for an episode. */
export interface FeedSwitch {
  episodeID: number;
  isHidden: boolean;
}
