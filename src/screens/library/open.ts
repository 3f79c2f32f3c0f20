import { navigablePages } from '@/core/constants/places';
import { gotoPage, type NavigationHandle } from '@/core/navigation';
import type { Episode } from '@/core/navigation/params';
import type { IdTypePair } from '@/server/caches/entityRecords';
import { getEpisodeListFromCache } from '@/server/caches/readers';

/** Opens the page of an episode, a show or a list. */
export function openItem({ id, type }: IdTypePair, navigation: NavigationHandle): void {
  if (type === 'episode')
    gotoPage(navigablePages.episodeDetails, { episodeID: id }, false, navigation);
  else if (type === 'podcast')
    gotoPage(navigablePages.podcastDetails, { podcastID: id }, false, navigation);
  else gotoPage(navigablePages.listDetails, { playlistID: id }, false, navigation);
}

/** Opens an episode that is known with its show. Any other is asked for, and opens at the next press. */
export function openPodcastDetailsWithEpisodeIDs(
  params: Episode & { episodeID: number },
  navigation: NavigationHandle,
): void {
  const [episode] = getEpisodeListFromCache([params.episodeID], true, 1);
  if (episode?.podcast_data) gotoPage(navigablePages.episodeDetails, params, false, navigation);
}

export function openKnownItem(item: IdTypePair, navigation: NavigationHandle): void {
  if (item.type === 'episode') openPodcastDetailsWithEpisodeIDs({ episodeID: item.id }, navigation);
  else openItem(item, navigation);
}
