import { useEffect, useEffectEvent } from 'react';
import type { NavigationHandle } from '@/core/navigation';
import { getState } from '@/core/store';
import { shareEpisode, sharePodcast } from '@/server/sharing';
import type { ID } from '@/state/catalogue/records';

// Parts of other areas that are still to be built: whoever builds one takes it out of here.

interface ShareMenuProps {
  podcastID?: ID | null;
  episodeID?: ID | null;
  playlistID?: ID | null;
  navigation: NavigationHandle;
  /** Called when the menu has closed, for its user to forget the id. */
  sharePopUpClosed: () => void;
}

/** The title of an episode that is open in the player or on its page. */
function episodeTitle(id: number): string {
  const { episodePlayer, episodes } = getState();
  const open = [episodePlayer.playingEpisodeDetails, episodes.currentEpisodeInfo];
  return open.find((episode) => episode?.episode_id === id)?.title ?? '';
}

function podcastTitle(): string {
  const { currentPodcastID, podcastCache } = getState().podcasts;
  return podcastCache[currentPodcastID ?? '']?.title ?? '';
}

/** Until the menu with all ways to share is there, the system's own; it is open while it has an id. */
export function ShareMenu({ podcastID, episodeID, sharePopUpClosed }: ShareMenuProps) {
  const share = useEffectEvent(async () => {
    if (episodeID) await shareEpisode('', Number(episodeID), episodeTitle(Number(episodeID)));
    else await sharePodcast(Number(podcastID), podcastTitle());
    sharePopUpClosed();
  });
  useEffect(() => {
    if (podcastID || episodeID) share();
  }, [podcastID, episodeID]);
  return null;
}
