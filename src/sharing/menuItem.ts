import type { sharePopUpCloseEvents } from '@/core/constants/sharing';
import type { Failure } from '@/core/requests/RequestResult';
import { cachedRecord } from '@/server/caches/entityCaches';
import type { IdTypePair } from '@/server/caches/entityRecords';
import { awaitItems } from '@/server/caches/useCachedItems';

export type CloseReason = keyof typeof sharePopUpCloseEvents;

/** Converts an item to the three id props that pages and panels take. */
export const idsOf = ({ type, id }: IdTypePair) => ({
  episodeID: type === 'episode' ? id : null,
  podcastID: type === 'podcast' ? id : null,
  playlistID: type === 'playlist' ? id : null,
});

type IDs = Partial<Record<keyof ReturnType<typeof idsOf>, number | string | null>>;

/** The inverse of `idsOf`. The first id that is set wins. */
export function itemOf({ episodeID, podcastID, playlistID }: IDs): IdTypePair | undefined {
  if (episodeID) return { type: 'episode', id: Number(episodeID) };
  if (podcastID) return { type: 'podcast', id: Number(podcastID) };
  return playlistID ? { type: 'playlist', id: Number(playlistID) } : undefined;
}

const caches = {
  episode: 'episodesDataCache',
  podcast: 'podcastsDataCache',
  playlist: 'playlistsDataCache',
} as const;

/** The item's title, after waiting for its record if that isn't cached yet. */
export async function titleOf(item: IdTypePair): Promise<{ ok: true; title: string } | Failure> {
  await awaitItems([item]);
  const record = cachedRecord(caches[item.type], item.id);
  return record ? { ok: true, title: record.title ?? '' } : { ok: false };
}
