import { continueListeningCutoffPercentage } from '@/core/constants/lists';
import type { EpisodeRecord } from '../caches/entityRecords';
import type { DownloadEntry } from '../caches/records';

type PlayedEpisode = EpisodeRecord & { timestamp: number };

/** An entry that lacks one of the two numbers gives NaN, which is below nothing. */
const isUnfinished = ({ position = Number.NaN, duration = Number.NaN }: DownloadEntry) =>
  // The second more keeps a duration of 0 from dividing by zero.
  position / (duration + 1) < continueListeningCutoffPercentage;

/** The episodes played without a connection and not to their end, the latest first. */
export function getPlayedOfflineEpisodesData(
  cache: Record<string, DownloadEntry> | null | undefined,
  excludedIDs: number[] = [],
): PlayedEpisode[] {
  const excluded = new Set(excludedIDs.map(String));
  return Object.entries(cache ?? {})
    .flatMap(([id, entry]) =>
      entry?.episodeData && !excluded.has(id) && isUnfinished(entry)
        ? [{ ...entry.episodeData, timestamp: entry.timestamp ?? 0 }]
        : [],
    )
    .sort((a, b) => b.timestamp - a.timestamp);
}
