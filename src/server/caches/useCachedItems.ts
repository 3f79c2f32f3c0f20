import { itemCaches } from './entityCaches';
import type { EpisodeRecord, IdTypePair, PlaylistRecord, PodcastRecord } from './entityRecords';
import { awaitRecords, type Reading } from './readers';
import { useCached } from './useCached';

/** An episode, a show or a playlist, with its record. */
export type CachedItem =
  | { type: 'episode'; id: number; record: EpisodeRecord }
  | { type: 'podcast'; id: number; record: PodcastRecord }
  | { type: 'playlist'; id: number; record: PlaylistRecord };

type Pairs = readonly IdTypePair[];
type ItemReading = Omit<Reading, 'limit'>;

/** Includes the type, because an episode and a show may have the same id. */
export const keyOfItem = ({ type, id }: { type: string; id: number }) => `${type} ${id}`;

const idsOf = (pairs: Pairs, kind: IdTypePair['type']) =>
  pairs.filter(({ type }) => type === kind).map(({ id }) => id);

const byID = <Entity extends { id: number }>(records: Entity[]) =>
  new Map(records.map((record) => [record.id, record]));

/**
 * `useCached` for a mix of episodes, shows and playlists. Returns the items in order, without those
 * that are still loading. Sends one request per type.
 */
export function useCachedItems(pairs: Pairs, reading?: ItemReading): CachedItem[] {
  const records = {
    episode: byID(useCached('episodesDataCache', idsOf(pairs, 'episode'), reading)),
    podcast: byID(useCached('podcastsDataCache', idsOf(pairs, 'podcast'), reading)),
    playlist: byID(useCached('playlistsDataCache', idsOf(pairs, 'playlist'), reading)),
  };
  return pairs.flatMap(({ type, id }) => {
    const record = records[type].get(id);
    return record ? [{ type, id, record } as CachedItem] : [];
  });
}

/** Fetches the records that aren't cached and resolves to false if any request fails. */
export async function awaitItems(pairs: Pairs, reading?: ItemReading): Promise<boolean> {
  const types = ['episode', 'podcast', 'playlist'] as const;
  const areCached = await Promise.all(
    types.map((type) => awaitRecords(itemCaches[type], idsOf(pairs, type), reading)),
  );
  return areCached.every(Boolean);
}
