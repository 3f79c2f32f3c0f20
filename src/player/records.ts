import * as shape from '@/core/records/shapes';
import type { EpisodeRecord } from '@/server/caches/entityRecords';
import { episodeFields } from '@/state/catalogue/records';

/** The episode being played; the fields of its own are there when it is played from a download. */
export const playingEpisode = shape.record(
  { episode_id: shape.number },
  {
    ...episodeFields,
    /** The audio on the device, where `audio_url` points too. */
    downloaded_url: shape.text,
    downloaded_image: shape.text,
    /** Where the downloaded audio came from. */
    audio: shape.text,
    /** Its address was looked up anew after it had failed. */
    error: shape.flag,
  },
);
export type PlayingEpisode = shape.Read<typeof playingEpisode>;

/** A cached episode as the player takes it. Without its audio, the player has to ask for its details. */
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
  /** At the end, go on with the episode that the server names. */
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
  /** What the server held then; anything else that it holds later comes from another device. */
  onServer?: number;
}

/** Where the user has set "Show on my feed" for an episode. */
export interface FeedSwitch {
  episodeID: number;
  isHidden: boolean;
}
