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
  const episodes = byID(useCached('episodesDataCache', idsOf(pairs, 'episode'), reading));
  const shows = byID(useCached('podcastsDataCache', idsOf(pairs, 'podcast'), reading));
  const lists = byID(useCached('playlistsDataCache', idsOf(pairs, 'playlist'), reading));

  return pairs.flatMap(({ type, id }): CachedItem[] => {
    switch (type) {
      case 'episode':
        return itemOf(type, episodes.get(id));
      case 'podcast':
        return itemOf(type, shows.get(id));
      default:
        return itemOf(type, lists.get(id));
    }
  });
}

const itemOf = <Type extends string, Entity extends { id: number }>(type: Type, record?: Entity) =>
  record ? [{ type, id: record.id, record }] : [];

/** Fetches the records that aren't cached and resolves to false if any request fails. */
export async function awaitItems(pairs: Pairs, reading?: ItemReading): Promise<boolean> {
  const kinds = await Promise.all([
    awaitRecords('episodesDataCache', idsOf(pairs, 'episode'), reading),
    awaitRecords('podcastsDataCache', idsOf(pairs, 'podcast'), reading),
    awaitRecords('playlistsDataCache', idsOf(pairs, 'playlist'), reading),
  ]);
  return kinds.every(Boolean);
}
