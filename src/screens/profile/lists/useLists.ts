import { useEffect, useEffectEvent } from 'react';
import { dispatch, useSelector } from '@/core/store';
import { useCached } from '@/server/caches/useCached';
import * as APIManager from '@/services/APIManager';
import { setListRefreshTrigger } from '@/state/playlists/PlaylistActionCreators';
import { useGrowingList } from '@/ui_kit/loading/useGrowingList';

/**
 * Always refetches the records: the server doesn't notify us when a playlist is edited or made
 * private, so the cache may be stale.
 */
async function fetchLists(userID: number, count: number) {
  const page = await APIManager.getPlaylistIDs.ask(userID, count);
  if (!page.ok || page.body.playlist_ids.length === 0) return page;

  const records = await APIManager.refreshPlaylistCache.ask(page.body.playlist_ids);
  if (!records.ok) return records;
  const playlist_ids = records.body.playlists.map(({ id }) => id);
  return { ...page, body: { ...page.body, playlist_ids } };
}

/**
 * A user's playlists. The ids are component state, so a profile opened on top can't overwrite them.
 */
export function useLists(userID: number, isOwnAccount: boolean) {
  const { rows: ids, ...loadStatus } = useGrowingList({
    of: userID,
    step: 10,
    ask: (count) => fetchLists(userID, count),
    rowsOf: (response) => response.playlist_ids,
    isLast: ({ last_page = true }) => last_page,
  });
  const records = useCached('playlistsDataCache', ids);

  const isTriggered = useSelector(({ playlists }) => playlists.listRefreshTrigger);
  const handleTrigger = useEffectEvent(() => {
    if (isOwnAccount) loadStatus.reload();
    dispatch(setListRefreshTrigger(false));
  });
  useEffect(() => {
    if (isTriggered) handleTrigger();
  }, [isTriggered]);

  return {
    ...loadStatus,
    rows: isOwnAccount ? records : records.filter(({ is_public }) => is_public),
  };
}
