import { navigablePages } from '@/core/constants/places';
import type { NavigationHandle } from '@/core/navigation';
import type { Episode } from '@/core/navigation/params';
import type { IdTypePair } from '@/server/caches/entityRecords';
import * as APIManager from '@/services/APIManager';
import * as AppManager from '@/services/AppManager';

/** Opens the page of an episode, a show or a list. */
export function openItem({ id, type }: IdTypePair, navigation: NavigationHandle): void {
  if (type === 'episode')
    AppManager.gotoPage(navigablePages.episodeDetails, { episodeID: id }, false, navigation);
  else if (type === 'podcast')
    AppManager.gotoPage(navigablePages.podcastDetails, { podcastID: id }, false, navigation);
  else AppManager.gotoPage(navigablePages.listDetails, { playlistID: id }, false, navigation);
}

/**
 * Opens an episode only if it is cached with its show. Otherwise fetches it, so that the next press
 * opens it.
 */
export function openPodcastDetailsWithEpisodeIDs(
  params: Episode & { episodeID: number },
  navigation: NavigationHandle,
): void {
  const [episode] = APIManager.getEpisodeListFromCache([params.episodeID], true, 1);
  if (episode?.podcast_data)
    AppManager.gotoPage(navigablePages.episodeDetails, params, false, navigation);
}

export function openKnownItem(item: IdTypePair, navigation: NavigationHandle): void {
  if (item.type === 'episode') openPodcastDetailsWithEpisodeIDs({ episodeID: item.id }, navigation);
  else openItem(item, navigation);
}
