import { useEffect, useEffectEvent } from 'react';
import type { NavigationHandle } from '@/core/navigation';
import { getState } from '@/core/store';
import { shareEpisode } from '@/server/sharing';

// Parts of other areas that are still to be built: whoever builds one takes it out of here.

interface ShareMenuProps {
  episodeID: number | null;
  podcastID: number | null;
  playlistID: number | null;
  sharePopUpClosed: () => void;
  navigation: NavigationHandle;
}

/** Until the menu with all ways to share is there, the system's own. */
export function ShareMenu({ episodeID, sharePopUpClosed }: ShareMenuProps) {
  const share = useEffectEvent(async (id: number) => {
    await shareEpisode('', id, getState().episodePlayer.playingEpisodeDetails?.title ?? '');
    sharePopUpClosed();
  });
  useEffect(() => {
    if (episodeID !== null) share(episodeID);
  }, [episodeID]);
  return null;
}
