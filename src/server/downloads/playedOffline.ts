import { continueListeningCutoffPercentage } from '@/core/constants/lists';
import type { EntityRecord, OfflineListen } from '../caches/records';

type PlayedEpisode = EntityRecord & { timestamp: number };

/** An entry that lacks one of the two numbers gives NaN, which is below nothing. */
const isUnfinished = ({ position = Number.NaN, duration = Number.NaN }: OfflineListen) =>
  // The second more keeps a duration of 0 from dividing by zero.
  position / (duration + 1) < continueListeningCutoffPercentage;

/** The episodes played without a connection and not to their end, the latest first. */
export function getPlayedOfflineEpisodesData(
  cache: Record<string, OfflineListen> | null | undefined,
  excludedIDs: number[] = [],
): PlayedEpisode[] {
  const excluded = new Set(excludedIDs.map(String));
  return Object.entries(cache ?? {})
    .filter(([id, entry]) => !excluded.has(id) && entry?.episodeData && isUnfinished(entry))
    .map(([, { episodeData, timestamp }]) => ({ ...episodeData, timestamp }))
    .sort((a, b) => b.timestamp - a.timestamp);
}
