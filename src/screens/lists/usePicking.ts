import type { NavigationHandle } from '@/core/navigation';
import { dispatch } from '@/core/store';
import { useCached } from '@/server/caches/useCached';
import * as AppManager from '@/services/AppManager';
import { setGroupPostAttachment } from '@/state/groups/GroupsActionCreators';
import type { GroupPostAttachment } from '@/state/groups/records';
import { addItem, type ListItem, removeItem } from './items';

/** What items are picked for: a list, or the post that is being written in a group. */
export interface Picking {
  playlistID?: number | null;
  isFromGroup?: boolean;
  navigation: NavigationHandle;
}

function attachmentOf({ type, id, record }: ListItem): GroupPostAttachment {
  const { image, description } = record;
  const own =
    type === 'episode'
      ? { episodeTitle: record.title, podcastTitle: record.podcast_data?.title, artist: null }
      : { episodeTitle: null, podcastTitle: record.title, artist: record.artist };
  return { itemID: id, itemType: type, image, description, ...own };
}

/** `depth` is the number of pages to go back from the picker to the group's page. */
export function usePicking({ playlistID = null, isFromGroup, navigation }: Picking, depth: 1 | 2) {
  const [list] = useCached('playlistsDataCache', [playlistID]);
  const isAdded = ({ type, id }: Pick<ListItem, 'type' | 'id'>) =>
    list?.playlist_item_ids?.some((item) => item.id === id && item.type === type) ?? false;

  return {
    isAdded,
    /**
     * Attaches the item to the post, or adds it to the list. An item that is already in the list is
     * removed.
     */
    pick: (item: ListItem) => {
      if (isFromGroup) {
        dispatch(setGroupPostAttachment(attachmentOf(item)));
        AppManager.goBackPage(depth, navigation);
      } else if (playlistID !== null) {
        (isAdded(item) ? removeItem : addItem)(playlistID, item);
      }
    },
  };
}
