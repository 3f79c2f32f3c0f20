import * as shape from '@/core/records/shapes';
import { listedEpisodeFields, listedShowFields } from '../catalogue/records';

/** The place of a row in this period, and in the one before; newcomers have none there. */
export const positions = { current_position: shape.number, last_position: shape.number };
export type Positions = Partial<Record<keyof typeof positions, number>>;

export const leaderboardEpisodeRow = shape.record(
  { episode_id: shape.number, parent_podcast_title: shape.orElse(shape.text, '') },
  { ...listedEpisodeFields, ...positions, podcast_id: shape.number },
);
export type LeaderboardEpisodeRow = shape.Read<typeof leaderboardEpisodeRow>;

export const leaderboardShowRow = shape.record(
  { podcast_id: shape.number },
  { ...listedShowFields, ...positions },
);
export type LeaderboardShowRow = shape.Read<typeof leaderboardShowRow>;

/** A category that has charts of its own; it may be one that the app has no name for. */
export const leaderboardCategory = shape.record({ tag: shape.text }, { image: shape.text });
export type LeaderboardCategory = shape.Read<typeof leaderboardCategory>;
