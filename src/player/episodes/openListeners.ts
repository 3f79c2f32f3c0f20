import { navigablePages } from '@/core/constants/places';
import { gotoPage, type NavigationHandle } from '@/core/navigation';

/** For each item type, the route param of the listeners page that takes its id. */
const idNames = { podcast: 'podcastID', episode: 'episodeID', playlist: 'playlistID' } as const;

export interface ListenedTo {
  itemType: keyof typeof idNames;
  itemID?: number | string | null;
  /** The number of listeners. */
  count: number;
}

/** Opens the page that lists all listeners of an episode, a show or a list. */
export function openListeners(
  { itemType, itemID, count }: ListenedTo,
  navigation: NavigationHandle | null | undefined,
): void {
  const ids = { podcastID: null, episodeID: null, playlistID: null, [idNames[itemType]]: itemID };
  gotoPage(navigablePages.friendListens, { ...ids, listenCount: count }, false, navigation);
}
