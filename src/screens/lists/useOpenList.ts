import { useState } from 'react';
import { useSelector } from '@/core/store';
import { failureReporter } from '@/core/toast/failureReporter';
import type { IdTypePair } from '@/server/caches/entityRecords';
import { awaitItems, useCachedItems } from '@/server/caches/useCachedItems';
import * as APIManager from '@/services/APIManager';
import { listSlot } from '@/state/slots';
import type { LoadState, LoadStatus } from '@/ui_kit/loading/LoadStatus';
import { useLoader } from '@/ui_kit/loading/useLoader';
import { useSlot } from '@/ui_kit/loading/useSlot';
import type { ListItem } from './items';

export const listFailure = 'This list could not be loaded.';

/**
 * Loads the list that a page shows. `record` is set only while both the details and the items in
 * the store belong to that list.
 */
export const useOpenList = (playlistID: number) =>
  useSlot({
    slot: listSlot,
    id: playlistID,
    idIn: ({ playlists }) => playlists.playlistDetails?.id,
    // The cached record also has the changes that are still being sent.
    recordIn: ({ playlists: { itemsPlaylistID, playlistDetails }, playlistsDataCache }) =>
      itemsPlaylistID === playlistID && playlistDetails
        ? (playlistsDataCache?.get(playlistID) ?? playlistDetails)
        : null,
    load: async () => {
      const reportFailure = failureReporter();
      const result = await APIManager.loadPlaylist(playlistID);
      // A list persisted by an earlier launch stays visible, so without an error it would look up
      // to date.
      const isVisible = listSlot.seenBy(playlistID).playlists.playlistDetails?.id === playlistID;
      if (!result.ok && isVisible) reportFailure(result.message);
      return result;
    },
  });

/**
 * How many items' records are fetched at a time, so that a long list opens as fast as a short one.
 */
const step = 30;
const reading = { needsComplete: true };

/** The items of the open list with their records, paginated as the user scrolls. */
export function useListItems(
  playlistID: number,
  order: 'stored' | 'newestFirst',
): LoadStatus & { rows: ListItem[] } {
  const stored = useSelector(
    (state) => listSlot.seenBy(playlistID, state).playlists.playlistItemIDs,
  );
  const connection = useSelector(({ apiConnectionCount }) => apiConnectionCount);
  const [count, setCount] = useState(step);

  const pairs: IdTypePair[] =
    order === 'stored' ? stored.slice(0, count) : stored.slice(-count).reverse();
  const items = useCachedItems(pairs, reading);
  const loadStatus = useLoader([JSON.stringify(pairs), connection], async () => ({
    ok: await awaitItems(pairs, reading),
  }));

  const stateOf = (): LoadState => {
    // Items that are already cached are shown, whatever becomes of the request.
    if (items.length === pairs.length || loadStatus.state === 'ready') return 'ready';
    if (items.length === 0) return loadStatus.state;
    // Some are cached, so to the list the request is one for more rows.
    return loadStatus.state === 'failed' ? 'loadMoreFailed' : 'loadingMore';
  };
  const state = stateOf();
  const tryAgain = () => loadStatus.loadPage(1);
  const grow = count < stored.length ? () => setCount(count + step) : undefined;

  return {
    rows: items.filter((item) => item.type !== 'playlist'),
    state,
    tryAgain,
    loadedCount: pairs.length,
    loadMore: state === 'loadMoreFailed' ? tryAgain : grow,
  };
}
