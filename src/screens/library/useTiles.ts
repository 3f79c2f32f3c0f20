import { useSelector } from '@/core/store';
import type { IdTypePair } from '@/server/caches/entityRecords';
import { libraryItems, maxTiles } from '@/server/caches/libraryItems';
import {
  awaitItems,
  type CachedItem,
  keyOfItem,
  useCachedItems,
} from '@/server/caches/useCachedItems';
import * as AppManager from '@/services/AppManager';
import type { LoadStatus } from '@/ui_kit/loading/LoadStatus';
import { useLoader } from '@/ui_kit/loading/useLoader';
import { hasListLoaded } from './libraryLists';
import type { Section } from './librarySections';

export interface Tile extends IdTypePair {
  key: string;
  title?: string;
  /** For an episode, the title of its show. */
  subtitle?: string;
  image?: string;
  /** For a list, the images of its mosaic. */
  mosaic?: string[];
}

const whole = { needsComplete: true };

const areSame = (some: IdTypePair[], others: IdTypePair[]) =>
  some === others || some.map(keyOfItem).join() === others.map(keyOfItem).join();

function tileOf(item: CachedItem): Tile {
  const tile = { id: item.id, type: item.type, key: keyOfItem(item), title: item.record.title };
  if (item.type === 'playlist') return { ...tile, mosaic: item.record.image_array ?? [] };
  const subtitle = item.type === 'episode' ? item.record.podcast_data?.title : undefined;
  return { ...tile, image: item.record.image, subtitle };
}

/** A section's tiles from the store, and the load status of their records. */
export function useTiles({ name, hasOfflineListens, showsBlankTiles }: Section): {
  tiles: Tile[];
  loadStatus: LoadStatus;
} {
  const listens = useSelector((state) =>
    hasOfflineListens ? state.playedOfflineEpisodesDataCache : null,
  );
  const played = AppManager.getPlayedOfflineEpisodesData(listens).map((record) => ({
    ...tileOf({ type: 'episode', id: record.id, record }),
    key: `${record.id} at ${record.timestamp}`,
  }));
  const listed = useSelector(libraryItems[name], areSame);
  const pairs = hasOfflineListens ? listed.slice(0, Math.max(0, maxTiles - played.length)) : listed;

  const known = new Map(
    useCachedItems(pairs, whole).map((item) => [keyOfItem(item), tileOf(item)]),
  );
  const blank = (pair: IdTypePair) => (showsBlankTiles ? { ...pair, key: keyOfItem(pair) } : []);
  const tiles = [...played, ...pairs.flatMap((pair) => known.get(keyOfItem(pair)) ?? blank(pair))];

  const connection = useSelector(({ apiConnectionCount }) => apiConnectionCount);
  const load = async () => {
    // Also requests a list that has only what the user has just added on another page.
    const hasLoaded = hasListLoaded(name);
    return { ok: await (listed.length > 0 ? awaitItems(pairs, whole) : hasLoaded) };
  };
  const { state, loadPage } = useLoader([connection, ...pairs.map(keyOfItem)], load);
  return { tiles, loadStatus: { state, tryAgain: () => loadPage(1) } };
}
