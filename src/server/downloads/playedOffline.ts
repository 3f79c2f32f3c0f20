import { continueListeningCutoffPercentage } from '@/core/constants/lists';
import type { EpisodeRecord } from '../caches/entityRecords';
import type { DownloadEntry } from '../caches/records';

type PlayedEpisode = EpisodeRecord & { timestamp: number };

/**
 * False for an entry without a position or a duration, because any comparison with NaN is false.
 */
const isUnfinished = ({ position = Number.NaN, duration = Number.NaN }: DownloadEntry) =>
  // The extra second avoids a division by zero.
  position / (duration + 1) < continueListeningCutoffPercentage;

/** The episodes that were played offline and not finished, most recent first. */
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
