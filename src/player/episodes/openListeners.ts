import { navigablePages } from '@/core/constants/places';
import { gotoPage, type NavigationHandle } from '@/core/navigation';

/** What is listened to, and its id's name in the parameters of the listeners' page. */
const idNames = { podcast: 'podcastID', episode: 'episodeID', playlist: 'playlistID' } as const;

export interface ListenedTo {
  itemType: keyof typeof idNames;
  itemID?: number | string | null;
  /** How many have listened. */
  count: number;
}

/** Opens the page of all who have listened. */
export function openListeners(
  { itemType, itemID, count }: ListenedTo,
  navigation: NavigationHandle | null | undefined,
): void {
  const ids = { podcastID: null, episodeID: null, playlistID: null, [idNames[itemType]]: itemID };
  gotoPage(navigablePages.friendListens, { ...ids, listenCount: count }, false, navigation);
}
