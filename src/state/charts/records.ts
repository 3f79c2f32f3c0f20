import * as shape from '@/core/records/shapes';
import { listedEpisodeFields, listedShowFields } from '../catalogue/records';

/** A row's rank in this period and in the previous one. New entries have no `last_position`. */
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

/** A category that has its own charts. The app may have no label for its tag. */
export const leaderboardCategory = shape.record({ tag: shape.text }, { image: shape.text });
export type LeaderboardCategory = shape.Read<typeof leaderboardCategory>;
